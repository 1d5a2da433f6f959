"""The toys: mobs, champions, cannons. Round bottoms, no arms, no legs: they rock and glide."""
from kit import *

HATS = ('nut', 'tin', 'party', 'crown', 'pot', 'cap', 'bolt')
CRESTS = ('bat', 'bone', 'drop')
BAT_WING = (.25, .45), (.42, .56), (.54, .42), (.64, .62), (.8, .6), (.62, 1.0), (.25, .8)


def key(p, at, size=1.):
    """The wind-up key that every toy carries on its back."""
    for s in (-1, 1):
        p.torus('sun', .1, .062, at=Vector(at) + Vector((s * .125, -.16, s * .075)) * size, rot=(90, 0, 0), scale=size)
    return p.cyl('sunDark', .045 * size, .2 * size, bevel=0, sides=10, at=at, rot=(90, 0, 0))


def body(p, w=1., sides=26, smooth=2):
    """The tumbler: it never falls, it rocks."""
    p.lathe([(0, 0, 'teamDark'), (.25 * w, .025, 'teamDark'), (.37 * w, .13, 'teamDark'), (.405 * w, .25, 'team'), (.38 * w, .43, 'team'),
             (.335 * w, .6, 'team'), (.325 * w, .76, 'team'), (.27 * w, .92, 'team'), (.13 * w, 1.0, 'team'), (0, 1.01, 'team')], sides=sides, smooth=smooth)
    return p


def face(p, w=1., fine=True, dizzy=False):
    n, m = (20, 5) if fine else (12, 3)
    p.dome('paper', (.52 * w, .2, .46), n, m, at=(0, .26 * w, .68))
    for s in (-1, 1):
        if dizzy:
            for turn in (-45, 45):
                p.box('ink', (.045, .05, .19), .015, at=(s * .12 * w, .26 * w + .085, .71), rot=(-8, turn, -s * 14))
            continue
        p.dome('ink', (.14, .09, .2), *((12, 4) if fine else (8, 2)), at=(s * .12 * w, .26 * w + .072, .71), rot=(0, 0, -s * 14))
        if fine:
            p.dome('#FFFFFF', (.055, .03, .065), 8, 2, at=(s * .12 * w - .02, .26 * w + .112, .755))
    return p


def mark(p, team, z, spread=.17, tilt=24, size=1.):
    """Blue carries a stud on the head, red two horns: the sides differ without colour."""
    if team == 'red':
        for s in (-1, 1):
            p.cyl('redDark', .085 * size, .3 * size, r2=.01, bevel=0, sides=12, at=(s * spread, 0, z - .07), rot=(0, s * tilt, 0))
        return p
    return p.cyl('#CFE3FF' if isinstance(p, CrowdPart) else 'teamLight', .14 * size, .13 * size, bevel=.025, sides=16, at=(0, 0, z))


def crest(p, kind, team):
    """What grows on a toy in place of a hat. It is plain enough to serve from afar too."""
    if kind == 'bat':
        for s in (-1, 1):
            p.slab('teamDark', [(s * x, z) for x, z in BAT_WING], .06, 0, at=(0, -.12, 0), rot=(14, 0, 0))
            p.cyl('team', .13, .36, r2=.01, bevel=0, sides=10, at=(s * .15, 0, .9), rot=(0, s * 16, 0))
        return p
    if kind == 'bone':
        p.cyl('teamDark', .2, .3, r2=.09, bevel=0, sides=10, at=(0, 0, .93)).box('paper', (.6, .09, .09), 0, at=(0, 0, 1.16), rot=(0, 10, 0))
        for x, z in ((-.3, 1.16), (-.28, 1.27), (.28, 1.05), (.3, 1.16)):
            p.box('paper', (.13, .13, .12), .045 if seg(20) > 12 else 0, at=(x, 0, z), rot=(0, 10, 0))
    else:
        p.lathe([(.33, .8, 'team'), (.3, .95, 'team'), (.13, 1.12, 'teamLight'), (0, 1.42, 'teamLight')], sides=18, smooth=2)
    return mark(p, team, .98, .31, 38) if team == 'red' else p


