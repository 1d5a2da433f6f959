"""Blossom Garden: a pagoda among cherry trees, on water of jade."""
from islands.shapes import *

TILE, PETAL = ['#1FA9A0', '#3CCBBE'], ('#FF9CC8', '#FFC2DE', '#FF7FB0')


def eaves(p, w, z, colours=TILE, top=.4):
    """A roof whose corners turn up. Gives the height reached."""
    for _, x, y, turn in around(4, w * .66, .5):
        p.spike(colours[0], .2, .65, at=(x, y, z + .06), rot=(0, 52, turn)).ball('sun', .18, at=(x * (1 + .78 / w), y * (1 + .78 / w), z + .48))
    return p.pyramid(w, z, colours, h=.19, inset=.5, top=top)


def lampion(p, x, y, z):
    return p.ball(glow('red'), (.36, .36, .42), at=(x, y, z)).cyl('sun', .08, .54, bevel=0, at=(x, y, z - .27))


def storey(p, w, rows, z):
    p.walls(w, w, rows, 'paper', z)
    for _, x, y, _ in around(4, w * .68, .5):
        p.box('red', (.24, .24, rows * H), at=(x, y, z + rows * H / 2))
    return z + rows * H


def tea_house():
    p = Shape('tea-house').block(2.7, 2.7, 1, WOOD)
    z = eaves(p, 2.9, storey(p, 2.1, 4, H), ['violet', '#A983FF'])
    p.egg('paper', (.8, .8, .62), at=(0, 0, z + .28)).rod('paper', (.3, 0, z + .2), (.66, 0, z + .55), .1, .06).torus('sun', .2, .05, at=(-.45, 0, z + .32), rot=FRONT).ball('sun', .18, at=(0, 0, z + .64))
    p.disc('red', .6, (0, 1.02, 1.05)).disc(glow('#FFE9A8'), .48, (0, 1.05, 1.05)).box('red', (.06, .1, 1), 0, at=(0, 1.14, 1.05)).box('red', (1, .1, .06), 0, at=(0, 1.14, 1.05))
    return lampion(lampion(p, -.95, 1.4, 1.55), .95, 1.4, 1.55).done()


@turns(2, 270)
def koi_pond():
    p = Shape('pond').ring(1.75, 2, ['tin', '#DCE4F2'], t=.3).cyl(material('#45C8F5', glow=.3), 1.55, .55, bevel=0, sides=40)
    arch = [(1.75 * math.sin(a), -.4, .3 + 1.25 * math.cos(a), math.degrees(a)) for a in (i * .27 for i in range(-4, 5))]
    for i, (x, y, z, slope) in enumerate(arch):
        p.box(WOOD[i % 2], (.46, 1.0, .16), at=(x, y, z), rot=(0, slope * .72, 0))
    for y in (-.9, .1):
        p.limb('red', [(x, y, z + .55, .07) for x, _, z, _ in arch])
        for x, _, z, _ in arch[::2]:
            p.cyl('red', .08, .7, bevel=0, at=(x, y, z)).ball('sun', .22, at=(x, y, z + .76))
    fish = Shape('')
    for i, x, y, turn in around(4, 1.0):
        colour = ('brick', '#FFFFFF', 'sun', 'red')[i]
        fish.ball(colour, (.28, .62, .2), at=(x, y, 0), rot=(0, 0, turn)).ball(colour, (.34, .2, .1), at=(x + y * .38, y - x * .38, 0), rot=(0, 0, turn))
    return p.carrying(fish, (0, 0, .58))


@swings(0, 14)
def gong_gate():
    p = Shape('gate').block(3.0, 1.6, 1, 'tin')
    for s in (-1, 1):
        p.discs((.36,) + (.27,) * 9, ['ink'] + ['red', '#FF6A62'] * 5, H, s * 1.1, 0, h=H)
        p.box('ink', (.8, .75, .22), at=(s * 1.75, 0, 4.85), rot=(0, -s * 18, 0))
        lampion(p, s * 1.55, .1, 3.2)
    p.box('red', (3.3, .3, .3), at=(0, 0, 3.7)).box('red', (3.5, .5, .3), at=(0, 0, 4.48)).box('ink', (2.9, .75, .22), at=(0, 0, 4.73)).box('sun', (.5, .4, .6), at=(0, .05, 4.1))
    gong = Shape('').disc('sunDark', .76, (0, -.05, -1.05)).disc('sun', .62, (0, 0, -1.05)).ball('#FFE566', (.5, .3, .5), at=(0, .1, -1.05)).rod('ink', (0, 0, 0), (0, 0, -.4), .04)
    return p.carrying(gong, (0, 0, 3.6))


