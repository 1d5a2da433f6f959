"""What only the dig game has. All of it is seen from the side and has its origin in the middle."""
from kit import *
from models import Model


def saw():
    teeth = [(r * math.sin(a), r * math.cos(a)) for i in range(12) for r, a in ((1.08, math.tau * i / 12), (.8, math.tau * (i + .25) / 12))]
    p = Part('saw').slab('#DDE6F7', teeth, .16, .03)
    for colour, r, h in (('tin', .62, .13), ('red', .36, .24), ('paper', .13, .3)):
        p.cyl(colour, r, 2 * h, at=(0, h, 0), rot=(90, 0, 0))
    for i in range(3):
        p.ball('tinDark', (.14, .34, .14), at=(.49 * math.sin(math.tau * i / 3), 0, .49 * math.cos(math.tau * i / 3)))
    return p.done()


def paddle():
    p = Part('paddle').cyl('sun', .42, .7, bevel=.1, at=(0, .35, 0), rot=(90, 0, 0)).ball('paper', (.3, .9, .3))
    for i in range(8):
        p.box(('violet', 'paper')[min(i, 7 - i) % 2], (.5, .4, .36), .07, at=(-1.75 + i * .5, 0, 0))
    return p.done()


def turf():
    p = Part('turf')
    for i in range(10):
        p.ball('team', (.72, 1., .62 + .16 * (i % 2)), at=(-1.8 + i * .4, 0, .07 * math.sin(math.tau * i / 10)))
    return p.done()


MODELS = {
    'dig-saw': Model(saw, .8, reach=0, ground=False),
    'dig-paddle': Model(paddle, .7, reach=0, ground=False),
    'dig-turf': Model(turf, .55, reach=.4, ground=False),
}