def hat(p, kind, team):
    if kind in CRESTS:
        return crest(p, kind, team)
    if kind is None:
        return mark(p, team, .97)
    top = {'nut': 1.06, 'tin': 1.1, 'party': 1.42, 'crown': 1.0, 'pot': 1.2, 'cap': 1.1, 'bolt': 1.1}[kind]
    if kind == 'nut':
        p.lathe([(.34, .78, 'brickDark'), (.38, .85, 'brickDark'), (.31, .99, 'brickDark'), (.12, 1.08, 'brickDark'), (0, 1.09, 'brickDark')], smooth=2)
    elif kind == 'tin':
        p.lathe([(.4, .82, 'tin'), (.4, .87, 'tin'), (.31, .9, 'tin'), (.28, 1.04, 'tin'), (.1, 1.13, 'tin'), (0, 1.14, 'tin')], smooth=2)
    elif kind == 'party':
        p.lathe([(.31, .84, 'pink'), (.22, 1.03, 'paper'), (.16, 1.16, 'pink'), (.09, 1.31, 'paper'), (.03, 1.43, 'paper'), (0, 1.44, 'paper')], smooth=1)
    elif kind == 'crown':
        p.lathe([(.33, .84, 'sun'), (.34, 1.0, 'sun'), (.29, 1.0, 'sunDark'), (.28, .9, 'sunDark')], smooth=1)
        for a in range(5):
            t = math.tau * (a + .25) / 5
            p.cyl('sun', .08, .2, r2=.01, bevel=0, sides=8, at=(.31 * math.cos(t), .31 * math.sin(t), .97))
    elif kind == 'pot':
        p.lathe([(.37, .8, 'brick'), (.38, .9, 'brick'), (.33, .9, 'brick'), (.27, 1.17, 'brick'), (.22, 1.21, 'brickDark'), (0, 1.21, 'brickDark')], smooth=1)
    elif kind == 'cap':
        p.lathe([(.35, .82, 'leaf'), (.31, .98, 'sun'), (.14, 1.08, 'sun'), (0, 1.1, 'sun')], smooth=2)
        p.box('red', (.74, .13, .035), 0, at=(0, 0, 1.17), rot=(8, 0, 25))
    elif kind == 'bolt':
        p.lathe([(.37, .84, 'tin'), (.37, 1.06, 'tin'), (.2, 1.09, 'tinDark'), (0, 1.09, 'tinDark')], sides=exactly(6), smooth=1)
    if team == 'red':
        return mark(p, team, .98, .31, 38)
    return mark(p, team, top, size=.8)


def mob(team='blue', kind=None, at=(0, 0, 0), dizzy=False, **k):
    """The small unit, for pictures and menus."""
    return key(hat(face(body(Part('mob', team)), dizzy=dizzy), kind, team), (0, -.36, .5)).done(at=at, **k)


class CrowdPart(Part):
    """A crowd is seen from above, where it is all hats. The player's toys wear theirs as on their card, with a band in the colour of the side; with the rivals' it is the other way round."""
    DYES = {'nut': {'brickDark': 'teamDark'}, 'tin': {'tin': 'team'}, 'party': {'pink': 'team', 'paper': 'teamDark'}, 'crown': {'sun': 'team', 'sunDark': 'teamDark'},
            'pot': {'brick': 'team', 'brickDark': 'teamDark'}, 'cap': {'leaf': 'teamDark', 'sun': 'team', 'red': 'teamDark'}, 'bolt': {'tin': 'teamDark', 'tinDark': 'team'}}
    OWN_DYES = {'nut': {'brickDark': 'team'}, 'pot': {'brick': 'team', 'brickDark': 'brick'}}  # in orange a crowd looks like a third side
    BANDS = {'nut': ('brick', .385, .84), 'tin': ('tin', .405, .85), 'party': ('sun', .2, 1.08), 'crown': ('sun', .345, .96), 'pot': ('brick', .385, .86), 'cap': ('sun', .355, .86), 'bolt': ('tin', .38, .9)}

    def __init__(self, team, kind):
        super().__init__('mob', team)
        self.kind, self.dyes = kind, self.DYES.get(kind, {}) if team == 'red' else {'red': 'team'} | self.OWN_DYES.get(kind, {})  # red is the rivals'

    def _slot(self, colour):
        return super()._slot(self.dyes.get(colour, colour))

    def band(self, sides):
        """Ends the hat: what comes after it has its own colour."""
        self.dyes = {}
        if self.kind in self.BANDS:
            colour, r, z = self.BANDS[self.kind]
            colour = colour if self.team == 'red' or self.kind in self.OWN_DYES else 'team'
            self.lathe([(r + .012, z - .04, colour), (r - .008, z + .04, colour)], sides=exactly(sides), smooth=1, rot=(0, 0, 22.5))
        return self


