"""The streak's flame and castle, and what the challenges let the player collect.  art/make feature challenges [NAME ...]"""
from icons import *

FLAME = [(0, -.46), (.26, -.4), (.41, -.16), (.37, .1), (.27, .28), (.19, .15), (.13, .36), (-.05, .52), (-.07, .3), (-.2, .16), (-.3, .27), (-.41, 0), (-.39, -.22), (-.24, -.41)]


def flame(p):
    p.slab('red', FLAME, .16, .05, corner=.05).slab('brick', FLAME, .26, .05, corner=.05, at=(0, 0, -.07), scale=(.76, 1, .76))


def castle(p):
    p.box('sandShade', (.7, .3, .5), .03, at=(0, 0, -.2)).box('ink', (.2, .34, .3), .08, at=(0, 0, -.32))
    for x, h in ((-.33, .58), (.33, .58), (0, .74)):
        p.cyl('sand', .15, h, at=(x, 0 if x else .14, -.46)).cyl('red', .2, .26, r2=.02, at=(x, 0 if x else .14, h - .46))


def joker(p):
    for x, y, turn, colour in ((-.14, .08, -18, 'pink'), (.1, -.04, 12, 'violet')):
        p.box('paper', (.58, .06, .8), .03, at=(x, y, 0), rot=(0, turn, 0)).box(colour, (.47, .09, .69), .03, at=(x, y, 0), rot=(0, turn, 0))
    p.slab('sun', star_outline(5, .22, .11), .16, .03, corner=.03, at=(.1, -.04, 0), rot=(0, 12, 0))


def ingots(p):
    for x, z in ((-.24, -.22), (.24, -.22), (0, .06)):
        p.slab('sun', [(-.24, -.13), (.24, -.13), (.17, .13), (-.17, .13)], .46, .035, corner=.02, at=(x, 0, z))
        p.box('sunDark', (.18, .48, .06), .02, at=(x, 0, z))
    p.slab('#FFFFFF', star_outline(4, .17, .05), .05, .01, corner=.01, at=(.26, -.26, .26))


def dust(p):
    p.ball('violet', (.76, .7, .7), at=(0, 0, -.13)).cyl('glass', .15, .2, at=(0, 0, .15)).torus('glass', .16, .045, at=(0, 0, .34)).cyl('brick', .12, .15, at=(0, 0, .33))
    for x, z, r in ((0, -.1, .22), (.36, .3, .13), (-.36, .24, .1)):
        p.slab('sun', star_outline(5, r, r * .5), .08, .02, corner=.02, at=(x, -.36, z))


ICONS = {'streak-flame': flame, 'streak-castle': castle, 'collect-jokers': joker, 'collect-ingots': ingots, 'collect-dust': dust}
