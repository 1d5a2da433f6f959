"""Sugar Shoals: a cake in a sea of strawberry milk."""
from islands.shapes import *

DOUGH, CHOCOLATE, ICING, BERRY = ['#D98E48', '#E8A55C'], '#7A4126', '#FFFFFF', '#FF5C9E'


def sprinkle(p, places):
    for i, at in enumerate(places):
        p.box(RAINBOW[i % 5], (.24, .08, .08), 0, at=at, rot=(0, i * 31, i * 67))
    return p


def cherry(p, x, y, z, s=.55):
    return p.egg('red', s, at=(x, y, z)).rod('leafDark', (x, y, z), (x + s * .35, y, z + s * 1.1), .035)


def gingerbread():
    p = Shape('gingerbread').walls(2.7, 2.1, 4, DOUGH).gable(3.1, 2.5, 1.6, CHOCOLATE, ridge=ICING, h=.26)
    for i in range(5):
        p.ball(RAINBOW[i], (.46, .46, .6), at=(i * .62 - 1.24, 0, 3.2))
    for i in range(10):
        p.ball(ICING, (.36, .26, .36 + .16 * (i % 2)), at=(i * .32 - 1.44, 1.26, 1.62))
    for s in (-1, 1):
        p.discs((.17,) * 7, ['red', ICING], 0, s * 1.38, 1.1, h=.22)
        p.window(s * .82, 1.05, .5, frame=ICING, glass='sun', s=.9).window(s * 1.35, 0, .5, 90 * s, frame=ICING, glass='sun')
    return p.door(0, 1.05, colour=BERRY, frame=ICING).done()


def cupcake():
    p = Shape('cupcake').stack((1.15, 1.22, 1.3, 1.38), ['#45C8F5', '#9BE6FF'])
    for i, r in enumerate((1.15, .82, .48)):
        p.hoop((BERRY, '#FF9CC8', ICING)[i], r, .38 - .03 * i, at=(0, 0, 1.8 + i * .42))
        sprinkle(p, [(x, y, 2.1 + i * .4) for _, x, y, _ in around(13 - 4 * i, r + .2, i / 3)])
    p.ball(ICING, .8, at=(0, 0, 2.8)).door(0, 1.24, colour='violet', frame=ICING).window(.95, .85, .5, 48, .8, ICING, 'sun').window(-.95, .85, .5, -48, .8, ICING, 'sun')
    return cherry(p, 0, 0, 3.35, .65).done()


def ice_cream():
    p = Shape('ice-cream').stack((1.1,), ICING).stack((.55, .62, .72, .82, .92, 1.02, 1.12), ['#F2B45E', '#DE9540'], H)
    for colour, x, y, z in (('#6BE8B8', -.55, .2, 3.7), (BERRY, .55, .2, 3.7), (CHOCOLATE, 0, -.5, 3.8), ('#FFEFA8', 0, 0, 4.6)):
        p.egg(colour, 1.45, at=(x, y, z))
        for _, a, b, _ in around(8, .62):
            p.ball(colour, .42, at=(x + a, y + b, z - .36))
    sprinkle(p, [(x, y, 5.14) for _, x, y, _ in around(7, .5)]).limb([CHOCOLATE, ICING], [(.4 + .14 * i, -.2, 4.8 + .3 * i, .12) for i in range(5)])
    return cherry(p, 0, .1, 5.5).done()


@turns(1, 240)
def doughnut_mill():
    p = Shape('mill').block(2.2, 1.7, 3, ['violet', '#B592FF']).stack((.6,) * 7, [ICING, 'violet'], 3 * H, y=-.3).door(0, .85, colour='sun', frame=ICING)
    wheel = Shape('').hoop(DOUGH[1], 1.05, .52, rot=FRONT).hoop(BERRY, 1.05, .46, at=(0, .16, 0), rot=FRONT).disc('sun', .25, (0, -.7, 0), .9)
    for _, x, z, _ in around(3, .7):
        wheel.rod(ICING, (0, 0, 0), (x, 0, z), .07)
    for i, x, z, turn in around(22, 1):
        k = (.88, 1.24, 1.05)[i % 3]
        wheel.box(RAINBOW[1 + i % 5], (.28, .1, .1), 0, at=(x * k, .6, z * k), rot=(0, i * 53, 0))
    return p.carrying(wheel, (0, .85, 3.7), (12, 0, 0))


