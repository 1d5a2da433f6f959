"""The armies of the team wars, beyond the first pair. Run wars.sh, which gives them their rims."""
from arena import *
from toys import *


def army(team, side, kind, hat):
    def set_up():
        studio(540, 500, 24, True)
        champion(kind, team, at=(side * .1, .3, 0), rot=(0, -side * 5, 180 - side * 24), scale={'jack': 1.25, 'wizard': 1.55}.get(kind, 1.85))
        flag = [(0, 2.45), (side * .75, 2.4), (side * .55, 2.2), (side * .75, 1.98), (0, 1.95)]
        Part('pennant').cyl('paper', .04, 2.55).ball('sun', .2, at=(0, 0, 2.58)).slab(team, flag[::-side], .05, .01).done(at=(side * .95, 1.2, 0))
        for x, y, s in ((1.3, -.3, .95), (.7, -1.2, .85), (-.2, -1.5, .8), (-1.05, -1.1, .8)):
            mob(team, hat, at=(side * x, y, 0), rot=(0, -side * 7, 180 - side * 26), scale=s)
        camera((0, -12, 3.6), (side * .15, 0, 1.28), ortho=3.5)
    return set_up


PICTURES = {
    'wars/wands': army('blue', -1, 'wizard', None),
    'wars/jacks': army('red', 1, 'jack', None),
    'wars/chimes': army('blue', -1, 'bell', None),
    'wars/blades': army('red', 1, 'knight', None),
    'wars/drums': army('blue', -1, 'drum', 'nut'),
    'wars/hexes': army('red', 1, 'wizard', 'nut'),
}
