"""Every model of the game: what makes it, how fine, how large, and its clips."""
import base
from arena import *
from heroes import *


class Model:
    """size scales to game metres; reach is how far shade is looked for (0: none); course is the height of a brick when the building rises course by course; far also makes NAME-far, for weak machines."""

    def __init__(self, make, detail=.6, size=1., reach=.6, shade=.75, ground=True, course=0, clips=None, rate=30, far=False):
        self.far = far
        self.make, self.detail, self.size, self.reach, self.shade, self.ground, self.course, self.clips, self.rate = make, detail, size, reach, shade, ground, course, clips or {}, rate


# ---------------------------------------------------------------- clips: name -> (frames, loops, pose(t) -> {node: move}); node '' is the root

def rock(lean=7, roll=11, lift=.03):
    """They never walk: they rock and glide."""
    def pose(t):
        w = math.tau * t
        return {'': dict(rot=(-lean + 3 * math.cos(2 * w), roll * math.sin(w), 4 * math.cos(w)), at=(0, 0, lift * abs(math.sin(w))))}
    return pose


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


def strike(t):
    """Back slowly, forward fast, home softly: -1 to 1 to 0."""
    if t < .35:
        return -math.sin(t / .35 * math.pi / 2)
    if t < .5:
        return -1 + 2 * (t - .35) / .15
    return (1 - (t - .5) / .5) ** 2


def swim(t):
    w = math.tau * t
    return {'': dict(at=(0, 0, .07 * math.sin(w)), rot=(3 * math.sin(w + 1), 5 * math.cos(w), 0))}


def beckon(t):
    """Points the way: ahead, and back."""
    return {'': dict(at=(0, .1 + .1 * math.sin(math.tau * t), 0))}


def run_ahead(t):
    """A light runs over the chevrons."""
    pose = {}
    for i in range(3):
        k = max(0, math.cos(math.tau * (t - i / 4))) ** 3
        pose[f'chevron-{i}'] = dict(at=(0, .08 * k, .07 * k), scale=(1 + .16 * k,) * 3)
    return pose


def hang(t):
    w = math.tau * t
    return {'cloth': dict(rot=(-9 + 9 * math.sin(w), 0, 3 * math.sin(2 * w)))}


def with_nodes(root, nodes):
    """Adds the moves of other nodes to those of the root."""
    return lambda t: {**root(t), **nodes(t)}


def attack(kind):
    def pose(t):
        s = strike(t)
        lean = {'': dict(rot=(-14 * s, 0, 0), at=(0, .12 * max(0, s), 0))}
        if kind == 'knight':
            return {**lean, 'arm': dict(rot=(-75 * s, 0, 22 * s), at=(0, .1 * s, .1 * abs(s))), 'shield': dict(at=(0, -.08 * s, 0))}
        if kind == 'wizard':
            return {**lean, 'arm': dict(rot=(-38 * s, 0, 0), at=(0, .16 * s, .06))}
        if kind == 'jack':  # the head springs, the bomb leaves it and grows again
            gone = .5 <= t < .8
            return {'': dict(rot=(-5 * s, 0, 0)), 'head': dict(rot=(-48 * s, 0, 0), scale=(1, 1, 1 + .25 * max(0, s))), 'bomb': dict(scale=(.001,) * 3 if gone else (min(1, max(0, (t - .8) / .15)) if t >= .8 else 1,) * 3), 'crank': dict(rot=(720 * t, 0, 0))}
        if kind == 'drum':
            return {**lean, 'stick-left': dict(rot=(-50 * s, 0, 0)), 'stick-right': dict(rot=(-50 * s, 0, 0))}
        if kind == 'robot':
            return {**lean, **{f'fist-{side}': dict(rot=(-70 * s + 25 * abs(s), 0, 0), at=(0, .2 * max(0, s), 0)) for side in ('left', 'right')}}
        return {**lean, 'hat': dict(rot=(30 * s, 0, 0), at=(0, 0, .2 * abs(s)))}
    return pose


def turning(node, axis, frames=60):
    return frames, True, lambda t: {node: dict(rot=tuple(360 * t * (i == axis) for i in range(3)))}


def recoil(t):
    k = math.exp(-4 * t) * math.sin(math.pi * min(1, t * 4)) if t < .25 else (1 - t) ** 2 * .6 * math.cos(t * 9)
    return {'barrel': dict(at=(0, -.3 * k, 0), scale=(1 + .12 * k, 1 - .16 * k, 1 + .12 * k)), 'base': dict(scale=(1 + .05 * k, 1 + .05 * k, 1 - .1 * k))}


