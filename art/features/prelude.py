"""The hero of a new player's chapters: toys climb a stair of bricks to the flag."""
from arena import *


def climb():
    studio(1000, 560, 32, True, sun=(38, 16, 24), strength=2.9, ambient=.75)
    steps = Part('steps')
    for i, colour in enumerate(('pink', 'brick', 'violet', 'sun')):
        x, top = -2.1 + i * 1.4, .4 + i * .36
        steps.box(colour, (1.38, 1.5, top), .07, at=(x, 0, top / 2))
        for dx in (-.36, .36):
            steps.ball(colour, (.36, .36, .24), at=(x + dx, -.5, top))
        if i < 3:
            mob(kind=(None, 'cap', 'party')[i], at=(x, .1, top + (0, .22, 0)[i]), rot=(0, (4, 12, -4)[i], 208), scale=1.15)
    steps.slab('paper', star_outline(5, .42, .21), .08, .02, corner=.06, at=(2.1, -.77, .72))
    steps.box('paper', (.09, .09, 1.9), .03, at=(2.62, .3, 2.4)).ball('sun', .22, at=(2.62, .3, 3.38))
    steps.slab('red', [(0, 0), (.8, -.3), (0, -.62)], .07, .02, corner=.05, at=(2.64, .3, 3.26))
    steps.done()
    mob(kind='crown', at=(1.95, .05, 1.48), rot=(0, -4, 172), scale=1.3)
    camera((-.5, -9, 3.5), (.3, 0, 1.66), ortho=3.95)


PICTURES = {'features/prelude': climb}
