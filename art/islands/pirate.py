"""Pirate Reef: a galleon, its hoard, and what lurks in the lagoon."""
from islands.shapes import *

BLACK, BONE = '#2A2F55', '#FFF6E0'


def skull(p, x, y, z, s):
    for turn in (-35, 35):
        p.box(BONE, (1.5 * s, .05, .16 * s), 0, at=(x, y, z - .25 * s), rot=(0, turn, 0))
    p.disc(BONE, .42 * s, (x, y, z), .07).box(BONE, (.44 * s, .12, .3 * s), 0, at=(x, y, z - .42 * s))
    return p.disc(BLACK, .12 * s, (x - .17 * s, y, z), .1).disc(BLACK, .12 * s, (x + .17 * s, y, z), .1)


def keg(p, x, y, z=0):
    return p.lathe([(0, 0, WOOD[0]), (.26, 0, WOOD[0]), (.31, .14, BLACK), (.33, .21, WOOD[1]), (.33, .47, BLACK), (.31, .54, WOOD[0]), (.26, .68, WOOD[1]), (0, .68, WOOD[1])], smooth=1, at=(x, y, z))


def hoard():
    p, rnd = Shape('hoard').walls(2.7, 1.9, 3, ['redDark', 'red']).box('sun', (2.85, 2.05, .16), at=(0, 0, 1.22)).egg('sun', (2.5, 1.7, 1.2), at=(0, 0, 1.25)), random.Random(4)
    for i in range(4):
        p.box(('red', 'redDark')[i % 2], (2.7, .3, .42), at=(0, -1.0 - .32 * math.sin(i * .9 + .2), 1.5 + i * .4))
    for x in (-1.3, 0, 1.3):
        p.box('sun', (.22, 2.0, 1.2), at=(x, 0, .6)).box('sun', (.22, .6, 1.7), at=(x, -1.15, 2.1))
    for i in range(30):
        x, y, inside = rnd.uniform(-1, 1), rnd.uniform(-.6, .6), i < 18
        p.cyl(('#FFE566', 'sunDark')[i % 2], .2, .08, bevel=0, at=(x, y, 1.84 - .3 * x * x - .5 * y * y) if inside else (x * 1.2, 1.4 + y * .5, .08), rot=(rnd.uniform(-25, 25), rnd.uniform(-25, 25), 0))
    for i, colour in enumerate(('glass', 'pink', 'leaf')):
        p.cyl(glow(colour), .28, .26, r2=.14, bevel=0, sides=exactly(6), at=(i * .75 - .75, .25, 1.78), rot=(-20, 0, 0))
    return skull(p, 0, 1.03, .75, .62).done()


def tavern():
    p = Shape('tavern').walls(2.6, 2.1, 4, [WOOD[2], BONE, BONE, BONE]).gable(3.0, 2.5, 1.6, '#19B5B0', h=.27)
    for x in (-1.28, 0, 1.28):
        p.box(WOOD[2], (.18, .14, 1.6), at=(x, 1.06, .8))
    p.door(-.62, 1.05, colour='redDark', frame=WOOD[1]).window(.64, 1.05, .55, glass='sun', frame=WOOD[1]).window(-1.3, 0, .55, -90, glass='sun', frame=WOOD[1])
    p.box('tinDark', (.46, .46, 1.2), at=(.8, -.4, 2.7)).hoop(WOOD[1], .42, .07, at=(0, 1.0, 2.35), rot=(-70, 0, 0))
    for _, x, z, _ in around(8, .6):
        p.rod('sun', (0, 1.02, 2.35), (x, 1.02 - z * .34, 2.35 + z * .94), .05)
    return keg(keg(p, .9, 1.5), 1.6, .9).done()


@swings(2, 35, 180)
def lookout():
    p = Shape('lookout').ring(1.15, 8, ['#F2D49B', '#E3B877', '#F2D49B'], taper=.975).cyl(WOOD[1], 1.35, .22, sides=40, at=(0, 0, 3.2))
    for _, x, y, turn in around(8, 1.2):
        p.box('red', (.26, .55, .45), at=(x, y, 3.62), rot=(0, 0, turn))
    p.door(0, 1.12, colour=BLACK, frame=WOOD[1]).window(0, 1.0, 2.0).cyl(WOOD[2], .07, 2.4, at=(-.6, -.8, 3.4)).box(BLACK, (1.5, .08, 1.0), .02, at=(.15, -.8, 5.25))
    gun = Shape('').limb(BLACK, [(0, .95, .85, .26), (0, -.3, .45, .4)]).torus('sun', .26, .08, at=(0, .95, .85), rot=(-72, 0, 0))
    for s in (-1, 1):
        gun.cyl(WOOD[0], .36, .14, at=(s * .38, 0, .36), rot=(0, s * 90, 0))
    return skull(p, .15, -.75, 5.35, .62).carrying(gun, (0, 0, 3.42))


def skull_rock():
    p = Shape('skull-rock').stack((1.6, 1.35, 1.15), ['tinDark', 'tin']).stack((1.0, 1.0, 1.15, 1.4, 1.5, 1.5), BONE, 3 * H).stack((1.5, 1.3, .95), ['red', '#FF6A62'], 9 * H)
    for s in (-1, 1):
        p.egg(BLACK, (.85, .5, .9), at=(s * .58, 1.25, 3.05), rot=(0, 0, -s * 22)).ball(glow('sun'), .26, at=(s * .58, 1.48, 3.1)).ball('red', (.9, .3, .4), at=(1.7, .3, 3.75 + s * .22), rot=(0, -s * 30, 0))
    p.slab(BLACK, [(-.2, 0), (.2, 0), (0, .42)], .3, 0, at=(0, 1.3, 2.35)).box(BLACK, (1.3, .4, .6), at=(0, .86, 1.65))
    for i in range(4):
        p.box('sun' if i == 1 else '#FFFFFF', (.27, .2, .42), at=(i * .31 - .465, 1.1, 1.8))
    for _, x, y, _ in around(7, 1.08):
        p.ball('#FFFFFF', (.26, .26, .1), at=(x, y, 4.4))
    return p.box(glow('glass'), (.8, .9, 1.3), .15, at=(0, 1.2, .65)).done()