def crowd_mob(team='blue', kind=None):
    """The same toy for crowds: every triangle counts. The red side's keys are never seen."""
    p = CrowdPart(team, kind)
    p = hat(p, kind, team).band(8)
    face(body(p, sides=exactly(12), smooth=1), fine=False)
    if team == 'blue':
        for s in (-1, 1):
            p.torus('sun', .1, .062, at=(s * .11, -.47, .45 + s * .065), rot=(90, 0, 0), scale=.85)
    return p.done()


# Radius, height and colour from the brim to the tip: of each hat just the outline by which one knows it, narrower than its band.
FAR_HATS = {
    'nut': [(.36, .8, 'brickDark'), (.33, .98, 'brickDark'), (0, 1.1, 'brickDark')],
    'tin': [(.4, .82, 'tin'), (.3, .9, 'tin'), (.26, 1.08, 'tin'), (0, 1.14, 'tin')],
    'crown': [(.33, .84, 'sun'), (.33, 1.02, 'sun'), (0, .96, 'sunDark')],
    'pot': [(.36, .82, 'brick'), (.29, 1.2, 'brick'), (0, 1.22, 'brickDark')],
    'cap': [(.34, .82, 'leaf'), (.28, 1.02, 'sun'), (0, 1.1, 'sun')],
    'bolt': [(.37, .82, 'tin'), (.37, 1.08, 'tin'), (0, 1.1, 'tinDark')],
}
# Low hats need no side but their band.
PLAIN_HATS = FAR_HATS | {'nut': [(.378, .87, 'brickDark'), (0, 1.13, 'brickDark')], 'cap': [(.348, .89, 'sun'), (0, 1.13, 'sun')]}


def plain_crest(p, kind):
    """What grows on a toy, with as few triangles as will do."""
    if kind == 'bat':
        for s in (-1, 1):
            p.slab('teamDark', [(s * x, z) for x, z in BAT_WING], .06, 0, at=(0, -.12, 0), rot=(14, 0, 0))
            p.lathe([(0, 0, 'team'), (.13, 0, 'team'), (0, .36, 'team')], sides=exactly(4), smooth=1, at=(s * .15, 0, .9), rot=(0, s * 16, 0))
    elif kind == 'bone':
        p.lathe([(.2, .93, 'teamDark'), (.09, 1.23, 'teamDark')], sides=exactly(5), smooth=1)
        for x, size in ((0, (.5, .08, .08)), (-.29, (.1, .11, .2)), (.29, (.1, .11, .2))):
            p.box('paper', size, 0, at=(x, 0, 1.16 - x * .17), rot=(0, 10, 0))
    else:
        p.lathe([(.33, .8, 'team'), (.3, .95, 'team'), (.13, 1.12, 'teamLight'), (0, 1.42, 'teamLight')], sides=exactly(6), smooth=1)
    return p


def far_mob(team='blue', kind=None, plain=False):
    """Seen from afar: body, face, mark and hat; a plain one has fewer sides."""
    sides = 6 if plain else 8
    tall = 1.3 if kind == 'party' else FAR_HATS[kind][-1][1] if kind in FAR_HATS else 1.0
    skull = [] if plain and kind in FAR_HATS else [(0, 1.37 if kind == 'party' else 1.07, 'team')]  # nobody sees what is under a hat
    p = CrowdPart(team, kind).lathe([(0, -.04, 'team'), (.45, .27, 'team'), (.3, .85, 'team'), *skull], sides=exactly(sides), smooth=1, rot=(0, 0, 180 / sides))
    if kind in FAR_HATS:
        p.lathe((PLAIN_HATS if plain else FAR_HATS)[kind], sides=exactly(6 if kind == 'bolt' else sides), smooth=1, rot=(0, 0, 22.5))
    if kind == 'cap':
        p.plate('red', [(-.5, -.09, 1.2), (.5, -.09, 1.2), (.5, .09, 1.2), (-.5, .09, 1.2)])
    if kind == 'crown':
        for t in (math.tau * (i + .25) / 5 for i in range(5)):
            spike = [(.35 * math.cos(t + a), .35 * math.sin(t + a), z) for a, z in ((-.35, 1.0), (.35, 1.0), (0, 1.24))]
            p.plate('sun', spike).plate('sunDark', spike[::-1])
    p.band(sides)
    flat = lambda colour, points, y: p.plate(colour, [(x, y + (.8 - z) * .1, z) for x, z in reversed(points)])
    if plain:
        flat('paper', [(-.19, .52), (.19, .52), (.22, .84), (-.22, .84)], .345)
    else:
        flat('paper', [(-.25, .66), (-.17, .5), (.17, .5), (.25, .66), (.17, .86), (-.17, .86)], .345)
    for x in (-.11, .11):
        flat('ink', [(x - .07, .61), (x + .07, .61), (x, .84)] if plain else [(x - .05, .63), (x + .05, .63), (x + .05, .8), (x - .05, .8)], .36)
    if kind in CRESTS:
        if not plain:
            return crest(p, kind, team).done()
        plain_crest(p, kind)
        if kind == 'bat' or team == 'blue':
            return p.done()
    if team == 'red':
        horn = [(.24, 1.0), (.36, .9), (.46, 1.16)] if kind in CRESTS else [(.24, 1.02), (.42, .84), (.56, 1.22)] if kind in FAR_HATS else [(.08, .92), (.32, .86), (.32, 1.22)]
        for s in (-1, 1):
            flat('redDark', [(s * x, z) for x, z in horn][::s], .2)
        return p.done()
    for x, z in ((-.11, .42), (.11, .53)):  # the two wings of the key
        p.plate('sun', [(x - .13, -.46, z), (x, -.48, z - .13), (x + .13, -.46, z), (x, -.44, z + .13)])
    return p.plate('#CFE3FF', [(.14 * math.cos(t), .14 * math.sin(t), tall + .08) for t in (math.tau * i / 6 for i in range(4 if plain else 6))]).done()


