"""Pumpkin Hollow: friendly ghosts under a yellow moon."""
from islands.shapes import *

NIGHT, SLIME, PLUM = '#2F2A66', '#8CF03C', ['#7A4FE0', '#9670F5']


def grin(p, y, z, s, colour):
    for side in (-1, 1):
        p.slab(colour, [(-.22 * s, 0), (.22 * s, 0), (0, .4 * s)], .3 * s, 0, at=(side * .45 * s, y - .08 * s, z + .18 * s))
    teeth = [(-.7, 0), (-.4, -.45), (.4, -.45), (.7, 0), (.35, -.16), (.18, -.04), (0, -.18), (-.18, -.04), (-.35, -.16)]
    return p.slab(colour, [(a * s, b * s) for a, b in teeth], .4 * s, 0, at=(0, y - .1 * s, z))


def bat(p, x, y, z, turn=0):
    wings = [(0, -.12), (.2, -.02), (.32, -.14), (.45, 0), (.62, -.06), (.42, .26), (0, .08)]
    return p.slab(NIGHT, wings + [(-a, b) for a, b in reversed(wings[1:-1])], .07, 0, at=(x, y, z), rot=(30, 0, turn)).ball(NIGHT, .28, at=(x, y, z + .04))


def pumpkin_house():
    p = Shape('pumpkin').stack((1.15, 1.45, 1.58, 1.58, 1.45, 1.15), ['brick', '#FF9F45'])
    for _, x, y, turn in around(8, .55):
        p.ball('brick', (1.1, .62, .5), at=(x, y, 2.38), rot=(0, 8, turn))
    p.limb('leafDark', [(0, 0, 2.4, .26), (.05, 0, 2.95, .18), (.35, 0, 3.2, .13)]).ball('leaf', (.9, .5, .12), at=(-.5, .3, 2.7), rot=(0, 10, -25))
    return grin(p, 1.47, 1.25, 1.15, glow('#FFE84A')).done()


@turns(2, 150)
def cauldron():
    p = Shape('cauldron').stack((1.5,), 'tinDark').stack((1.0, 1.3, 1.4, 1.3), ['#3F3A85', NIGHT], .6).hoop('#5A54A8', 1.25, .17, at=(0, 0, 2.25)).cyl(glow(SLIME), 1.2, .12, sides=40, at=(0, 0, 2.18))
    for i, x, y, _ in around(12, 1.25):
        p.spike(glow(('sun', 'brick')[i % 2]), .24, .55 + .2 * (i % 2), at=(x, y, H))
    p.slab('sun', star_outline(5, .36, .17), .14, 0, at=(0, 1.4, 1.55))
    brew = Shape('').rod(WOOD[1], (.3, 0, 0), (.85, 0, 1.3), .08)
    for i, x, y, _ in around(7, .7):
        brew.ball(glow((SLIME, '#D4FF8C', 'pink')[i % 3]), .5 - .04 * i, at=(x, y, i * i * .03))
    return p.carrying(brew, (0, 0, 2.3))


def toadstool():
    p = Shape('toadstool').stack((1.05, .95, .85, .8, .78, .78, .8, .85), ['paper', 'paperShade'])
    p.discs((1.65, 1.62, 1.48, 1.25, .92, .5), ['red', '#FF6A62'], 3.2, h=.26, sides=48)
    for count, r, z in ((9, 1.45, 3.85), (5, .92, 4.42), (1, 0, 4.75)):
        for _, x, y, _ in around(count, r, .3):
            p.ball('#FFFFFF', (.5, .5, .3), at=(x, y, z))
    p.cyl('paper', .18, .8, at=(1.25, .7, 0)).egg('mint', (.95, .95, .5), at=(1.25, .7, .85))
    return p.door(0, 1.0, colour='violetDark', frame='sun').window(0, .8, 1.6, glass='sun', frame='brickDark').done()


@turns(2, 180)
def ghost_tower():
    p = Shape('ghost-tower').ring(1.1, 7, ['tinDark', '#96A4C8'], n=9).cyl('tin', 1.3, .2, sides=40, at=(0, 0, 2.8)).door(0, 1.08, colour=NIGHT, frame=SLIME).window(0, 1.08, 1.7, glass=SLIME, frame=NIGHT)
    p.cyl('#FFFFFF', .9, 1.3, r2=.78, sides=40, at=(0, 0, 3.1)).egg('#FFFFFF', 1.58, at=(0, 0, 4.4)).ball(NIGHT, (.32, .16, .4), at=(0, .76, 4.15))
    for _, x, y, _ in around(9, .78):
        p.ball('#FFFFFF', .48, at=(x, y, 3.2))
    for s in (-1, 1):
        p.ball(NIGHT, (.24, .16, .36), at=(s * .3, .68, 4.65)).limb('#FFFFFF', [(s * .7, .1, 3.9, .24), (s * 1.2, .3, 4.35, .17)])
    bats = Shape('')
    for i, x, y, turn in around(3, 1.55):
        bat(bats, x, y, i * .25, turn)
    return p.carrying(bats, (0, 0, 4.9))