@swings(0, 24, 45)
def lucky_cat():
    p = Shape('cat').block(2.4, 2.2, 2, ['violetDark', 'violet']).stack((1.05, 1.15, 1.1, 1.0, .85), '#FFFFFF', 2 * H).hoop('red', .8, .14, at=(0, 0, 2.85)).egg('#FFFFFF', (2.15, 1.8, 1.7), at=(0, 0, 3.6))
    for s in (-1, 1):
        p.spike(('brick', '#FFFFFF')[s > 0], .42, .75, at=(s * .6, 0, 4.15), rot=(0, s * 20, 0)).spike('pink', .24, .5, at=(s * .6, .2, 4.25), rot=(0, s * 20, 0))
        p.ball('ink', (.2, .14, .3), at=(s * .42, .78, 3.88)).ball('pink', (.32, .12, .2), at=(s * .66, .7, 3.58)).ball('#FFFFFF', (.6, .7, .45), at=(s * .55, 1.0, 1.0))
    p.ball('pink', (.2, .14, .14), at=(0, .9, 3.68)).ball('sun', .42, at=(0, .98, 2.7)).egg('sun', (.85, .3, 1.2), at=(.2, 1.12, 1.8)).ball('#FFFFFF', .55, at=(.7, 1.0, 2.1))
    return p.carrying(Shape('').limb('#FFFFFF', [(0, 0, 0, .3), (-.3, .2, .5, .3), (-.3, .3, 1.1, .34)]).ball('pink', (.32, .12, .32), at=(-.3, .62, 1.15)), (-1.0, .3, 2.4))


def pagoda():
    p, z = Shape('pagoda').block(3.6, 3.6, 1, 'tin').door(0, 1.4, H, colour='redDark', frame='sun', s=1.1), H
    for i, (w, rows) in enumerate(((2.8, 4), (2.2, 3), (1.7, 3), (1.25, 2))):
        if i:
            p.window(0, w / 2, z + .05, s=.85, frame='red', glass='sun')
        z = storey(p, w, rows, z)
        for s in (-1, 1):
            lampion(p, s * (w / 2 + .35), w / 2 + .45, z - .3)
        z = eaves(p, w + 1.0, z, top=w - .1 if i < 3 else .4)
    return p.ball(glow('sun'), .3, at=(0, 0, p.discs((.26, .1, .2, .08), 'sun', z, h=.13) + .1)).done()


def cherry_tree():
    p = Shape('cherry').limb('#8A5230', [(0, 0, 0, .13), (.1, 0, .5, .1), (0, 0, 1.0, .08)]).ball(PETAL[1], .85, at=(0, 0, 1.45))
    for i, x, y, _ in around(5, .4):
        p.ball(PETAL[i % 3], .66, at=(x, y, 1.1 + .08 * (i % 2)))
    return p


def bamboo():
    p = Shape('bamboo')
    for i, x, y, turn in around(4, .22):
        z = p.discs((.08,) * (4 + i % 3), ['#8FE05A', 'leafDark'], 0, x, y, h=.3)
        p.ball('leaf', (.55, .18, .07), at=(x * 2, y * 2, z - .1), rot=(0, -25, turn))
    return p


def stone_lantern():
    return Shape('lantern').cyl('tin', .26, .14).cyl('tin', .11, .55).box(glow('sun'), (.32, .32, .3), at=(0, 0, .68)).spike('red', .4, .3, at=(0, 0, .83))


def panda():
    p = folk('#FFFFFF', '#2A2F55').torus('#2A2F55', .34, .08, at=(0, 0, .4))
    for s in (-1, 1):
        p.ball('#2A2F55', (.26, .16, .26), at=(s * .25, 0, 1.0))
    return p.ball('#2A2F55', .08, at=(0, .37, .58))


def fox():
    p = folk('brick', 'brickDark').ball('brick', (.3, .3, .6), at=(.42, -.2, .45), rot=(0, 30, 0)).ball('#FFFFFF', .22, at=(.56, -.2, .7))
    for s in (-1, 1):
        p.spike('brick', .15, .38, at=(s * .18, 0, .88), rot=(0, s * 18, 0))
    return p.ball('ink', .08, at=(0, .37, .58))


def junk():
    p = wake(.9).slab('#8A5230', [(-1.05, .75), (-.5, .5), (.5, .5), (1.05, .8), (.6, 0), (-.6, 0)], .7, .08, corner=.1).cyl('ink', .04, 1.8, at=(0, 0, .4))
    for i in range(4):
        p.box(('red', '#FF6A62')[i % 2], (1.2 - i * .2, .08, .34), .02, at=(.1, 0, .95 + i * .34), rot=(0, -6, 0))
    return p


def lotus():
    p = Shape('lotus').cyl('leafDark', .95, .2, sides=40).ball('sun', .34, at=(0, 0, .45))
    for i, x, y, turn in around(8, .38):
        p.ball(PETAL[i % 2], (.66, .32, .2), at=(x, y, .42), rot=(0, -35, turn))
    return p


def trim(p):
    rnd = random.Random(5)
    for i in range(50):
        p.ball(PETAL[i % 3], (.24, .17, .06), at=(rnd.uniform(-3.8, 3.8), rnd.uniform(-4.9, -1), .1), rot=(0, 0, i * 50))
    for i, x, y, turn in around(36, 6.55):
        if abs(turn - 270) > 12:
            p.cyl('red', .09, .7, bevel=0, at=(x, y, -.3)).ball('sun', .22, at=(x, y, .44)).box('red', (.08, 1.15, .08), 0, at=(x, y, .2), rot=(0, 0, turn))


MODELS = models('blossom', (tea_house, koi_pond, gong_gate, lucky_cat, pagoda), (cherry_tree, bamboo, cherry_tree, stone_lantern), (panda, fox), (junk, lotus),
                plate='#94DE6A', path='paper', rim=('tinDark', '#DCE4F2'), shallow='#A8F5D8', trim=trim)