def plain_mob(team='blue', kind=None):
    """The same for the lowest quality. So few sides must be shaded round."""
    toy = far_mob(team, kind, plain=True)
    toy.data.auto_smooth_angle = math.pi
    return toy


# ---------------------------------------------------------------- champions: the root rocks, weapons and keys are nodes of their own

def champion(kind='drum', team='blue', at=(0, 0, 0), **k):
    """Large special toys: knight (sword), wizard (shoots), jack (throws bombs), drum, bell."""
    p = Part(f'champion-{kind}', team)
    if kind == 'jack':
        p.box('violet', (.9, .9, .62), .08, at=(0, 0, .31)).box('sun', (.98, .98, .1), .04, at=(0, 0, .62)).box('sun', (.98, .98, .1), .04, at=(0, 0, .06))
        for s in (-1, 1):
            p.slab('sun', star_outline(5, .22, .11), .06, .015, corner=.03, at=(0, s * .46, .33)).box('teamDark', (.05, .7, .36), .02, at=(s * .45, 0, .34))
        root = p.done(at=at, **k)
        Part('crank', team).cyl('brick', .05, .26, at=(0, 0, 0), rot=(0, 90, 0)).cyl('brick', .04, .22, at=(.24, 0, 0)).ball('red', .15, at=(.24, 0, .24)).done(at=(.46, 0, .32), parent=root)
        q = Part('head', team)
        for i in range(4):
            q.torus('tin', .19, .045, at=(0, .02 * i, .06 + i * .1), rot=(6, 0, 0))
        h = face(body(Part('x', team), .9), .9)
        for s in (-1, 1):
            h.cyl('sun' if s < 0 else 'pink', .12, .42, r2=.03, sides=14, at=(s * .14, 0, .88), rot=(0, s * 46, 0)).ball('paper', .12, at=(s * .46, 0, 1.18))
        if team == 'red':
            mark(h, team, 1.02, .1, 14)
        h.bm.transform(Matrix.Translation((0, .08, .36)) @ Matrix.Scale(.85, 4))
        head = q.join(h).done(at=(0, 0, .68), parent=root)
        bomb(parent=head, at=(0, .06, 1.26), size=.62)
        return root
    face(body(p, 1.05))
    arms = {}
    if kind == 'drum':
        p.cyl('paper', .5, .3, bevel=.05, at=(0, 0, .14)).torus('sun', .5, .05, at=(0, 0, .16)).torus('sun', .5, .05, at=(0, 0, .43))
        for i in range(10):
            a = i * math.tau / 10
            p.ball('red', .07, at=(.51 * math.cos(a), .51 * math.sin(a), .25 + .09 * (i % 2)))
        for s, side in ((-1, 'left'), (1, 'right')):
            arms[f'stick-{side}'] = (Part('', team).cyl('brick', .035, .55, bevel=.01, rot=(-32, s * 22, 0)).ball('sun', .2, at=(s * .2, .27, .45)), (s * .44, .12, .5))
        p.cyl('red', .2, .24, r2=.23, at=(0, 0, .96)).torus('sun', .2, .03, at=(0, 0, 1.0))
        mark(p, team, 1.18 if team == 'blue' else .98, .28, 40)
    elif kind == 'knight':
        p.lathe([(.4, .8, 'tin'), (.4, .86, 'tin'), (.36, 1.0, 'tin'), (.2, 1.12, 'tin'), (0, 1.15, 'tin')]).torus('sun', .39, .035, at=(0, 0, .83))
        p.ball('red' if team == 'blue' else 'ink', (.12, .5, .3), at=(0, -.06, 1.24), rot=(-14, 0, 0))
        if team == 'red':
            mark(p, team, .98, .34, 42)
        arms['shield'] = (Part('', team).slab('sun', shield_outline(.66), .1, .03, corner=.05).slab('team', shield_outline(.5), .13, .03, corner=.05).slab('teamLight', star_outline(4, .13, .05), .16, .01, corner=.02), (-.42, .38, .44), (0, 0, 24))
        arms['arm'] = (Part('', team).cyl('brick', .045, .3, at=(0, 0, -.12)).ball('sun', .12, at=(0, 0, -.12)).box('sun', (.3, .1, .08), .025, at=(0, 0, .2))
                       .slab('tin', [(-.075, 0), (.075, 0), (.075, .58), (0, .72), (-.075, .58)], .06, .02, at=(0, 0, .22)), (.54, .22, .42), (-16, 8, 0))
    elif kind == 'wizard':
        p.lathe([(.56, .86, 'violetDark'), (.57, .9, 'violet'), (.33, .94, 'violet'), (.2, 1.3, 'violet'), (.06, 1.66, 'violet'), (0, 1.68, 'violet')], smooth=2).torus('sun', .32, .04, at=(0, 0, .97))
        p.slab('sun', star_outline(5, .13, .06), .05, .01, corner=.02, at=(0, .27, 1.16), rot=(-18, 0, 0))
        p.lathe([(0, 0, 'tin'), (.1, .08, 'tin'), (.23, .26, 'tin'), (.25, .36, 'tin'), (0, .42, 'tin')], at=(0, .36, .08), rot=(-8, 0, 0), scale=(1, .5, 1))
        for s in (-1, 1):
            p.ball('tin', (.26, .12, .11), at=(s * .1, .43, .53), rot=(0, s * 18, 0))
        if team == 'red':
            mark(p, team, 1.06, .36, 36)
        arms['arm'] = (Part('', team).cyl('brick', .04, .95, at=(0, 0, -.4)).torus('sun', .08, .03, at=(0, 0, .5)).ball(material('glass', glow=.7), .28, at=(0, 0, .66)), (.53, .2, .46), (-6, 6, 0))
    elif kind == 'bell':
        p.lathe([(.36, .9, 'sun'), (.3, 1.02, 'sun'), (.24, 1.2, 'sun'), (.1, 1.3, 'sun'), (0, 1.31, 'sun')])
        mark(p, team, 1.29 if team == 'blue' else 1.0, .33, 42, .9)
        for s, side in ((-1, 'left'), (1, 'right')):
            arms[f'bell-{side}'] = (Part('', team).lathe([(.2, -.3, 'sunDark'), (.19, -.24, 'sun'), (.13, -.1, 'sun'), (.05, -.02, 'sun'), (0, -.01, 'sun')]).ball('sunDark', .11, at=(0, 0, -.32)), (s * .46, .12, .74), (0, -s * 30, 0))
    root = p.done(at=at, **k)
    for name, (part, where, *turn) in arms.items():
        part.name = name
        o = part.done(at=where, rot=turn[0] if turn else (0, 0, 0), parent=root)
        if kind == 'wizard':
            group('muzzle', at=(0, 0, .66), parent=o)
    key(Part('key', team), (0, 0, 0), 1.1).done(at=(0, -.38, .5), parent=root)
    return root