MOB = {'run': (12, True, rock()), 'idle': (40, True, idle), 'hit': (5, False, squash), 'win': (24, True, hop), 'run-hop': (15, True, rock(9, 6, .12))}
CANNON = {'shoot': (8, False, recoil), 'key': turning('key', 1, 30)}


def key_turns(t):
    return {'key': dict(rot=(0, 360 * t, 0))} if t < 1 else {}


def champion_clips(kind):
    keyed = (lambda f: f) if kind == 'jack' else (lambda f: with_nodes(f, key_turns))
    return {'run': (20, True, keyed(rock(5, 8, .04))), 'idle': (40, True, idle), 'attack': (24, False, keyed(attack(kind))), 'hit': (6, False, squash), 'win': (24, True, hop)}


def wobble(t):
    w = math.tau * t
    s = .09 * math.sin(w)
    return {'': dict(scale=(1 + s, 1 + s, 1 - 1.4 * s), at=(0, 0, max(0, -s))), 'hat': dict(rot=(0, 16 * math.cos(w), 0)), 'key': dict(rot=(0, 360 * t, 0))}


def drive(t):
    wheel = dict(rot=(-360 * t, 0, 0))
    return {'': dict(rot=(2 + 1.5 * math.sin(math.tau * t), 0, 0)), 'front': wheel, 'rear': wheel, 'key': dict(rot=(0, 360 * t, 0))}


def unfold(t):
    """The car rears up and whirls: the robot takes its place at the top of the leap."""
    return {'': dict(at=(0, 0, .9 * math.sin(t * math.pi / 2)), rot=(75 * t, 0, 720 * t * t)), 'front': dict(scale=(1 + t, 1, 1)), 'rear': dict(scale=(1 + t, 1, 1))}


# ---------------------------------------------------------------- the list

MODELS = {}
for side in ('blue', 'red'):
    for cap in (None, *HATS, *CRESTS):
        name = '-'.join(filter(None, ('mob', cap, side)))
        MODELS[name] = Model(lambda side=side, cap=cap: crowd_mob(side, cap), .3, .62, .5, clips=MOB)
        MODELS[name + '-far'] = Model(lambda side=side, cap=cap: far_mob(side, cap), .3, .62, .5, clips=MOB)
        MODELS[name + '-far-far'] = Model(lambda side=side, cap=cap: plain_mob(side, cap), .3, .62, .5, clips=MOB)
    for kind in ('knight', 'wizard', 'jack', 'drum'):
        MODELS[f'{kind}-{side}'] = Model(lambda side=side, kind=kind: champion(kind, side), .7, 1.05 if kind == 'jack' else 1.4, .6, clips=champion_clips(kind))
for cap in (None, 'pot', 'cap', 'party'):  # the same toys where there are few of them, near by
    MODELS['-'.join(filter(None, ('toy', cap)))] = Model(lambda cap=cap: mob('blue', cap), .55, .62, .5, clips=MOB)
for kind in ('popper', 'twin', 'bubble', 'brass'):
    MODELS[f'cannon-{kind}'] = Model(lambda kind=kind: cannon(kind, pitch=0), .8, .85, .8, clips=CANNON)
for kind in GUNS:
    MODELS[f'cannon-{kind}'] = Model(lambda kind=kind: gun(kind, pitch=0), .7, .85, .8, clips=CANNON)
for side in ('blue', 'red'):
    MODELS[f'bell-{side}'] = Model(lambda side=side: blob(side), .6, 1.4, .6, clips={**champion_clips('bell'), 'run': (20, True, wobble)})
    MODELS[f'racer-{side}'] = Model(lambda side=side: racer(side), .6, 1.4, .6, clips={'run': (10, True, drive), 'idle': (40, True, idle), 'attack': (18, False, unfold)})
    MODELS[f'robot-{side}'] = Model(lambda side=side: robot(side), .6, 1.4, .6, clips=champion_clips('robot'))
MODELS |= {
    'biplane': Model(biplane, .6, reach=0, clips={'live': turning('propeller', 1, 8)}),
    'windup': Model(windup, .7, reach=0), 'gate-arch': Model(gate_arch, .5, reach=0), 'turret': Model(turret, .5, reach=.4),
}
for barrels in (1, 2):
    MODELS[f'muzzle-glow-{barrels}'] = Model(lambda barrels=barrels: muzzle_glow(barrels), .8, reach=0)
