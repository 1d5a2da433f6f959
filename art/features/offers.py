"""The signs of the two endless offers.  art/make feature offers [NAME ...]"""
from icons import *


def loop(p):
    p.torus('sun', .22, .09, at=(-.21, 0, 0), rot=(90, 0, 0)).torus('pink', .22, .09, at=(.21, -.03, 0), rot=(90, 0, 12))
    p.slab('#FFFFFF', star_outline(4, .16, .05), .05, .01, corner=.01, at=(.34, -.16, .3))


def trail(p):
    p.box('sand', (.9, .08, .72), .03).cyl('sandShade', .07, .8, at=(-.43, 0, -.4)).cyl('sandShade', .07, .8, at=(.43, 0, -.4))
    for x, z in ((-.26, -.22), (-.13, -.15), (-.17, 0), (-.08, .12)):
        p.ball('ink', .085, at=(x, -.04, z))
    for turn in (45, -45):
        p.box('red', (.36, .14, .1), .03, at=(.17, 0, .1), rot=(0, turn, 0))


ICONS = {'offer-loop': loop, 'offer-trail': trail}