def cake():
    p, z = Shape('cake').cyl('sun', 2.35, .14, sides=60), .1
    for r, rows, colours, top in ((2.1, 5, [CHOCOLATE, '#FFE9C4'], ICING), (1.55, 4, [BERRY, '#FFB3D4'], '#FFEFA8'), (1.02, 3, ['#45C8F5', ICING], ICING)):
        z = p.ring(r, rows, colours, z).discs((r + .1,), top, z + rows * H, h=.2, sides=56)
        for i, x, y, _ in around(round(r * 10), r):
            p.ball(top, (.36, .36, .5 + .3 * (i % 2)), at=(x, y, z - .25))
        for i, x, y, _ in around(round(r * 6), r - .2) if r > 1.1 else ():
            p.ball(('red', '#FF9CC8')[i % 2], (.42, .42, .5), at=(x, y, z + .16))
    for i, x, y, _ in around(5, .66, .25):
        p.ball(glow('sun'), (.26, .26, .46), at=(x, y, p.discs((.1,) * 4, [RAINBOW[i], ICING], z, x, y, h=.24) + .22))
    return cherry(p, 0, 0, z + .3, .7).door(0, 2.12, .1, s=1.25, colour=BERRY, frame='sun').window(0, 1.58, 2.7, frame=ICING, glass='sun').done()


def lollipop():
    p = Shape('lollipop').cyl(ICING, .05, 1.0, bevel=0)
    for i, colour in enumerate((BERRY, ICING, 'violet', 'sun')):
        p.egg(colour, (.95 - i * .23, .26 + i * .06, .95 - i * .23), at=(0, 0, 1.25), rot=(35, 0, 0))
    return p


def cane():
    return Shape('cane').limb(['red', ICING], [(0, 0, i * .22, .11) for i in range(6)] + [(.27 - .27 * math.cos(a), 0, 1.1 + .27 * math.sin(a), .11) for a in (.8, 1.6, 2.4, 3.3)])


def gumdrops():
    p = Shape('gumdrops')
    for i, x, y, _ in around(3, .3):
        p.egg(('sun', 'violet', 'red')[i], (.5, .5, .9 - .12 * i), at=(x, y, .05))
    return p


def gummy_bear():
    p = folk('#FF5C7A', '#D63058')
    for s in (-1, 1):
        p.ball('#FF5C7A', (.3, .18, .3), at=(s * .24, 0, 1.0)).ball('#FFC2D0', (.16, .12, .16), at=(s * .24, .06, 1.01))
    return p.dome('#FFC2D0', (.36, .14, .28), at=(0, .37, .27))


def baker():
    p = folk('#D98E48', '#A85F26').cyl(ICING, .26, .3, at=(0, 0, .9))
    for _, x, y, _ in around(5, .18):
        p.ball(ICING, .34, at=(x, y, 1.26))
    return p.ball('red', .11, at=(0, .39, .38)).ball('leaf', .11, at=(0, .4, .22))


def float_ring():
    p = wake(1.15).hoop(DOUGH[1], .62, .34, at=(0, 0, .3)).hoop('#45C8F5', .62, .3, at=(0, 0, .4))
    return sprinkle(p, [(x, y, .7) for _, x, y, _ in around(10, .62)])


def strawberry():
    p = wake(.95).egg('red', (1.4, 1.4, 1.5), at=(0, 0, .35)).cyl('leafDark', .06, .4, at=(0, 0, 1.05))
    for i, x, y, turn in around(6, .3):
        p.ball('leaf', (.6, .26, .14), at=(x, y, 1.05), rot=(0, 18, turn)).ball('sun', .1, at=(x * 2.1, y * 2.1, .68))
    return p


def trim(p):
    for i, x, y, turn in around(44, 6.62):
        p.ball(ICING, (.5, .86, .6 + .4 * (i % 2)), at=(x, y, -.5), rot=(0, 0, turn))
    rnd = random.Random(2)
    sprinkle(p, [(rnd.uniform(-3.6, 3.6), rnd.uniform(-5, -2), .1) for _ in range(36)])


MODELS = models('candy', (gingerbread, cupcake, ice_cream, doughnut_mill, cake), (lollipop, cane, gumdrops), (gummy_bear, baker), (float_ring, strawberry),
                plate='#8CEBC8', path=BERRY, rim=(CHOCOLATE, '#FFE9C4'), shallow='#FFD0E6', trim=trim)
