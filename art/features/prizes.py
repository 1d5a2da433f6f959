"""Medals, heaps of coins and the signs of events.  art/make feature prizes [NAME ...]"""
from icons import *

ICONS = {}


def icon(fill):
    ICONS[fill.__name__.replace('_', '-')] = fill


def coin_stack(p, x, y, count, r=.2):
    for i in range(count):
        at = (x + .012 * math.sin(i * 2.1), y, -.36 + i * .085)
        p.cyl('sunDark', r, .07, bevel=.02, at=at).cyl('sun', r * .84, .085, bevel=.015, at=at)
    return p


@icon
def coins_1(p): disc(disc(coin_stack(coin_stack(p, -.22, .05, 4), .14, .2, 7), 'sunDark', .21, .07, at=(.2, -.2, -.16)), 'sun', .165, .1, at=(.2, -.2, -.16))
@icon
def coins_2(p):
    p.lathe([(0, -.42, 'violet'), (.3, -.38, 'violet'), (.39, -.15, 'violet'), (.3, .08, 'violet'), (.18, .18, 'violet'), (.29, .32, 'violetDark'), (0, .28, 'violetDark')]).torus('paper', .19, .04, at=(0, 0, .17))
    for x, z in ((-.12, .34), (.12, .35), (0, .41)):
        disc(disc(p, 'sunDark', .115, .04, at=(x, z - .4 + x * .2, z)), 'sun', .085, .06, at=(x, z - .4 + x * .2, z))
    coin_stack(disc(disc(p, 'sunDark', .17, .06, at=(0, -.37, -.12)), 'sun', .13, .09, at=(0, -.37, -.12)), .32, -.3, 2, .15)
@icon
def coins_3(p):
    p.box('brick', (.86, .56, .38), .04, at=(0, 0, -.23)).box('sunDark', (.9, .6, .06), .02, at=(0, 0, -.04)).box('brickDark', (.86, .1, .44), .04, at=(0, .33, .19), rot=(-12, 0, 0)).ball('sunDark', (.8, .5, .4), at=(0, 0, -.02))
    for x, y, z in ((-.28, -.17, .05), (-.09, -.22, .06), (.1, -.21, .07), (.28, -.16, .05), (-.19, -.08, .16), (0, -.11, .18), (.19, -.07, .16), (-.08, .02, .27), (.1, .04, .28)):
        disc(disc(p, 'sunDark', .11, .04, at=(x, y, z), rot=(-24, 0, x * 70)), 'sun', .082, .06, at=(x, y, z), rot=(-24, 0, x * 70))
    p.box('sun', (.1, .6, .38), .02, at=(-.32, 0, -.23)).box('sun', (.1, .6, .38), .02, at=(.32, 0, -.23)).slab('sun', shield_outline(.22), .08, .02, corner=.03, at=(0, -.3, -.16))
@icon
def piggy(p):
    p.ball('pink', (.9, .72, .72)).cyl('#FFA9CB', .15, .14, bevel=.04, at=(0, -.31, -.06), rot=(90, 0, 0), scale=(1.25, 1, 1))
    for s in (-1, 1):
        p.ball('ink', (.075, .05, .11), at=(s * .19, -.3, .13)).ball('#D9528A', (.05, .03, .09), at=(s * .065, -.45, -.06)).cyl('#D9528A', .12, .2, r2=.02, at=(s * .26, -.1, .24), rot=(10, s * 30, 0)).cyl('#D9528A', .1, .2, at=(s * .22, -.1, -.43))
    disc(p, 'sun', .13, .05, at=(0, 0, .39))
@icon
def lantern(p):
    p.cyl('violetDark', .3, .1, at=(0, 0, -.48)).lathe([(.2, -.38, material('sun', glow=.6)), (.31, -.12, material('sun', glow=.6)), (.2, .16, 'sun')]).cyl('violet', .31, .17, r2=.1, at=(0, 0, .14)).torus('violet', .11, .035, at=(0, 0, .39), rot=(90, 0, 0))
    p.slab('#FFFFFF', star_outline(4, .16, .06), .05, .01, corner=.02, at=(.05, -.32, -.1))
@icon
def sweet(p):
    p.ball('red', (.56, .46, .5), rot=(0, -24, 0))
    for s in (-1, 1):
        p.slab('pink', [(s * .2, .05), (s * .5, .22), (s * .45, 0), (s * .5, -.22), (s * .2, -.05)], .12, .03, corner=.04, rot=(0, -24, 0)).torus('paper', .205, .04, at=(s * .1, 0, s * .045), rot=(0, 66, 0))
@icon
def no_ads(p): p.box('violet', (.62, .14, .46), .06).slab('#FFFFFF', [(-.1, -.14), (.16, 0), (-.1, .14)], .18, .02, corner=.03).torus('red', .43, .065, at=(0, -.1, 0), rot=(90, 0, 0)).box('red', (.86, .08, .1), .03, at=(0, -.14, 0), rot=(0, 45, 0))
@icon
def offline(p):
    for x, z, s in ((-.26, -.06, .42), (0, .08, .56), (.27, -.05, .42), (0, -.1, .4)):
        p.ball('tin', (s, .3, s), at=(x, 0, z))
    p.box('red', (.95, .08, .12), .04, at=(0, -.2, 0), rot=(0, -42, 0))


def rosette(p, face, edge, ribbon):
    """Blank medal of an achievement or a rank; its sign or number is drawn on top."""
    for s in (-1, 1):
        p.slab(ribbon, [(-.11, 0), (.11, 0), (.11, -.36), (0, -.28), (-.11, -.36)], .05, .015, at=(s * .13, .06, -.16), rot=(0, -s * 20, 0))
    disc(p.slab(edge, star_outline(14, .44, .38), .1, .025, corner=.03, at=(0, 0, .08), rot=(0, 0, 16)), face, .33, .15, at=(0, 0, .08), rot=(0, 0, 16))


@icon
def medal_gold(p): rosette(p, 'sun', 'sunDark', 'red')
@icon
def medal_silver(p): rosette(p, '#E3EBFA', 'tinDark', 'blue')
@icon
def medal_bronze(p): rosette(p, '#FFAE6E', 'brickDark', 'leaf')