for kind in GATE:
    MODELS[f'gate-post-{kind}'] = Model(lambda kind=kind: gate_post(kind), .6, reach=0)
    MODELS[f'gate-film-{kind}'] = Model(lambda kind=kind: gate_film(kind), .6, reach=0)
for stage, suffix in enumerate(('', '-cracked', '-broken', '-rubble')):
    MODELS['tower-small' + suffix] = Model(lambda stage=stage: tower(levels=3, stage=stage), .5, .62, .5, course=.5)
    MODELS['tower-big' + suffix] = Model(lambda stage=stage: tower(levels=3, stage=stage), .5, .7, .5, course=.5)
    MODELS['tower-fort' + suffix] = Model(lambda stage=stage: fort(stage=stage), .5, .72, .5, course=.5)
    MODELS['castle' + suffix] = Model(lambda stage=stage: castle(stage=stage), .5, .95, .5, course=.5)
for length, suffix in ((2, ''), (4, '-long')):
    MODELS['barrier' + suffix] = Model(lambda length=length: barrier(length), .5, 1, .4, course=.44)
MODELS['barrier-team'] = Model(lambda: barrier(4, colours=('team', 'teamLight', 'teamDark')), .5, 1, .4, course=.44)
MODELS |= {
    'road': Model(road, .7, reach=1.3, shade=.95, ground=False),
    'road-pad': Model(road_pad, .7, reach=.5, ground=False),
    'pillar': Model(pillar, .6, reach=.3),
    'banner-post-blue': Model(lambda: banner_post('blue'), .6, reach=0, clips={'live': (80, True, hang)}), 'banner-post-red': Model(lambda: banner_post('red'), .6, reach=0, clips={'live': (80, True, hang)}),
    'player-line': Model(player_line, .6, reach=0),
    'finish-line': Model(finish_line, .6, reach=0),
    'gate-rail': Model(gate_rail, .3, reach=0),
    'wall-long': Model(lambda: wall(4), .6, reach=.4),
    'crate': Model(crate, .5, .9, .4),
    'bellows': Model(bellows, .5, reach=.3),
    'crane': Model(crane, .6, reach=.5),
    'bumper': Model(bumper, .7, .9, .4),
    'spinner': Model(spinner, .6, .8, .5, clips={'turn': turning('arm', 2)}),
    'sweeper': Model(sweeper, .5, .9, .4),
    'roller': Model(roller, .5, .8, .4, clips={'turn': turning('drum', 0, 40)}),
    'push-block': Model(push_block, .6, reach=.4),
    'draw-bridge': Model(draw_bridge, .5, reach=.5),
    'portal-violet': Model(lambda: portal('violet'), .6, .8, 0, clips={'turn': turning('swirl', 1, 40)}),
    'portal-mint': Model(lambda: portal('mint'), .6, .8, 0, clips={'turn': turning('swirl', 1, 40)}),
    'turbo': Model(booster, .6, reach=0, clips={'live': (24, True, run_ahead)}),
    'guide': Model(guide, .6, reach=0, clips={'live': (36, True, beckon)}),
    'magnet-field': Model(magnet_field, .6, reach=0, clips={'live': (36, True, lambda t: {'magnet': dict(at=(0, 0, .12 * math.sin(math.tau * t)), rot=(0, 6 * math.cos(math.tau * t), 0))})}),
    'door': Model(door, .6, reach=.4, clips={'close': (12, False, lambda t: {s: dict(at=(k * 1.42 * (1 - t) ** 2, 0, 0)) for s, k in (('left', -1), ('right', 1))})}),
    'bomb': Model(lambda: bomb(size=.6), .5, reach=0),
    'flag': Model(flag, .6, reach=0),
    'chest': Model(chest, .6, reach=.4),
    'brick': Model(lambda: brick(2, 1, material('brick', name='team.brick')), .3, .5, 0), 'brick-far': Model(chip, .3, .5, 0),
    'pop': Model(lambda: Part('pop').lathe([(0, -.3, c := material('#FFFFFF', glow=.7)), (.26, -.16, c), (.26, .16, c), (0, .3, c)], sides=exactly(6), smooth=1).done(), reach=0),
    'spark': Model(spark, .5, reach=0), 'spark-far': Model(flat_spark, .5, reach=0),
    'puff': Model(lambda: puff(.8), .4, reach=0), 'puff-far': Model(few_sided_puff, reach=0),
    'buoy': Model(buoy, .6, reach=0, clips={'live': (90, True, swim)}),
    'duck': Model(duck, .4, .8, .5, clips={'live': (100, True, swim)}),
    'islet': Model(islet, .6, reach=.6),
    'coin': Model(coin, .6, .5, 0),
    'marble-sun': Model(lambda: marble('sun'), .8, 1.6, 0),
    **{f'marble-small-{colour}': Model(lambda colour=colour: marble(colour), .35, 1, 0) for colour in ('red', 'glass', 'sun')},
    'gale': Model(gale, .6, 1.6, 0),
    'cloud': Model(lambda: cloud(3), .6, reach=0),
}
ISLES = {'fair': (('#7FDB6A', 'pink'), 'sandShade', ('pink', 'sun', 'mint')), 'dunes': (('#FFD983', 'sand'), 'sandDark', ('leaf', 'leafDark')),
         'frost': (('#FFFFFF', '#E3F5FF'), '#A5C8E8', ('leafDark', '#DFF3FF')), 'stars': (('#9B83F2', 'mint'), 'violetDark', ('glass', 'pink', 'sun'))}
