"""The shop's tickets by the handful, its play money, and the pictures of its popups."""
import os, runpy
from arena import *

HERE = os.path.dirname(__file__)
heroes, prizes = (runpy.run_path(os.path.join(HERE, name + '.py')) for name in ('heroes', 'prizes'))

TICKET = [(-.5, .26), (.5, .26), (.5, .09), (.42, 0), (.5, -.09), (.5, -.26), (-.5, -.26), (-.5, -.09), (-.42, 0), (-.5, .09)]


def fan(count):
    """Each lies a little in front of the one above it."""
    def fill(p):
        for i in range(count):
            step = i - (count - 1) / 2
            turn, at = (0, -14 + step * 15, 0), (step * .05, -i * .2, -step * .17)
            p.slab('#1FA385', [(x * .86, z * .92) for x, z in TICKET], .06, .02, corner=.03, at=at, rot=turn)
            p.slab('mint', [(x * .8, z * .8) for x, z in TICKET], .1, .03, corner=.03, at=at, rot=turn)
            for x in (-.08, .1):
                p.slab('paper', [(x - .1, .12), (x + .1, 0), (x - .1, -.12)], .16, .02, corner=.03, at=at, rot=turn)
    return fill


def banknote(p):
    """Stands before every price in play money. Pink, so that it shows on a green button and nobody takes it for a coin."""
    def note(colour, x, z, depth): p.slab(colour, [(-x, z), (x, z), (x, -z), (-x, -z)], depth, .02, corner=.05, rot=(0, -14, 0))
    note('#FF7FB0', .47, .36, .08), note('#FFD3E5', .39, .28, .12)
    p.slab('#E8447F', [((.26, .125)[i % 2] * math.sin(math.tau * i / 10), (.26, .125)[i % 2] * math.cos(math.tau * i / 10)) for i in range(10)], .18, .02, corner=.015, rot=(0, -14, 0))


ICONS = {'tickets-2': fan(2), 'tickets-3': fan(3), 'play-money': banknote}


def beside_a_toy(fill, hat):
    """An icon, as large as a house to the toy that looks at it."""
    def set_up():
        studio(600, 460, 24, True)
        p = Part('thing')
        fill(p)
        p.done(at=(.55, 0, 1.25), rot=(0, 0, -14), scale=2.4)
        heroes['toy'](-1.15, -.8, s=1.2, hat=hat, turn=18, lean=6), heroes['star'](-1.2, 0, 2.15, .26, -14)
        camera((0, -12, 3.6), (0, 0, 1.2), ortho=3)
    return set_up


PICTURES = {'shop/no-ads': beside_a_toy(prizes['ICONS']['no-ads'], 'party'), 'shop/tickets': beside_a_toy(fan(3), 'cap')}