def galleon():
    p = Shape('galleon')
    for i in range(5):
        p.walls(3.2 + i * .42, 1.5 + i * .22, 1, (WOOD[2], WOOD[0], 'sun', 'redDark', WOOD[0])[i], i * H, length=(1, .8)[i % 2])
    p.box('#F2D49B', (4.5, 2.0, .1), 0, at=(0, 0, 1.85)).block(1.4, 2.4, 2, ['redDark', 'sun'], 2.0, x=-1.85).window(-1.85, 1.2, 2.05, s=.8, glass='sun')
    p.slab(WOOD[0], [(1.7, .3), (2.5, 1.0), (3.2, 2.3), (2.2, 2.3)], 1.0, .08).rod(WOOD[1], (2.6, 0, 2.1), (3.6, 0, 2.9), .1, .05).ball(glow('sun'), .4, at=(-2.5, .9, 3.1))
    for x in (-1.1, 0, 1.1):
        p.disc('sun', .26, (x, 1.05, 1.4), .1).disc(BLACK, .17, (x, 1.05, 1.4), .5)
    for x, y, top, sails in ((-.1, .1, 7.1, ((3.0, 2.9, 2.0, BLACK), (2.1, 5.15, 1.2, BONE))), (1.95, -.4, 5.6, ((1.5, 2.9, 1.8, None),)), (-1.9, -.5, 5.6, ((1.4, 3.5, 1.4, None),))):
        p.cyl(WOOD[2], .11, top - 1.8, bevel=0, at=(x, y, 1.8)).flag(x, y, top - .4, 'red', .8)
        for w, z, h, colour in sails:
            for i in range(5):
                p.box(colour or ('red', BONE)[i % 2], (w / 5 + .01, .1, h), 0, at=(x + (i - 2) * w / 5, y + .42 - .05 * (i - 2) ** 2, z + h / 2), rot=(8, 0, (2 - i) * 9))
            p.rod(WOOD[1], (x - w / 2 - .15, y + .2, z + h), (x + w / 2 + .15, y + .2, z + h), .08)
    return skull(p, -.1, .62, 4.1, 1.25).done()


def palm_tree():
    p = Shape('palm').limb(WOOD, [(.02 * i * i, 0, i * .36, .14 - .01 * i) for i in range(5)])
    for i, x, y, turn in around(7, .42):
        p.ball(('leaf', 'leafDark')[i % 2], (.95, .34, .14), at=(.32 + x, y, 1.48), rot=(0, 22, turn))
    return p


def kegs():
    return keg(keg(Shape('kegs'), -.25, 0), .35, .2)


def cannonballs():
    p = Shape('cannonballs').ball(BLACK, .38, at=(0, 0, .52))
    for _, x, y, _ in around(3, .22):
        p.ball(BLACK, .38, at=(x, y, .22))
    return p


def captain():
    p = folk('red', 'redDark').slab(BLACK, [(-.52, 0), (.52, 0), (.3, .2), (0, .4), (-.3, .2)], .4, .04, corner=.1, at=(0, 0, .9))
    return p.disc(BONE, .09, (0, .18, 1.08), .05).dome(BLACK, (.2, .13, .22), at=(.12, .34, .71)).torus('sun', .39, .04, at=(0, 0, .3))


def deckhand():
    p = folk('#FFFFFF', 'blueDark').ball('red', (.66, .66, .42), at=(0, -.02, .92)).ball('red', (.3, .12, .16), at=(.4, -.1, .86), rot=(0, 30, 0))
    return p.torus('blue', .38, .04, at=(0, 0, .27)).torus('blue', .36, .04, at=(0, 0, .41))


def kraken():
    p = wake(1.3).egg('#B45CF6', (1.3, 1.2, 1.6), at=(0, 0, .65))
    for _, x, y, _ in around(5, 1, .25):
        p.limb('#B45CF6', [(x * .8, y * .8, 0, .2), (x * 1.1, y * 1.1, .45, .16), (x * 1.05, y * 1.05, .8, .11), (x * 1.3, y * 1.3, .95, .06)])
    return p.eyes(.26, .48, .95, .38).turn(160)


def shark():
    return wake(.7).slab('tinDark', [(-.5, 0), (.55, 0), (.1, .7), (-.45, 1.1), (-.3, .5)], .2, .05, corner=.1)


def trim(p):
    for i, x, y, _ in around(15, 6.85, .1):
        p.ball(('tin', 'tinDark', 'pink')[i % 3], (.9 - .2 * (i % 3), .8 - .2 * (i % 3), .9), at=(x, y, -.95))
    for turn in (-45, 45):
        p.box('red', (1.2, .24, .12), at=(-1.5, -5.2, .06), rot=(0, 0, turn))


MODELS = models('pirate', (hoard, tavern, lookout, skull_rock, galleon), (palm_tree, kegs, palm_tree, cannonballs), (captain, deckhand), (kraken, shark),
                plate='#FFE29A', path=WOOD[1], rim=(WOOD[2], '#5FD068'), shallow='#8CF5E4', trim=trim)
