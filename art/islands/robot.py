"""Clockwork Quay: the works where toys are wound up, and the greatest of them."""
from islands.shapes import *

STEEL, IRON = ['tin', '#DCE4F2'], '#39467F'


def cog(p, colour, r, at=(0, 0, 0), teeth=10):
    x, y, z = at
    for _, a, b, turn in around(teeth, r):
        p.box(colour, (r * .42, .26, r * .32), .03, at=(x + a, y + .12, z + b), rot=(0, -turn, 0))
    for _, a, b, _ in around(4, r * .55):
        p.disc(IRON, r * .15, (x + a, y, z + b), .3)
    return p.disc(colour, r, at, .25).disc('paper', r * .2, at, .38)


def locomotive():
    p = Shape('locomotive').block(3.1, 1.4, 1, IRON, .35).walls(1.2, 1.5, 4, ['red', 'red', '#FF6A62'], .75, x=-.95).box('sun', (1.55, 1.8, .22), .08, at=(-.95, 0, 2.45)).studs('sun', 3, 3, 2.56, -.95)
    for i in range(5):
        p.cyl(('leaf', 'sun', 'leaf', 'leaf', 'sun')[i], .64, .37, sides=40, at=(-.35 + i * .37, 0, 1.35), rot=(0, 90, 0))
    p.cyl(IRON, .2, .75, r2=.38, at=(1.0, 0, 1.9)).ball('sun', .5, at=(.2, 0, 2.0)).ball(glow('sun'), .42, at=(1.55, 0, 1.4)).slab('red', [(1.5, .1), (2.0, .1), (1.5, .75)], 1.4).window(-.95, .75, 1.45, glass='glass')
    for i in range(3):
        p.egg('#FFFFFF', .45 + i * .14, at=(1.0 - i * .36, 0, 2.85 + i * .26))
    for y in (-.88, .72):
        for x, r in ((-.95, .55), (.2, .4), (1.1, .4)):
            p.disc('red', r, (x, y, r), .16).disc('paper', r * .45, (x, y - .03, r), .22)
    return p.box('sun', (2.1, .08, .1), at=(.08, .98, .4)).done()


def factory():
    p = Shape('factory').block(2.7, 2.0, 4, ['red', '#FF6A62', 'red', 'paper'])
    for i in range(3):
        p.slab(('blue', '#5A9DFF')[i % 2], [(-.45, 0), (.45, 0), (.45, .65)], 2.1, .03, at=(i * .9 - .9, 0, 1.6)).box(glow('glass'), (.06, 1.7, .4), 0, at=(i * .9 - .43, 0, 1.95))
    z = p.discs((.3,) * 6, ['paper', 'red'], 1.6, -.9, -.6, h=.28)
    p.egg('#FFFFFF', .55, at=(-.9, -.6, z + .25)).box('sun', (1.15, .14, 1.25), at=(.5, 1.0, .65)).box('ink', (.9, .2, 1.0), at=(.5, 1.0, .62)).box(IRON, (.85, 1.2, .3), .1, at=(.5, 1.55, .25))
    for i, colour in enumerate(('mint', 'pink')):
        p.box(colour, (.5, .36, .3), at=(.5, 1.3 + i * .55, .56)).studs(colour, 2, 1, .72, .5, 1.3 + i * .55, .26)
    return cog(p, 'sun', .42, (-.7, 1.0, .9), 8).done()


@turns(1, 180)
def cog_tower():
    p = Shape('cog-tower').block(1.9, 1.7, 10, ['mint', 'mint', 'paper']).door(0, .85, colour=IRON, frame='sun')
    z = p.pyramid(2.2, 4.0, ['violet', '#A983FF'], h=.26)
    cog(p.ball(glow('red'), .4, at=(0, 0, z + .15)), 'red', .48, (.95, .85, 1.85), 8)
    return p.carrying(cog(Shape(''), 'sun', 1.0, teeth=12), (-.1, 1.12, 3.15))


@swings(2, 30, 240)
def magnet_crane():
    p = Shape('crane').block(2.0, 2.0, 2, [IRON, 'sun']).walls(1.0, 1.0, 8, ['brick', 'paper'], 2 * H, t=.3)
    top = Shape('').box('brick', (1.3, 1.3, .95), .12, at=(0, 0, .48)).box(glow('glass'), (1.0, 1.36, .42), at=(0, 0, .6)).box(IRON, (.7, .9, .7), at=(-1.1, 0, 1.0)).ball(glow('red'), .3, at=(0, 0, 1.4))
    for i in range(6):
        top.box(('sun', IRON)[i % 2], (.45, .4, .32), at=(i * .45 - .55, 0, 1.1))
    top.rod('ink', (1.6, 0, 1), (1.6, 0, 0), .04).limb('red', [(1.6 + .38 * math.cos(a), 0, -.45 + .45 * math.sin(a), .17) for a in (i * math.pi / 5 for i in range(6))])
    for s in (-1, 1):
        top.cyl('#FFFFFF', .17, .35, at=(1.6 + s * .38, 0, -.8))
    return p.carrying(top.box('mint', (1.1, .55, .42), at=(1.6, 0, -1.02)), (0, 0, 4.0), (0, 0, 140))


