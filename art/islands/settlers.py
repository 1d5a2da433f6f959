"""Who lives on the first six islands, beside the usual toys."""
from islands.shapes import *


def sailor():
    return folk('blue', 'blueDark').cyl('#FFFFFF', .28, .2, r2=.34, at=(0, 0, .9)).ball('red', .16, at=(0, 0, 1.14)).torus('#FFFFFF', .37, .05, at=(0, 0, .4))


def clown():
    p = folk('sun', 'violet').ball('red', .17, at=(0, .39, .6)).spike('blue', .16, .42, at=(0, 0, .97)).torus('#FFFFFF', .36, .08, at=(0, 0, .4))
    return p.ball('red', .32, at=(-.3, 0, .9)).ball('red', .32, at=(.3, 0, .9))


def squire():
    p = folk('tin', 'tinDark').ball('red', (.16, .5, .34), at=(0, -.05, 1.1))
    return p.slab('blue', shield_outline(.42), .07, .02, at=(.3, .36, .3), rot=(0, 0, -30))


def princess():
    p = folk('pink', 'violet').cyl('sun', .22, .14, at=(0, 0, .94))
    for _, x, y, _ in around(5, .18):
        p.spike('sun', .07, .18, at=(x, y, 1.07))
    return p


def trader():
    return folk('violet', 'violetDark').ball('#FFFFFF', (.76, .76, .44), at=(0, 0, 1.0)).ball('red', .16, at=(0, .36, 1.04)).spike('mint', .07, .34, at=(0, .28, 1.1))


def penguin():
    p = folk('#2A2F55', '#2A2F55').dome('#FFFFFF', (.48, .16, .38), at=(0, .35, .28)).spike('brick', .08, .2, at=(0, .33, .58), rot=FRONT)
    return p.ball('red', (.5, .5, .34), at=(0, 0, .97)).ball('#FFFFFF', .17, at=(0, 0, 1.18))


def alien():
    p = folk('#7CE84A', 'leafDark')
    for s in (-1, 1):
        p.rod('leafDark', (s * .12, 0, .95), (s * .26, 0, 1.28), .03).ball(glow('pink'), .18, at=(s * .26, 0, 1.3))
    return p


def astronaut():
    return folk('#FFFFFF', 'brick').torus('glass', .27, .05, at=(0, .29, .68), rot=FRONT).box('red', (.26, .1, .14), at=(0, .38, .28)).rod('tin', (.2, 0, .9), (.26, 0, 1.25), .025)


MODELS = {f'toy-{make.__name__}': inhabitant(make) for make in (sailor, clown, squire, princess, trader, penguin, alien, astronaut)}