def bomb(at=(0, 0, 0), size=1., **k):
    """Thrown by the jack, and by anyone else who can get one."""
    s = size / 2
    p = Part('bomb').ball('ink', size * .8, at=(0, 0, .4 * size)).cyl('tinDark', .24 * s, .2 * s, bevel=.02, at=(0, 0, 1.5 * s)).cyl('sand', .06 * s, .3 * s, bevel=0, sides=8, at=(0, 0, 1.65 * s), rot=(0, 25, 0))
    return p.ball(material('brick', glow=.9), .24 * s, at=(.16 * s, 0, 2.0 * s)).dome('#FFFFFF', (.2 * s, .06 * s, .3 * s), 8, 2, at=(-.3 * s, .62 * s, 1.1 * s), rot=(24, 0, 26)).done(at=at, **k)


# ---------------------------------------------------------------- cannons

def cannon(kind='popper', team='blue', at=(0, 0, 0), pitch=14, **k):
    """Nodes: base, wheels (turn as it drives), barrel (pivot at the axle), key (spins with the fire rate), muzzle (where units leave). kinds: popper, twin, bubble, brass."""
    trim = {'popper': 'sun', 'twin': 'paper', 'bubble': 'pink', 'brass': 'violet'}[kind]
    shell = {'popper': 'team', 'twin': 'team', 'bubble': 'mint', 'brass': 'sun'}[kind]
    root = group('cannon', at=at, **k)
    b = Part('base', team).cyl('teamDark', 1.05, .28, bevel=.08, at=(0, 0, .04)).cyl(trim, .92, .12, bevel=.04, at=(0, 0, .3)).cyl('teamLight', .8, .06, bevel=.02, at=(0, 0, .4))
    for s in (-1, 1):
        b.slab('team', [(-.5, 0), (.5, 0), (.26, .72), (-.26, .72)], .22, .05, corner=.16, at=(s * .68, 0, .42), rot=(0, 0, 90))
    b.done(parent=root)
    w = Part('wheels', team)
    for s in (-1, 1):
        w.cyl(trim, .3, .14, bevel=.04, at=(s * .79, 0, 0), rot=(0, s * 90, 0)).cyl('teamDark', .13, .06, bevel=.02, at=(s * .93, 0, 0), rot=(0, s * 90, 0))
        for tooth in range(8):
            a = math.radians(tooth * 45)
            w.box(trim, (.12, .12, .12), .03, at=(s * .86, .33 * math.cos(a), .33 * math.sin(a)), rot=(tooth * 45, 0, 0))
    w.done(at=(0, 0, .95), parent=root)
    g = Part('barrel', team)
    tubes = {'twin': ((-.3, 0), (.3, 0)), 'brass': ((-.31, -.14), (.31, -.14), (0, .38))}.get(kind, ((0, 0),))
    w = 1 if len(tubes) == 1 else .62 if kind == 'twin' else .58
    for x, z in tubes:
        g.lathe([(0, -.72, shell), (.3 * w, -.68, shell), (.52 * w, -.42, shell), (.56 * w, -.05, 'paper'), (.53 * w, .16, shell), (.45 * w, .62, shell), (.42 * w, 1.0, trim),
                 (.56 * w, 1.1, trim), (.6 * w, 1.26, trim), (.55 * w, 1.38, trim), (.42 * w, 1.4, 'ink'), (.38 * w, 1.2, 'ink'), (0, 1.18, 'ink')], at=(x, 0, z), rot=(-90, 0, 0))
    if kind == 'brass':
        g.cyl(trim, .66, .24, bevel=.07, at=(0, -.14, .03), rot=(-90, 0, 0)).ball(shell, .7, at=(0, -.5, .02))
    if kind == 'bubble':
        g.ball(material('glass', alpha=.45, rough=.1), 1.0, at=(0, 0, .42)).ball('pink', .3, at=(-.14, .1, .5)).ball('sun', .26, at=(.16, -.06, .42))
    barrel = g.done(at=(0, 0, .95), rot=(pitch, 0, 0), parent=root)
    group('muzzle', at=(0, 1.4, 0), parent=barrel)
    q = Part('key', team).cyl('sunDark', .08, .4, at=(0, .2, 0), rot=(90, 0, 0))
    for s in (-1, 1):
        q.torus('sun', .2, .075, at=(s * .25, -.3, 0), rot=(90, 0, 0))
    q.box('sun', (.2, .14, .16), .05, at=(0, -.3, 0)).done(at=(0, -.72, 0), parent=barrel)
    return root


def muzzle_glow(barrels, **k):
    """Light around the ring of a muzzle, in layers; one ring for two barrels. Its origin is the muzzle."""
    p = Part('muzzle-glow')
    shape, z = ((1.22, .78, 1), -.1) if barrels == 2 else ((1, 1, 1), -.15)
    for colour, grow, alpha in (('brick', .17, .3), ('sun', .09, .6), ('#FFFFFF', .02, .95)):
        p.torus(material(colour, name=f'light{alpha}', alpha=alpha, glow=1), .5, .13 + grow, at=(0, z, 0), rot=(90, 0, 0), scale=shape)
    return p.done(**k)