def manor():
    p = Shape('manor').block(3.6, 2.4, 6, PLUM).gable(3.9, 2.7, 2.4, '#22B8A6', h=.22).walls(1.5, 1.5, 11, ['#B9A2FF', 'paper'], y=.75, length=.75)
    z = p.pyramid(2.0, 11 * H, [NIGHT, '#453F94'], y=.75, h=.36, inset=.34)
    p.spike('sun', .1, .5, at=(0, .75, z)).door(0, 1.52, s=1.3, colour='brick', frame=NIGHT).disc(NIGHT, .5, (0, 1.48, 3.5)).disc(glow('sun'), .39, (0, 1.52, 3.5)).window(0, 1.5, 1.9, glass='sun', frame=NIGHT)
    for s in (-1, 1):
        p.ring(.52, 8 + s, PLUM, x=s * 1.85, y=.7, n=6, t=.3).window(s * 1.85, 1.2, 2.0, s=.8, glass=SLIME, frame=NIGHT).window(s * 1.08, 1.2, .7, s=.85, glass='sun', frame=NIGHT)
        for i, r in enumerate((.78, .56, .42, .28, .15)):
            p.cyl(('brick', '#FF9F45')[i % 2], r, .33, r2=r * .8, at=(s * (1.85 + .025 * i * i), .7, (8 + s) * H + i * .32))
    p.cyl(glow('#FFE98C'), 1.15, .2, sides=70, at=(-.9, -.9, 5.5), rot=(-62, 0, 0)).cyl(NIGHT, .08, 1.6, at=(-.9, -.6, 3.2))
    return bat(p, -1.25, -.62, 5.85).done()


def lantern_pumpkin():
    p = Shape('pumpkin').cyl('leafDark', .06, .22, at=(0, 0, .58))
    for _, x, y, _ in around(7, .19):
        p.ball('brick', (.46, .46, .62), at=(x, y, .33))
    return grin(p, .4, .32, .36, glow('#FFE84A'))


def crooked_tree():
    p = Shape('tree').limb(NIGHT, [(0, 0, 0, .18), (.12, 0, .5, .12), (-.05, 0, 1.0, .09)])
    for i, x, y, _ in around(3, .42):
        p.limb(NIGHT, [(0, 0, .75, .07), (x, y, 1.05 + .15 * i, .05)]).ball(('brick', 'sun', 'red')[i], (.66, .66, .5), at=(x, y, 1.25 + .15 * i))
    return p


def glowcaps():
    p = Shape('glowcaps')
    for i, x, y, _ in around(3, .27):
        p.cyl('paper', .07, .3 + .15 * i, at=(x, y, 0)).ball(glow(('glass', 'pink', SLIME)[i]), (.46, .46, .26), at=(x, y, .34 + .15 * i))
    return p


def ghost():
    p = folk('#FFFFFF', '#DDE6FF').spike('#FFFFFF', .16, .3, at=(.03, 0, .93), rot=(0, 25, 0)).ball('ink', (.1, .05, .1), at=(0, .35, .55))
    for _, x, y, _ in around(8, .33):
        p.ball('#FFFFFF', .24, at=(x, y, .12))
    return p


def witch():
    return folk('violet', 'violetDark').cyl(NIGHT, .46, .05, at=(0, -.03, .9), rot=(12, 0, 0)).spike(NIGHT, .27, .62, at=(0, -.03, .92), rot=(12, 8, 0)).torus('brick', .24, .05, at=(0, -.04, 1.0), rot=(12, 0, 0))


def ghost_boat():
    return put(wake(.95).slab(NIGHT, [(-1.1, .85), (-.6, .5), (.6, .5), (1.1, .85), (.65, 0), (-.65, 0)], .8, .08, corner=.1).ball(glow('sun'), .36, at=(1.05, 0, 1.1)), ghost, (0, 0, .45), 1)


def wisp():
    return put(wake(.8), lantern_pumpkin, (0, 0, 0), 1.6)


def trim(p):
    for i, x, y, turn in around(60, 6.55):
        if abs(turn - 270) > 10:
            p.cyl(NIGHT, .06, .75, bevel=0, at=(x, y, -.3)).cyl('sun', .1, .2, r2=.01, bevel=0, at=(x, y, .45)).box(NIGHT, (.06, .7, .06), 0, at=(x, y, .22), rot=(0, 0, turn))


MODELS = models('spooky', (pumpkin_house, cauldron, toadstool, ghost_tower, manor), (crooked_tree, lantern_pumpkin, glowcaps), (ghost, witch), (ghost_boat, wisp),
                plate='#4FCFA0', path='#FFB35C', rim=(NIGHT, PLUM[0]), shallow='#D9A0FF', trim=trim)