@swings(1, 20, 50)
def giant():
    p = Shape('giant').block(2.0, 1.4, 1, IRON, 1.6).block(2.7, 1.8, 5, ['blue', '#5A9DFF'], 2.0).cyl(IRON, .5, .3, at=(0, 0, 4.0)).block(2.1, 1.6, 4, STEEL, 4.2).studs('tin', 4, 3, 5.8)
    for s in (-1, 1):
        p.box('red', (1.1, 1.7, .5), .15, at=(s * .72, .25, .25)).walls(.85, .9, 3, STEEL, .45, s * .68, t=.3).egg('red', .95, at=(s * 1.55, 0, 3.55))
        p.disc(IRON, .4, (s * .48, .78, 5.2)).disc(glow('#FFE84A'), .31, (s * .48, .82, 5.2)).disc('ink', .14, (s * .48, .86, 5.2)).cyl('red', .32, .3, at=(s * 1.05, 0, 5.0), rot=(0, s * 90, 0))
    p.box(IRON, (1.2, .12, .32), at=(0, .82, 4.55)).box('paper', (1.8, .14, 1.3), .06, at=(0, .92, 3.0)).rod(IRON, (0, 0, 5.8), (0, 0, 6.6), .07).egg(glow('red'), .5, at=(0, 0, 6.75))
    for i in range(4):
        p.box('#FFFFFF', (.2, .16, .2), 0, at=(i * .27 - .405, .84, 4.55)).disc(glow(RAINBOW[i]), .13, (i * .4 - .6, .97, 2.58))
    p.slab(glow('red'), [(0, -.4), (.48, .1), (.3, .38), (0, .2), (-.3, .38), (-.48, .1)], .16, 0, corner=.14, at=(0, 1.02, 3.2))
    p.limb(STEEL, [(1.65, 0, 3.4, .3), (1.95, .1, 2.7, .28), (1.9, .5, 2.2, .26)]).hoop('sun', .3, .14, at=(1.9, .7, 1.9), rot=FRONT)
    return p.carrying(Shape('').limb(STEEL, [(0, 0, 0, .3), (-.65, .1, .45, .28), (-.75, .2, 1.2, .26)]).hoop('sun', .3, .14, at=(-.75, .2, 1.7), rot=FRONT), (-1.6, 0, 3.6))


def bulb():
    return Shape('bulb').cyl(IRON, .24, .2).limb(STEEL, [(.12 * math.cos(i * 2), .12 * math.sin(i * 2), .2 + i * .09, .05) for i in range(9)]).cyl('sunDark', .16, .2, at=(0, 0, .9)).egg(glow('#FFE84A'), .6, at=(0, 0, 1.33))


def battery():
    return Shape('battery').cyl(IRON, .3, .55).cyl('leaf', .3, .35, at=(0, 0, .55)).cyl('tin', .12, .12, at=(0, 0, .9))


def spare_bricks():
    p = Shape('bricks')
    for i, colour in enumerate(('red', 'blue', 'mint')):
        p.box(colour, (.75, .42, .28), at=(.08 * (i % 2), 0, .14 + i * .28), rot=(0, 0, 50 - i * 25))
    return p.studs('mint', 2, 1, .85, gap=.34)


def tin_bot():
    p = folk('tin', 'tinDark').rod(IRON, (0, 0, 1), (0, 0, 1.3), .03).ball(glow('red'), .2, at=(0, 0, 1.33)).rod('red', (-.43, 0, .72), (.43, 0, .72), .12)
    return p.box('blue', (.3, .1, .16), at=(0, .38, .3))


def mechanic():
    return folk('blue', 'blueDark').ball('sun', (.66, .66, .5), at=(0, 0, .93)).cyl('sun', .4, .04, at=(0, .04, .88)).ball(glow('#FFFFFF'), .15, at=(0, .3, 1.03))


def submarine():
    p = wake(1.1).egg('sun', (2.2, 1.0, 1.1), at=(0, 0, .3)).cyl('red', .32, .45, at=(0, 0, .7)).limb('tin', [(0, 0, 1.1, .07), (0, 0, 1.55, .07), (-.25, 0, 1.55, .1)])
    for x in (-.5, 0, .5):
        p.ball(glow('glass'), .28, at=(x, -.38 + .06 * abs(x), .55))
    return p.box('red', (.14, .2, .9), at=(1.12, 0, .45))


def wind_up_whale():
    p = wake(1.05).egg('mint', (1.4, 1.8, 1.3), at=(0, 0, .35)).eyes(.34, .62, .7, .26).limb('mint', [(0, -.6, .4, .35), (0, -1.15, .75, .14)]).ball('mint', (.9, .35, .16), at=(0, -1.25, .88))
    return p.rod('sunDark', (0, 0, .9), (0, 0, 1.3), .06).torus('sun', .17, .07, at=(-.2, 0, 1.4), rot=FRONT).torus('sun', .17, .07, at=(.2, 0, 1.4), rot=FRONT)


def trim(p):
    """The whole island is a cog."""
    for i, x, y, turn in around(20, 6.85, .5):
        p.box('red', (.8, 1.05, .6), .1, at=(x, y, -.62), rot=(0, 0, turn)).ball('paper', (.3, .3, .2), at=(x * 1.01, y * 1.01, -.3))


MODELS = models('robot', (locomotive, factory, cog_tower, magnet_crane, giant), (bulb, battery, spare_bricks), (tin_bot, mechanic), (submarine, wind_up_whale),
                plate='#FFD24F', path='tin', rim=(IRON, 'red'), shallow='#8CD2FF', trim=trim)
