"""Every model of the game: what makes it, how fine, how large, and its clips."""
from base import *


class Model:
    """size scales to game metres; reach is how far shade is looked for (0: none); course is the height of a brick when the building rises course by course."""

    def __init__(self, make, detail=.6, size=1., reach=.6, shade=.75, ground=True, course=0, clips=None, rate=30):
        self.make, self.detail, self.size, self.reach, self.shade, self.ground, self.course, self.clips, self.rate = make, detail, size, reach, shade, ground, course, clips or {}, rate


# ---------------------------------------------------------------- clips: name -> (frames, loops, pose(t) -> {node: move}); node '' is the root

def rock(t):
    w = math.tau * t
    return {'': dict(rot=(-7 + 3 * math.cos(2 * w), 11 * math.sin(w), 4 * math.cos(w)), at=(0, 0, .03 * abs(math.sin(w))))}


def idle(t):
    w = math.tau * t
    s = .025 * math.sin(w)
    return {'': dict(rot=(0, 3 * math.sin(w), 0), scale=(1 - s, 1 - s, 1 + s))}


def squash(t):
    k = math.sin(math.pi * t) * .2
    return {'': dict(scale=(1 + k * .6, 1 + k * .6, 1 - k))}


def hop(t):
    w = math.tau * t
    up = abs(math.sin(w))
    k = .12 * max(0, 1 - up * 3)
    return {'': dict(at=(0, 0, .45 * up), rot=(0, 8 * math.sin(w), 0), scale=(1 + k, 1 + k, 1 - k * 1.6))}


MOB = {'run': (12, True, rock), 'idle': (40, True, idle), 'hit': (5, False, squash), 'win': (24, True, hop)}

def turning(node, axis, frames=60):
    return frames, True, lambda t: {node: dict(rot=tuple(360 * t * (i == axis) for i in range(3)))}


MODELS = {
    'mob-blue': Model(lambda: mob('blue'), .3, .62, .5, clips=MOB),
    'mob-red': Model(lambda: mob('red'), .3, .62, .5, clips=MOB),
    'cannon-popper': Model(lambda: cannon('popper', pitch=0), .9, .85, .8),
    'gate-post-normal': Model(lambda: gate_post('normal'), .6, reach=0),
    'gate-film-normal': Model(lambda: gate_film('normal'), .6, reach=0),
    'tower-big': Model(lambda: tower(levels=2), .6, .7, .5),
    'road': Model(lambda: road(12), .8, reach=.8, ground=False),
    'spinner': Model(lambda: spinner(), .6, .8, .5, clips={'turn': turning('arm', 2)}),
    **{f'island-{i}': Model(lambda i=i: island(4, tiers=2 + i // 3, trees=2 + i, seed=i), .9, reach=1.6, ground=False) for i in (1, 2, 3)},
    'cloud': Model(lambda: cloud(3), .6, reach=0),
}