for i in range(1, 5):
    MODELS[f'island-{i}'] = Model(lambda i=i: island(4, tiers=2 + i // 3, trees=2 + i, seed=i), .8, reach=1.6, ground=False)
for i, (theme, (top, rock_colour, leaves)) in enumerate(ISLES.items()):
    MODELS[f'island-{theme}'] = Model(lambda i=i, top=top, rock_colour=rock_colour, leaves=leaves: island(4, 2 + i % 2, 4, i + 11, top, rock_colour, leaves), .8, reach=1.6, ground=False)

# The bases. Buildings rise by the order of their bricks.
for theme, makers in base.BUILDINGS.items():
    MODELS[f'base-{theme}'] = Model(lambda theme=theme: base.ground(theme, **base.SHORES[theme]), .6, reach=0)
    for i, make in enumerate(makers):
        node = {'bay_windmill': ('sails', 1), 'fair_swing': ('wheel', 2), 'fair_wheel': ('wheel', 1), 'star_radar': ('dish', 2)}.get(make.__name__)
        clips = {'turn': turning(node[0], node[1], 120)} if node else {'ring': (60, True, lambda t: {'bell': dict(rot=(24 * math.sin(math.tau * t), 0, 0))})} if make is base.king_bells else {}
        MODELS[f'base-{theme}-{i + 1}'] = Model(make, .34, reach=.5, course=.4, clips=clips)
MODELS['base-soon'] = Model(lambda: base.ground('soon'), .6, reach=0)
MODELS['base-soon-1'] = Model(base.gift, .34, reach=.5, course=.4)
for n in range(10):
    for name, look in {'digit': (), 'digit-gilt': ('sun',), 'digit-lit': ('sun', 'paper')}.items():
        MODELS[f'{name}-{n}'] = Model(lambda n=n, look=look: base.digit(n, *look), .34, reach=.3, shade=.5, course=.38)
MODELS |= {
    'tree': Model(base.tree, .4, reach=.5), 'tree-mint': Model(lambda: base.tree(1, 'mint'), .4, reach=.5),
    'tree-pink': Model(base.ball_tree, .45, reach=.5), 'tree-sun': Model(lambda: base.ball_tree('sun'), .45, reach=.5),
    'palm': Model(base.palm, .4, reach=.4), 'pine': Model(base.pine, .4, reach=.4), 'crystal': Model(base.crystal, .4, reach=.3), 'lamp': Model(base.lamp, .4, reach=0),
    'flowers': Model(base.flowers, .35, reach=0), 'boat': Model(base.boat, .6, reach=.4, clips={'live': (120, True, swim)}), 'jetty': Model(base.jetty, .5, reach=.4, ground=False),
}

# What costs an arena most of its triangles
for name, model in MODELS.items():
    model.far = name.startswith(('road', 'tower-', 'castle', 'base-', 'digit-', 'island-', 'islet', 'banner-post', 'barrier', 'wall', 'gate-post', 'draw-bridge', 'push-block', 'door', 'crane', 'roller', 'portal',
                                 'sweeper', 'spinner', 'pillar', 'bumper', 'chest', 'turret', 'duck', 'tree', 'pine', 'palm', 'cloud', 'knight-', 'wizard-', 'jack-', 'drum-', 'cannon-'))
