"""The city: its ground, four buildings in three stages each, the pile of bricks, and the quarters that grow around it.
A building's front looks towards +Y, and it has the clips "idle" and "work". The ground is seen from -Y."""
from base import *
from models import Model

WHITE = ['paper', 'paper', '#F3E6CB']
RED, VIOLET, MINT, BLUE = ['red', '#FF6A62'], ['violet', '#A983FF'], ['mint', '#6FE8CF'], ['blue', '#5A99FF']
FRONT = (-90, 0, 0)


def moved(part, x=0, y=0, z=0, turn=0, scale=1):
    part.bm.transform(Matrix.LocRotScale(Vector((x, y, z)), Euler((0, 0, math.radians(turn))), Vector((scale,) * 3)))
    return part


def house(w, d, rows, roof, walls=WHITE, door=True, ridge=None):
    p = Bricks('house').walls(w, d, rows, walls).gable(w + .4, d + .5, rows * H, roof, ridge=ridge)
    n = max(2, round(w / 1.15))
    for floor in range(max(1, rows // 3)):
        for i in range(n):
            x = (i + .5) * w / n - w / 2
            if door and floor == 0 and i == n // 2:
                p.door(x, d / 2)
            else:
                p.window(x, d / 2, .42 + floor * 1.2, s=.9, glass='glass')
    return p


def turret(p, x, y, rows, walls, roof, r=.62, top='sun'):
    p.ring(r, rows, walls, x=x, y=y, n=6, t=.34)
    z = p.discs((r + .18, r, r * .7, r * .38), roof, rows * H, x, y, h=.32, sides=30)
    return p.ball(top, .22, at=(x, y, z + .05))


def banner(root, x, y, z, colour, s=1.):
    """Node: flag, which turns about its pole."""
    cloth = [(0, 0), (.95 * s, .07 * s), (.74 * s, .32 * s), (.95 * s, .6 * s), (0, .66 * s)]
    Part('flag').cyl('paper', .05, 1.35 * s, bevel=0, sides=20).ball('sun', .18 * s, at=(0, 0, 1.4 * s)).slab(colour, cloth, .07, .015, corner=.04, at=(.03, 0, .62 * s)).done(at=(x, y, z), parent=root)


def wave(t, times=1, by=22):
    return dict(rot=(0, 0, by * math.sin(math.tau * t * times)))


# ---------------------------------------------------------------- town hall

def town_hall(stage):
    """Nodes: hand (of the clock), flag."""
    p = Bricks('hall')
    rows, wing, tower = (3, 5, 6)[stage], (2.2, 2.7, 2.7)[stage], (8, 10, 12)[stage]
    for s in (-1, 1):
        p.join(moved(house(wing, 2.4, rows, 'violet', door=False, ridge='sun' if stage == 2 else None), s * (1 + wing / 2), -.3))
        if stage == 2:
            turret(p, s * 3.9, .8, 8, ['paper', 'paper', 'sun'], VIOLET, r=.68)
            p.window(s * 3.9, 1.46, 1.7, s=.8, glass='sun', frame='paper').flag(s * 3.9, .8, 4.4, 'pink', .7)
        if stage:
            p.box('leafDark', (1.9, .4, .4), .14, at=(s * 2.3, 1.25, .2))
            for i in range(4):
                p.ball(('pink', 'sun')[i % 2], .22, at=(s * 2.3 + i * .44 - .66, 1.34, .42))
    top = tower * H
    p.walls(2.1, 2.3, tower, WHITE, y=.2).box('sun', (2.45, 2.65, .22), .05, at=(0, .2, top + .1)).door(0, 1.35, s=1.35)
    p.box('tin', (1.9, .7, .14), .04, at=(0, 1.7, .07))
    if stage:
        for s in (-1, 1):
            p.cyl('paper', .13, 1.8, bevel=0, sides=30, at=(s * .85, 1.85, .1))
        p.slab('violetDark', [(-1.15, 0), (1.15, 0), (0, .6)], .9, .05, at=(0, 1.65, 1.85)).slab('sun', star_outline(5, .2, .1), .1, 0, at=(0, 2.1, 2.08))
    if stage == 2:
        p.cyl('paper', .95, .2, at=(0, .2, top + .2)).posts('paper', .8, .7, top + .3, 8, y=.2, thick=.09).cyl(material('sun', glow=.8), .55, .7, bevel=0, at=(0, .2, top + .3))
        z = p.discs((1.05, 1.18, 1.14, .96, .66, .3), ['sun', '#FFD64F'], top + 1, y=.2, h=.22, sides=44)
    else:
        z = p.discs((1.2, 1.02, .8, .56, .3), VIOLET, top + .2, y=.2, h=.28 + stage * .05, sides=44)
    clock = top - .85
    p.cyl('sun', .7, .14, bevel=.03, sides=50, at=(0, 1.33, clock), rot=FRONT).cyl('#FFFFFF', .56, .18, bevel=0, sides=50, at=(0, 1.33, clock), rot=FRONT)
    root = p.box('ink', (.32, .06, .1), 0, at=(.13, 1.53, clock)).done()
    Part('hand').box('ink', (.09, .06, .5), 0, at=(0, 0, .2)).ball('red', .16).done(at=(0, 1.57, clock), parent=root)
    banner(root, 0, .2, z - .1, 'blue', .8)
    return root


HALL = {'idle': (240, True, lambda t: {'hand': dict(rot=(0, -360 * t, 0)), 'flag': wave(t, 3)}),
        'work': (40, True, lambda t: {'hand': dict(rot=(0, -360 * t, 0)), 'flag': wave(t, 1, 34)})}


# ---------------------------------------------------------------- barracks

def barracks(stage):
    """Nodes: key (it winds the recruits up), flag."""
    p, rows = Bricks('barracks'), (4, 6, 6)[stage]
    w = (3.0, 3.1, 3.0)[stage]
    p.join(moved(house(w, 2.3, rows, 'red', ['paper', 'paper', 'tin'] if stage else WHITE, ridge='sun' if stage == 2 else None), 0, -.3))
    if stage == 1:
        turret(p, 1.75, .7, 8, ['paper', 'paper', 'red'], RED)
    if stage == 2:
        for s in (-1, 1):
            turret(p, s * 1.8, .75, 9, ['paper', 'paper', 'red'], RED, r=.66).window(s * 1.8, 1.38, 2.2, s=.8, glass='sun')
        p.walls(1.4, 1.2, 10, ['tin', 'paper'], y=-1.0, length=.7)
        p.pyramid(1.9, 10 * H, ['sun', '#FFD64F'], y=-1.0, h=.28, inset=.4)
    for x in (-1.0, 1.0)[:1 + (stage > 0)]:  # drums
        p.cyl('blue', .3, .4, bevel=0, sides=36, at=(x, 1.55, 0)).cyl('paper', .33, .08, bevel=.02, sides=36, at=(x, 1.55, .38)).cyl('sun', .33, .08, bevel=0, sides=36, at=(x, 1.55, 0))
    root = p.done()
    key = Part('key').cyl('sunDark', .11, .7, bevel=0, sides=24)
    for s in (-1, 1):
        key.torus('sun', .3, .12, at=(s * .36, 0, .85), rot=(90, 0, 0))
    key.done(at=(0, -.3 + (stage == 2) * .35, rows * H + 1.55), parent=root)
    banner(root, *((-1.95, .9, 0), (1.75, .7, 4.4), (0, -1.0, 5.0))[stage], 'blue', (1.5, .8, .8)[stage])
    return root


def stamp(t, times=2, by=.03):
    k = by * math.sin(math.tau * t * times)
    return dict(scale=(1 - k * .5, 1 - k * .5, 1 + k))


BARRACKS = {'idle': (150, True, lambda t: {'key': wave(t, 1, 16), 'flag': wave(t, 2)}),
            'work': (40, True, lambda t: {'': stamp(t), 'key': dict(rot=(0, 0, 360 * t)), 'flag': wave(t, 1, 34)})}


# ---------------------------------------------------------------- defense

def defense(stage):
    """Nodes: gun, flag."""
    p, r, rows = Bricks('defense'), (1.5, 1.55, 1.5)[stage], (4, 6, 8)[stage]
    stone = [STONE, ['tin', 'paper', 'tin', 'blue', 'paper', 'tin'], ['paper', 'paper', 'blue', 'paper']][stage]
    top = rows * H
    p.ring(r, rows, stone).cyl('blueDark', r + .25, .24, bevel=.06, sides=60, at=(0, 0, top)).door(0, r - .02, s=1.05)
    for a in range(8):
        t = math.tau * (a + .5) / 8
        p.box('sun' if stage == 2 else 'blue', (.62, .36, .42), .08, at=((r + .04) * math.cos(t), (r + .04) * math.sin(t), top + .42), rot=(0, 0, math.degrees(t) + 90))
    if stage:
        p.slab('sun', shield_outline(.95), .14, .03, corner=.05, at=(0, r, top - .62)).slab('blue', shield_outline(.72), .22, .03, corner=.05, at=(0, r, top - .62))
        for s in (-1, 1):
            turret(p, s * 1.65, 1.0, 2 + stage * 2, STONE if stage == 1 else stone, BLUE, r=.55)
            if stage == 2:
                turret(p, s * 1.65, -1.1, 9, stone, BLUE, r=.55)
    root = p.done()
    gun = Part('gun').cyl('sun', .8, .16, bevel=.04, sides=44).cyl('blue', .62, .4, bevel=.08, sides=44, at=(0, 0, .1))
    for x in ((0,), (0,), (-.42, .42))[stage]:
        k, long = (.42, .5, .4)[stage], (1.3, 1.6, 1.7)[stage]
        along = lambda d: (x, -.35 + d * math.cos(.26), .85 + d * math.sin(.26))
        tilt = (-75, 0, 0)
        gun.ball('blue', k * 2, at=along(0)).cyl('blue', k, long, r2=k * .9, bevel=0, sides=40, at=along(0), rot=tilt).cyl('paper', k * 1.03, .18, bevel=0, sides=40, at=along(.4), rot=tilt)
        gun.cyl('sun', k * 1.12, .22, bevel=.05, sides=40, at=along(long - .15), rot=tilt).cyl('ink', k * .78, .1, bevel=0, sides=40, at=along(long), rot=tilt)
    gun.done(at=(0, 0, top + .24), parent=root)
    banner(root, *((-1.9, .9, 0), (-1.65, 1.0, 2.8), (1.65, -1.1, 4.8))[stage], 'sun', (1.4, .7, .8)[stage])
    return root


def drill(t):
    kick = max(0, 1 - (t * 3 % 1) * 4)
    return {'gun': dict(rot=(10 * kick, 0, 50 * math.sin(math.tau * t)), scale=(1 + .14 * kick, 1 - .16 * kick, 1 + .14 * kick)), 'flag': wave(t, 2, 34)}


DEFENSE = {'idle': (240, True, lambda t: {'gun': dict(rot=(0, 0, 25 + 30 * math.sin(math.tau * t))), 'flag': wave(t, 3)}), 'work': (90, True, drill)}


# ---------------------------------------------------------------- expedition

def expedition(stage):
    """Nodes: balloon, vane."""
    p = Bricks('expedition').join(moved(house((2.3, 2.5, 2.5)[stage], 2.0, (3, 4, 6)[stage], 'mint', ridge='sun' if stage == 2 else None), .75, .1))
    vane = (.75, .1, 2.7)
    if stage:
        rows = (0, 8, 11)[stage]
        p.ring(.66, rows, ['paper', 'paper', 'mint'], x=1.5, y=-1.2, n=6, t=.34).cyl('sun', .85, .14, bevel=.04, sides=40, at=(1.5, -1.2, rows * H))
        p.cyl(material('sun', glow=.9), .42, .5, bevel=0, sides=30, at=(1.5, -1.2, rows * H + .1))
        vane = (1.5, -1.2, p.discs((.75, .56, .3), MINT, rows * H + .6, 1.5, -1.2, h=.22, sides=36))
        p.box('sandDark', (.6, .5, .42), .06, at=(-.3, 1.55, .21)).box('sun', (.64, .12, .46), .02, at=(-.3, 1.55, .22))
    deck = (.12, .5, .9)[stage]
    p.cyl('sandDark', .85, deck, bevel=.04, sides=40, at=(-1.5, .2, 0)).cyl('sun', .62, .05, bevel=0, sides=40, at=(-1.5, .2, deck))
    root = p.done()
    b, s = Part('balloon').box('brickDark', (.66, .66, .46), .08, at=(0, 0, .23)), (.92, 1.08, 1.22)[stage]
    a, c, d = (('red', 'paper', 'sun'), ('pink', 'paper', 'violet'), ('sun', 'paper', 'blue'))[stage]
    b.lathe([(r * s, .95 + (z - 1) * s, k) for r, z, k in ((.25, 1.0, a), (.7, 1.5, c), (1.0, 2.0, d), (1.0, 2.5, c), (.7, 2.95, a), (0, 3.2, a))], sides=56, smooth=6)
    for x in (-1, 1):
        for y in (-1, 1):
            b.cyl('paper', .03, .8, bevel=0, sides=12, at=(x * .26, y * .26, .4))
        if stage:
            b.ball('sand', (.24, .24, .34), at=(x * .42, .1, .2))
    if stage == 2:
        b.slab('sun', star_outline(5, .36, .17), .14, .03, corner=.03, at=(0, 0, 3.9))
    b.done(at=(-1.5, .2, deck + .04), parent=root)
    Part('vane').cyl('sunDark', .04, .6, bevel=0, sides=16).slab('red', [(-.45, .4), (-.3, .52), (.15, .52), (.15, .36), (.5, .58), (.15, .8), (.15, .64), (-.3, .64), (-.45, .76)], .07, 0).done(at=vane, parent=root)
    return root


def voyage(t):
    w = math.tau * t
    return {'balloon': dict(at=(.3 * math.sin(w), .3 * math.cos(w), 1.25 + .3 * math.sin(2 * w)), rot=(5 * math.cos(w), 5 * math.sin(w), 360 * t)), 'vane': dict(rot=(0, 0, 1080 * t))}


EXPEDITION = {'idle': (120, True, lambda t: {'balloon': dict(at=(0, 0, .07 + .07 * math.sin(math.tau * t)), rot=(0, 3 * math.cos(math.tau * t), 0)), 'vane': wave(t, 1, 40)}), 'work': (180, True, voyage)}


# ---------------------------------------------------------------- building site and pile

def site():
    """Stands at a building while it is built or upgraded. Node: jib."""
    p = Part('site')
    for i in range(9):
        for x in (-1, 1):
            for y in (-1, 1):
                p.box('sun', (.1, .1, .5), 0, at=(x * .22, y * .22, .25 + i * .5))
        p.box('sunDark', (.54, .54, .08), 0, at=(0, 0, .48 + i * .5))
    root = p.box('ink', (.9, .9, .24), .05, at=(0, 0, .12)).done()
    j = Part('jib').box('sun', (3.6, .26, .26), .04, at=(1.0, 0, .5)).box('blue', (.62, .62, .55), .08, at=(0, 0, .25)).box('tinDark', (.5, .45, .5), .06, at=(-.8, 0, .35))
    j.cyl('ink', .025, 1.0, bevel=0, sides=12, at=(2.5, 0, -.6)).box('brick', (.8, .42, .34), .05, at=(2.5, 0, -.75)).done(at=(0, 0, 4.5), parent=root)
    return root


def pile():
    p, rnd = Bricks('pile'), random.Random(2)
    for z, (nx, ny) in enumerate(((4, 4), (4, 3), (3, 3), (2, 2), (1, 1))):
        for i in range(nx):
            for j in range(ny):
                x, y, c = (i - (nx - 1) / 2) * .82, (j - (ny - 1) / 2) * .6, rnd.choice(('brick', 'brick', '#FF9A55', 'brickDark'))
                p.box(c, (.79, .57, H - .01), .05, at=(x, y, H * (z + .5))).studs(c, 2, 1, H * (z + 1) - .0001, x, y, gap=.4)
    return p.done()


# ---------------------------------------------------------------- the ground

def flat(p, colour, x0, y0, x1, y1, depth, z, corner, bevel=.08):
    return p.slab(colour, round_outline([(x0, y0), (x1, y0), (x1, y1), (x0, y1)], corner, 8), depth, bevel, at=(0, 0, z - depth / 2), rot=FRONT)


def land(p, x0, y0, x1, y1, corner=2.6, top='leaf'):
    """A studded plate behind a quay wall, in the sea 1.3 m below."""
    for colour, g, z in (('#9DBBFF', 1.9, -1.28), ('foam', 1.25, -1.25)):
        flat(p, material(colour, name=f'shore.{colour}', glow=.3), x0 - g, y0 - g, x1 + g, y1 + g, .02, z, corner + g, 0)
    for colour, g, depth, z in (('sandDark', .8, .6, -.75), ('sand', .68, .45, -.32), (top, 0, .4, 0)):
        flat(p, colour, x0 - g, y0 - g, x1 + g, y1 + g, depth, z, corner + g)
    return p


def leafy(p, x, y, s, colour):
    p.cyl('brickDark', .12 * s, .6 * s, bevel=0, sides=14, at=(x, y, 0))
    for i, r in enumerate((.62, .5, .34)):
        p.cyl(colour, r * s, .34 * s, r2=r * s * .9, bevel=.1 * s, at=(x, y, (.5 + i * .33) * s))
    p.cyl(colour, .1 * s, .1 * s, bevel=0, sides=18, at=(x, y, 1.48 * s))


def lantern(p, x, y):
    p.cyl('ink', .14, .14, bevel=0, sides=16, at=(x, y, 0)).cyl('ink', .05, 1.2, bevel=0, sides=12, at=(x, y, 0)).ball(material('sun', glow=.9), .34, at=(x, y, 1.3)).cyl('ink', .19, .12, r2=.04, bevel=0, sides=16, at=(x, y, 1.44))


def streets(p, south, north, west, cross):
    for i in range(round(north - south)):
        p.box(('sand', 'paperShade')[i % 2], (1.6, .96, .2), .05, at=(0, south + i + .5, .02))
    for i in range(-west, west + 1):
        p.box(('sand', 'paperShade')[i % 2], (.96, 1.4, .18), .05, at=(i, cross, .02))


SQUARE = -3.2


def city_ground():
    p = land(Part('ground'), -7.5, -9.4, 7.5, 8.2)
    streets(p, -9.4, 4.6, 7, SQUARE)
    p.cyl('paperShade', 1.9, .17, sides=64, at=(0, SQUARE, 0)).cyl('paper', 1.0, .5, bevel=.1, sides=48, at=(0, SQUARE, 0)).cyl(material('glass', glow=.25), .82, .53, bevel=0, sides=48, at=(0, SQUARE, 0))
    p.cyl('paper', .14, 1.1, at=(0, SQUARE, 0)).cyl('paper', .2, .16, r2=.48, at=(0, SQUARE, .9)).ball(material('glass', glow=.25), (.7, .7, .5), at=(0, SQUARE, 1.15))
    p.box('sandDark', (3.8, 2.9, .22), .05, at=(-4.0, -6.7, .09))
    p.studded('leaf', [(x * .54, y * .54) for x in range(-13, 14) for y in range(-17, 15)
                         if math.hypot(max(0, abs(x * .54) - 5.2), max(0, abs(y * .54 + .6) - 6.5)) < 2 and (abs(x) > 1 or y > 9) and abs(y * .54 - SQUARE) > .85 and math.hypot(x * .54, y * .54 - SQUARE) > 2.05])
    for x, y, s, c in ((-5.9, 7.0, 1.4, 'leafDark'), (6.0, 6.9, 1.4, 'pink'), (6.6, 4.6, 1.2, 'leafDark'), (-6.8, -4.9, .95, 'pink'), (-1.55, -8.6, .8, 'leafDark'), (1.5, -8.7, .7, 'mint'), (-6.9, 2.9, 1.0, 'mint')):
        leafy(p, x, y, s, c)
    for s in (-1, 1):
        lantern(p, s * 1.15, 2.6), lantern(p, s * 1.15, -5.9)
    for i in range(6):
        p.box(('sandShade', '#E3B877')[i % 2], (1.7, .46, .18), .04, at=(0, -10.1 - i * .5, -.3))
    return p.done()


def cottage(p, x, y, rows, wall, roof, w=1.9):
    """Far away: whole storeys in place of bricks."""
    h = rows * .8
    for i in range(rows):
        p.box(wall, (w, 1.8, .79), .05, at=(x, y, .4 + i * .8))
        for s in (-1, 1):
            p.box(material('sun' if (i + rows + (s > 0)) % 3 == 0 else 'glass', glow=.4), (.36, .1, .42), 0, at=(x + s * w / 4, y - .9, .45 + i * .8))
    for i in range(4):
        p.box(roof, (w + .2, 2.1 - i * .5, .26), .05, at=(x, y, h + .13 + i * .26))


def bridge(p, x, y0, y1):
    n = round((y1 - y0) / .5)
    for i in range(n):
        y, z = y0 + (i + .5) * (y1 - y0) / n, .35 * math.sin(math.pi * (i + .5) / n)
        p.box(('paper', 'paperShade')[i % 2], (1.3, .5, .3), .04, at=(x, y, z - .1))
        for s in (-1, 1):
            p.box('red', (.14, .5, .4), .03, at=(x + s * .68, y, z + .15))


def quarter(stage):
    """Comes with the town hall's second and third stage, beyond the water behind it."""
    p = Part('quarter')
    walls, roofs = ('paper', '#FFD9A0', '#FFC4DC', '#BFE6FF', '#D9C8FF'), ('red', 'blue', 'brick', 'mint', 'violet', 'pink')
    if stage == 2:
        for s in (-1, 1):
            land(p, s * 7.2 - 3.6, 12.0, s * 7.2 + 3.6, 15.6, 1.2), bridge(p, s * 4.9, 8.0, 12.3)
            for i in range(3):
                cottage(p, s * (5.0 + i * 2.15), 14.3, 2 + (i + (s > 0)) % 2, walls[(i + 2 * (s > 0)) % 5], roofs[(i + 3 * (s > 0)) % 6])
            leafy(p, s * 7.0, 12.6, .8, 'pink'), leafy(p, s * 9.2, 12.6, .9, 'leafDark')
        for s in (-1, 1):
            for y in (-.9, .8):
                p.box('leafDark', (.34, 1.2, .34), .12, at=(s * 1.15, y + .3, .17)).ball('pink', .22, at=(s * 1.15, y, .38)).ball('sun', .22, at=(s * 1.15, y + .55, .38))
    else:
        land(p, -13, 19.5, 13, 25, 2)
        for i in range(11):
            cottage(p, (i - 5) * 2.2, 23.4, 4 + (i * 7) % 3, walls[i * 2 % 5], roofs[(i * 5 + 1) % 6], 2.05)
            if i % 2:
                cottage(p, (i - 5) * 2.2, 21.0, 2, walls[(i + 1) % 5], roofs[i % 6])
            else:
                leafy(p, (i - 5) * 2.2, 20.6, 1.1, ('pink', 'leafDark', 'sun')[i // 2 % 3])
        for s in (-1, 1):
            bridge(p, s * 10.2, 15.4, 19.8)
        for y in (1.8, -7.4):  # bunting over the main street
            for s in (-1, 1):
                p.cyl('paper', .05, 2.2, bevel=0, sides=12, at=(s * 1.1, y, 0)).ball('sun', .18, at=(s * 1.1, y, 2.25))
            for i in range(6):
                x = (i - 2.5) * .35
                p.slab(roofs[i], [(-.16, 0), (0, -.36), (.16, 0)], .04, 0, at=(x, y, 1.9 + x * x * .22))
    return p.done()


def rival_ground():
    """The same city, close together on the round pad at the end of a level."""
    p = Part('ground').cyl('sand', 6.75, .3, bevel=.1, sides=80, at=(0, 0, -.5)).cyl('leaf', 6.4, .42, bevel=.1, sides=80, at=(0, 0, -.42))
    streets(p, -6, 2, 5, -1.3)
    p.box('sandDark', (2.9, 2.2, .22), .05, at=(-2.7, -3.7, .09))
    p.studded('leaf', [(x * .54, y * .54) for x in range(-12, 13) for y in range(-12, 13) if math.hypot(x, y) * .54 < 6.05 and abs(x) > 1 and abs(y * .54 + 1.3) > .85])
    return p.done()


def pedestal():
    """Carries the number of the last island."""
    p = Bricks('pedestal').box('tin', (2.5, 1.1, .3), .06, at=(0, 0, .15)).box('paper', (2.2, .8, .4), .06, at=(0, 0, .5))
    return p.slab('sun', star_outline(5, .18, .09), .9, 0, at=(0, 0, .5)).done()


BUILDERS = {'townhall': (town_hall, HALL), 'barracks': (barracks, BARRACKS), 'defense': (defense, DEFENSE), 'expedition': (expedition, EXPEDITION)}
MODELS = {
    'city-ground': Model(city_ground, .55, reach=0),
    'city-rival-ground': Model(rival_ground, .55, reach=0, far=True),
    'city-quarter-2': Model(lambda: quarter(2), .4, reach=0),
    'city-quarter-3': Model(lambda: quarter(3), .4, reach=0),
    'city-site': Model(site, .4, reach=0, clips={'work': (150, True, lambda t: {'jib': wave(t, 1, 38)})}),
    'city-pile': Model(pile, .34, reach=.4, course=H, far=True),
    'city-pedestal': Model(pedestal, .4, reach=.3),
}
PICTURES = {}


def experience(p):
    p.slab('violet', [(.56 * math.sin(math.tau * i / 6), .56 * math.cos(math.tau * i / 6)) for i in range(6)], .24, .06, corner=.1)
    for y in (-.13, .13):
        p.text('#FFFFFF', 'XP', .5, .04, at=(0, y, 0), rot=(90, 0, 0 if y < 0 else 180))


def hammer(p):
    p.cyl('sand', .085, 1.0, sides=20, at=(-.28, 0, -.45), rot=(0, 32, 0)).box('red', (.66, .36, .36), .07, at=(.2, 0, .32), rot=(0, 32, 0))
    for s in (-1, 1):
        p.box('paper', (.12, .42, .42), .05, at=(.2 + s * .29, 0, .32 - s * .18), rot=(0, 32, 0))
    moved(p, x=-.08, z=-.06, scale=.82)


ICONS = {'city-xp': experience, 'city-hammer': hammer}


def portrait(make, stage):
    import kit
    kit.DETAIL = .8
    studio(600 if make is town_hall else 440, 420, 16, True, sun=(48, 8, 200), strength=2.2, ambient=.66)
    make(stage)
    size = ((7.4, 8.5, 9.5) if make is town_hall else (5.5, 6.6, 7.3))[stage]
    camera((5, 20, 8 + size * .36), (0, 0, size * .36), ortho=size)


for name, (make, clips) in BUILDERS.items():
    for stage in range(3):
        MODELS[f'city-{name}-{stage + 1}'] = Model(lambda make=make, stage=stage: make(stage), .34, reach=.5, course=H, clips=clips, far=True)
        PICTURES[f'city/{name}-{stage + 1}'] = lambda make=make, stage=stage: portrait(make, stage)
