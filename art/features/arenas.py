"""The settings of the fights: a road for each, what stands beside it, and the bosses. Floors stay pale, so that both crowds stand out."""
from arena import *
from models import Model, swim

LENGTH, HALF = 6, ROAD / 2


# ---------------------------------------------------------------- floors: tiles as (outline, shade), cut to one piece of road

def rectangle(x0, y0, x1, y1):
    return [(x0, y0), (x1, y0), (x1, y1), (x0, y1)]


def cut(outline):
    for axis, sign, limit in ((0, 1, HALF + .05), (0, -1, HALF + .05), (1, 1, LENGTH), (1, -1, 0)):
        kept = []
        for a, b in zip(outline, outline[1:] + outline[:1]):
            da, db = limit - sign * a[axis], limit - sign * b[axis]
            if da >= 0:
                kept.append(a)
            if da * db < 0:
                kept.append(tuple(u + (v - u) * da / (da - db) for u, v in zip(a, b)))
        outline = kept
    return outline


def shrunk(outline, gap):
    middle = sum((Vector(p) for p in outline), Vector((0, 0))) / len(outline)
    return [tuple(Vector(p) - (Vector(p) - middle).normalized() * gap) for p in outline]


def diamonds():
    for row in range(5):
        for i in range(5):
            x, y = i * 3 - 6 + 1.5 * (row % 2), row * 1.5
            yield [(x, y - 1.5), (x + 1.5, y), (x, y + 1.5), (x - 1.5, y)], (1, .8)[row % 2]


def flagstones():
    rnd = random.Random(3)
    for row in range(5):
        x = -HALF - rnd.uniform(0, 1.2)
        while x < HALF:
            w = rnd.uniform(1.3, 2.4)
            yield round_outline(rectangle(x + .05, row * 1.2 + .05, x + w - .05, row * 1.2 + 1.15), .22, 1), rnd.choice((1, .95, .9, .85))
            x += w


def chevrons():
    for row in range(-2, 4):
        for s in (-1, 1):
            y = row * 1.5
            yield [(0, y + 3), (s * 6.1, y), (s * 6.1, y + 1.44), (0, y + 4.44)][::s], (1, .86)[row % 2]


def hexagons():
    for column in range(-4, 5):
        for row in range(4):
            x, y = column * 1.73, row * 2 + column % 2
            yield [(x + 1.1 * math.cos(t), y + 1.1 * math.sin(t)) for t in (math.tau * i / 6 for i in range(6))], (1, .93, .86)[(row + 2 * (column % 2) + column // 2) % 3]


def panels():
    for i in range(4):
        for row in range(2):
            x, y = i * 3 - 6, row * 3
            yield round_outline(rectangle(x + .07, y + .07, x + 2.93, y + 2.93), .5, 1), (1, .9)[(i + row) % 2]


def lanes():
    for i in range(8):
        yield rectangle(i * 1.5 - 5.95, 0, i * 1.5 - 4.55, LENGTH), (1, .88)[i % 2]


def deck():
    for i in range(12):
        joint = (1, 4, 2.5, 5.5)[i % 4]
        for y0, y1 in ((0, joint - .05), (joint + .05, LENGTH)):
            yield rectangle(i - 5.95, y0, i - 5.05, y1), (1, .9, .95)[i % 3]


def parquet():
    for i in range(4):
        for row in range(2):
            x, y = i * 3 - 6, row * 3
            for k in range(3):
                along = rectangle(x + k, y, x + k + 1, y + 3) if (i + row) % 2 else rectangle(x, y + k, x + 3, y + k + 1)
                yield shrunk(along, .06), (1, .92, .96)[k] * (1, .93)[(i + row) % 2]


def scales():
    for row in range(5):
        for i in range(7):
            x, y = i * 2 - 6 + row % 2, row * 1.5
            yield [(x + .88 * math.cos(t), y + .84 * math.sin(t)) for t in (math.tau * k / 12 for k in range(12))], 1


def carpet():
    for row in range(2):
        for x0, x1 in ((-6, -2), (2, 6)):
            yield shrunk(rectangle(x0, row * 3, x1, row * 3 + 3), .08), .84
    for row in range(4):
        y = row * 1.5
        yield [(-1.95, y + 1.5), (0, y + .1), (1.95, y + 1.5)], 1
        for s in (-1, 1):
            yield [(s * 1.95, y), (s * 1.95, y + 1.42), (0, y)][::s], .9


# ---------------------------------------------------------------- kerbs: each fills one side

def bunting(p, x):
    p.box(kerb(), (.8, LENGTH, .7), .15, at=(x, 3, .05))
    for i in range(4):
        p.cyl((trim(), 'pink')[i % 2], .17, .5, bevel=0, sides=14, at=(x, 0, .4 + i * .5))
    p.ball('sun', .55, at=(x, 0, 2.55))
    for i in range(6):
        p.cyl(('sun', 'mint', 'paper')[i % 3], .3, .6, r2=.02, bevel=0, sides=exactly(4), at=(x, .6 + i * .96, 2.4 - .8 * math.sin(math.pi * (i + .6) / 6.2)), rot=(180, 0, 0))


def battlements(p, x):
    p.box(kerb(), (.8, LENGTH, .8), .06, at=(x, 3, .05))
    for i in range(3):
        p.box(trim(), (.9, 1.1, .7), .12, at=(x, 1 + i * 2, .75))


def steps(p, x):
    for y in (1.5, 4.5):
        for i in range(3):
            p.box((kerb(), trim())[i % 2], (.9 - i * .14, 3 - i * .95, .4), .06, at=(x, y, .05 + i * .38))


def snowbank(p, x):
    rnd = random.Random(5)
    p.box(kerb(), (.8, LENGTH, .6), .1, at=(x, 3, 0))
    for i in range(4):
        p.ball(trim(), (1.05, rnd.uniform(1.7, 2.1), rnd.uniform(.8, 1.2)), at=(x, .75 + i * 1.5, .3))
    p.cyl(material('glass', glow=.3), .3, 1.7, r2=.03, bevel=0, sides=exactly(5), at=(x * 1.04, 3, .3))


def lights(p, x):
    p.box(kerb(), (.8, LENGTH, .7), .1, at=(x, 3, .05))
    for i in range(2):
        p.box(material('glass', glow=.95), (.34, 2.1, .12), .04, at=(x, 1.5 + i * 3, .42))
    p.cyl('tin', .3, .9, r2=.14, bevel=0, sides=12, at=(x, 0, .3)).ball(material('sun', glow=.95), .5, at=(x, 0, 1.3))


def spikes(p, x):
    p.box(kerb(), (.85, LENGTH, .9), .1, at=(x, 3, .05))
    for i in range(4):
        p.cyl(trim(), .32, .95, r2=.02, bevel=0, sides=12, at=(x, .75 + i * 1.5, .48))


def boards(p, x):
    for i in range(4):
        p.box((kerb(), trim())[i % 2], (.7, 1.5, 1.0), .08, at=(x, .75 + i * 1.5, .15))


def lanterns(p, x):
    p.box(kerb(), (.8, LENGTH, .6), .12, at=(x, 3, .0)).box(trim(), (.2, LENGTH, .16), 0, at=(x, 3, 1.0))
    for i in range(4):
        p.cyl(trim(), .1, .7, bevel=0, sides=8, at=(x, i * 1.5, .3))
    p.cyl('ink', .08, 1.0, bevel=0, sides=8, at=(x, 3, 1.0)).ball(material('sun', glow=.95), (.75, .75, .65), at=(x, 3, 2.2)).cyl('ink', .24, .14, r2=.08, bevel=0, sides=10, at=(x, 3, 2.48))


def pearls(p, x):
    p.box(kerb(), (.8, LENGTH, .6), .15, at=(x, 3, 0))
    for i in range(4):
        p.ball((trim(), kerb())[i % 2], (.95, .7)[i % 2], at=(x, .75 + i * 1.5, .55))


def gunwale(p, x):
    """A ship's side: a gun looks out to sea, a powder keg beside it."""
    out = math.copysign(1, x)
    p.box(kerb(), (.7, LENGTH, 1.5), .06, at=(x, 3, .2)).box(trim(), (.2, LENGTH, .14), 0, at=(x - out * .3, 3, 1))
    p.cyl('ink', .46, 1.7, r2=.32, bevel=0, sides=14, at=(x - out * .1, 1.5, 1.35), rot=(0, out * 78, 0)).ball('ink', .92, at=(x - out * .1, 1.5, 1.35))
    p.cyl(kerb(), .42, .9, r2=.36, bevel=0, sides=12, at=(x, 4.5, 1)).cyl('ink', .43, .12, bevel=0, sides=12, at=(x, 4.5, 1.4))


def themed_road(floor, side, joints=.62):
    """As the pier: the floor, and the kerbs as a node of their own. joints is the shade of what shows between the tiles."""
    p = Part('road').plate(ground('sand', joints * .7), [(x, y, -.03) for x, y in rectangle(-HALF - .1, 0, HALF + .1, LENGTH)])
    for outline, shade in floor():
        outline = cut(outline)
        if len(outline) > 2 and abs(sum(a[0] * b[1] - a[1] * b[0] for a, b in zip(outline, outline[1:] + outline[:1]))) > .01:
            p.plate(ground('sand', round(shade ** 2.2, 2)), [(x, y, 0) for x, y in outline])
    root = p.done()
    p = Part('kerb').box(kerb(), (ROAD + 1.4, LENGTH, .9), 0, at=(0, LENGTH / 2, -.6))
    for s in (-1, 1):
        side(p, s * (HALF + .42))
    p.done(parent=root)


ROADS = {'fair': (diamonds, bunting), 'kingdom': (flagstones, battlements), 'dunes': (chevrons, steps), 'frost': (hexagons, snowbank), 'stars': (panels, lights, .45),
         'lair': (carpet, spikes), 'stadium': (lanes, boards, .55), 'evening': (parquet, lanterns), 'clouds': (scales, pearls, .8),
         'pirate': (deck, gunwale, .45)}


# ---------------------------------------------------------------- beside the road

def balloons():
    p = Part('balloons').cyl('foam', .6, .03, bevel=0).cyl('paper', .3, .3)
    for (x, y, z), colour in zip(((0, 0, 4.4), (.8, .2, 3.7), (-.75, -.1, 3.6), (.05, -.6, 3.2)), ('pink', 'sun', 'mint', 'violet')):
        p.ball(colour, (1.15, 1.15, 1.35), at=(x, y, z)).cyl('paper', .025, z, bevel=0, sides=6, rot=(-math.degrees(y / z), math.degrees(x / z), 0))
    p.done()


def cactus():
    p = Part('cactus').ball('leafDark', (.8, .8, 3.0), at=(0, 0, 1.1)).ball('pink', .34, at=(0, 0, 2.62))
    for s, z in ((-1, 1.0), (1, 1.4)):
        p.ball('leafDark', (1.1, .42, .42), at=(s * .45, 0, z)).ball('leaf', (.48, .48, 1.1), at=(s * .85, 0, z + .4))
    p.done()


def obelisk():
    p = Part('obelisk').box('sandShade', (1.5, 1.5, .5), .08, at=(0, 0, .25)).cyl('paper', .7, 3.2, r2=.46, bevel=0, sides=exactly(4), at=(0, 0, .5), rot=(0, 0, 45))
    p.box('mint', (.9, .9, .3), 0, at=(0, 0, 1.9)).cyl('sun', .48, .7, r2=.02, bevel=0, sides=exactly(4), at=(0, 0, 3.7), rot=(0, 0, 45)).done()


def crag(colours, seed, foot=None):
    """A few leaning points: ice, or dark rock."""
    rnd, p = random.Random(seed), Part('crag')
    if foot:
        p.cyl(foot, 1.9, .2, r2=1.75, bevel=0, sides=exactly(7))
    for i in range(4):
        d = .8 * (i > 0)
        p.cyl(colours[i % 2], (1.0, .65)[i > 0], 3.6 if i == 0 else rnd.uniform(1.4, 2.4), r2=.14, bevel=0, sides=exactly(5),
              at=(d * math.cos(i * 2.1), d * math.sin(i * 2.1), 0), rot=(rnd.uniform(-9, 9), rnd.uniform(-9, 9), i * 40))
    p.done()


def floe():
    Part('floe').cyl('#BFE6FF', 1.75, .16, bevel=0, sides=exactly(7), scale=(1, .85, 1)).cyl('#FFFFFF', 1.68, .3, r2=1.55, bevel=0, sides=exactly(7), at=(0, 0, .14), scale=(1, .85, 1)).done()


def planet(colour, band, ringed):
    p = Part('planet').ball(material(colour, glow=.3), 2.4, at=(0, 0, 1.6))
    if ringed:
        p.torus(material(band, glow=.4), 1.8, .24, at=(0, 0, 1.6), rot=(16, 18, 0), scale=(1, 1, .25))
    else:
        for x, y, z, size in ((.3, -.6, .85, .8), (-.65, -.55, .55, .55), (.75, -.7, .1, .5), (-.3, .3, .98, .6)):
            p.ball(band, size, at=(x * .9, y * .9, 1.6 + z * .9))
    p.done()


def brazier():
    p = Part('brazier').cyl('ink', .6, 3.6, r2=.36, bevel=0, sides=exactly(6)).cyl('tinDark', .4, .6, r2=.9, bevel=.05, at=(0, 0, 3.6)).done()
    f = Part('flame')
    for colour, r, h, y in (('brick', .68, 1.9, 0), ('sun', .46, 1.3, -.3)):
        glow = material(colour, glow=.95)
        f.lathe([(0, 0, glow), (r, h * .2, glow), (r * .7, h * .55, glow), (0, h, glow)], sides=16, at=(0, y, 0))
    f.done(at=(0, 0, 4.1), parent=p)


def stand():
    """Three rows of toys that watch; they look along +X, and hop: node fans."""
    rnd, p, fans = random.Random(2), Part('stand'), Part('fans')
    for row in range(3):
        h = 1.3 + row * .75
        p.box(('paper', 'tin')[row % 2], (1.05, 5.2, h), .06, at=(1 - row * 1.05, 0, h / 2))
        for i in range(5):
            at, colour = Vector((1 - row * 1.05, i - 2 + rnd.uniform(-.12, .12), h)), rnd.choice(('sun', 'mint', 'pink', 'violet', 'brick'))
            fans.lathe([(.3, 0, colour), (.38, .25, colour), (.28, .8, colour), (0, .98, colour)], sides=exactly(7), smooth=1, at=at)
            fans.dome('paper', (.44, .2, .38), 6, 1, at=at + Vector((.24, 0, .62)), rot=(0, 0, -90))
    fans.done(parent=p.done())


def hoard():
    """Coins on a cloud."""
    rnd, p = random.Random(4), Part('hoard')
    for i in range(4):
        p.ball(material('#FFFFFF', name='cloud', rough=.9, glow=.25), (2.2, 2.0, 1.2), at=(math.cos(i * 1.57) * .9, math.sin(i * 1.57) * .8, .3))
    for x, y, n in ((0, .2, 6), (.85, -.3, 4), (-.8, -.4, 3)):
        for i in range(n):
            p.cyl(('sun', 'sunDark')[i % 2 and i < n - 1], .52, .24, bevel=0, sides=20, at=(x + rnd.uniform(-.07, .07), y + rnd.uniform(-.07, .07), .8 + i * .25))
    p.done()


def rainbow():
    p = Part('rainbow')
    for i, colour in enumerate(('pink', 'sun', 'mint', 'violet')):
        arc = lambda r: [(r * math.cos(math.pi * k / 12), r * math.sin(math.pi * k / 12)) for k in range(13)]
        p.slab(material(colour, glow=.4), arc(2.6 - i * .35) + arc(2.25 - i * .35)[::-1], .4, 0)
    for s in (-1, 1):
        p.ball(material('#FFFFFF', name='cloud', rough=.9, glow=.25), (2.1, 1.4, 1.2), at=(s * 1.9, 0, .1))
    p.done()


# ---------------------------------------------------------------- bosses: giant toys of bricks, which lose them stage by stage

class Giant:
    """Built facing -Y, as the towers are."""

    def __init__(self, stage):
        self.stage, self.rnd, self.p = stage, random.Random(6), Part('boss', 'red')
        self.p.cyl('sandShade', 3.3, .3, bevel=.1, scale=(1.15, .85, 1))

    def rows(self, radii, z=.3, square=False, colours=('team', 'team', 'teamDark')):
        """Courses of bricks around a core; answers how high they reach."""
        for row, r in enumerate(radii[:1] if self.stage == 3 else radii):
            n = 12 if square else 16
            for a in range(n):
                if self.rnd.random() < (0, .06, .22, .45)[self.stage]:
                    continue
                colour = colours[row % len(colours)] if (a * 2 + row) % 7 else 'teamLight'
                if square:
                    turn, x = a // 3 * 90, (a % 3 - 1) * r * 2 / 3
                    self.p.box(colour, (r * 2 / 3 - .02, .5, .59), .07, at=Matrix.Rotation(math.radians(turn), 3, 'Z') @ Vector((x, .25 - r, z + .3)), rot=(0, 0, turn))
                else:
                    t = math.tau * (a + row % 2 / 2) / n
                    self.p.box(colour, (2 * r * math.sin(math.pi / n), .5, .59), .07, at=((r - .2) * math.cos(t), (r - .2) * math.sin(t), z + .3), rot=(0, 0, math.degrees(t) + 90))
            core = 'ink' if self.stage else 'teamDark'
            if square:
                self.p.box(core, (2 * r - .5, 2 * r - .5, .6), 0, at=(0, 0, z + .29))
            else:
                self.p.cyl(core, r - .3, .59, bevel=0, sides=20, at=(0, 0, z))
            z += .6
        return z

    def face(self, y, z, s=1.):
        """Angry while he is whole, dizzy near his end."""
        p = self.p.dome('paper', (3.1 * s, 1.3, 2.1 * s), 20, 4, at=(0, y + .25, z), rot=(0, 0, 180))
        for side in (-1, 1):
            x = side * .62 * s
            if self.stage == 2:
                for turn in (-45, 45):
                    p.box('ink', (.2, .3, .85 * s), .04, at=(x, y - .33, z), rot=(0, turn, 0))
                continue
            p.dome('ink', (.62 * s, .5, .85 * s), 12, 3, at=(x, y - .26, z - .05), rot=(0, 0, 180)).dome('#FFFFFF', .22 * s, 8, 2, at=(x + .08, y - .46, z + .08), rot=(0, 0, 180))
            p.box('ink', (1.0 * s, .3, .22), .05, at=(x, y - .3, z + .52 * s), rot=(0, -side * 24, 0))

    def horns(self, x, z):
        for side in (-1, 1)[self.stage > 0:]:
            self.p.cyl('paper', .48, 1.7, r2=.04, bevel=0, sides=16, at=(side * x, 0, z), rot=(0, side * 42, 0))

    def done(self, door):
        if self.stage < 3:
            mouth(self.p, door, s=1.05)
        rubble(self.p, 3.0, (0, 5, 16, 36)[self.stage], self.rnd)
        self.p.turn(180).done()


def king(stage):
    g = Giant(stage)
    top = g.rows((2.5, 2.75, 2.85, 2.8, 2.65, 2.5, 2.35, 2.3, 2.2, 1.9))
    if stage < 3:
        g.face(-2.2, 4.95)
        g.horns(1.9, 5.4)
        g.p.cyl('sun', .13, 5.4, bevel=0, at=(3.3, -.8, .3)).ball('violet', 1.1, at=(3.3, -.8, 5.9)).ball('paper', 1.1, at=(3.1, -.8, 3.2)).ball('paper', 1.1, at=(-3.0, -.8, 2.9))
    if stage < 2:
        g.p.cyl('sun', 1.5, .7, r2=1.65, bevel=.08, at=(0, 0, top)).ball('violet', (2.6, 2.6, 1.4), at=(0, 0, top + .7))
        for a in range(7):
            at = Vector((1.45 * math.sin(math.tau * a / 7), -1.45 * math.cos(math.tau * a / 7), top + .65))
            g.p.cyl('sun', .42, .9, r2=.05, bevel=0, sides=10, at=at).ball('paper', .34, at=at + Vector((0, 0, .95)))
    g.done(-2.65)


def robot(stage):
    g = Giant(stage)
    top = g.rows((2.2,) * 6, square=True)
    if stage < 3:
        g.p.box('tin', (4.7, 4.7, .3), .08, at=(0, 0, top + .1))
        top = g.rows((1.8,) * 4, top + .25, square=True)
        g.face(-1.85, top - 1.2, .95)
        for side in (-1, 1)[stage == 2:]:
            g.p.ball('tin', 1.4, at=(side * 2.75, -.4, 3.3)).cyl('tinDark', .36, 2.0, at=(side * 3.0, -.5, 3.3), rot=(0, side * 18, 0))
            for claw in (-1, 1):
                g.p.box('sun', (.36, .7, 1.2), .1, at=(side * 3.65 + claw * .42, -.5, 5.6), rot=(0, claw * 14, 0))
    if stage < 2:
        g.horns(1.6, top - .6)
        g.p.box('tin', (3.8, 3.8, .3), .08, at=(0, 0, top + .1)).cyl('tinDark', .12, 1.1, bevel=0, at=(0, 0, top)).ball(material('sun', glow=.9), .8, at=(0, 0, top + 1.4))
    g.done(-2.1)


def drummer(stage):
    g = Giant(stage)
    top = g.rows((2.9,) * 6, colours=('team', 'paper'))
    if stage < 3:
        g.p.cyl('paper', 2.85, .2, bevel=0, at=(0, 0, top)).torus('sun', 2.85, .24, at=(0, 0, top + .1))
        top = g.rows((1.9, 2.0, 1.95, 1.7), top + .2)
        g.face(-1.85, top - 1.15, .9)
        for side in (-1, 1)[stage == 2:]:
            g.p.ball('paper', 1.0, at=(side * 2.5, -.9, 4.7)).cyl('brick', .14, 2.3, bevel=0, at=(side * 2.5, -.9, 4.7), rot=(0, side * 26, 0)).ball('sun', 1.05, at=(side * 3.55, -.9, 6.85))
    if stage < 2:
        g.horns(1.5, top - .7)
        g.p.cyl('ink', 1.2, 1.4, r2=1.4, bevel=.1, at=(0, 0, top)).torus('sun', 1.25, .14, at=(0, 0, top + .2)).ball('paper', (.6, .6, 1.3), at=(0, -1.1, top + 1.6))
    g.done(-2.75)


def flicker(t):
    w = math.tau * t
    return {'flame': dict(scale=(1 - .08 * math.sin(2 * w), 1, 1 + .16 * math.sin(2 * w)), rot=(0, 6 * math.sin(w), 0))}


def cheer(t):
    return {'fans': dict(at=(0, 0, .25 * abs(math.sin(math.tau * t))))}


FLOATS = {'live': (110, True, swim)}
MODELS = {f'road-{name}': Model(lambda parts=parts: themed_road(*parts), .5, reach=0, far=True) for name, parts in ROADS.items()}
MODELS |= {
    'balloons': Model(balloons, .5, reach=0, clips=FLOATS, far=True),
    'cactus': Model(cactus, .45, reach=.3, far=True),
    'obelisk': Model(obelisk, .5, reach=.4),
    'floe': Model(floe, .5, reach=0),
    'iceberg': Model(lambda: crag(('#FFFFFF', '#BFE6FF'), 1, '#FFFFFF'), .5, reach=.6),
    'crag': Model(lambda: crag(('#4A4478', '#6A5FA0'), 2), .5, reach=.6),
    'planet-ringed': Model(lambda: planet('sun', 'paper', True), .7, reach=0, clips=FLOATS, far=True),
    'planet-mint': Model(lambda: planet('mint', 'leafDark', False), .6, reach=0, clips=FLOATS, far=True),
    'planet-pink': Model(lambda: planet('pink', 'violet', True), .7, reach=0, clips=FLOATS, far=True),
    'brazier': Model(brazier, .5, reach=0, clips={'live': (24, True, flicker)}),
    'stand': Model(stand, .5, reach=.4, clips={'live': (30, True, cheer)}),
    'hoard': Model(hoard, .5, reach=.3, ground=False, clips=FLOATS, far=True),
    'rainbow': Model(rainbow, .5, reach=0, clips=FLOATS),
}
for stage, suffix in enumerate(('', '-cracked', '-broken', '-rubble')):
    for make in (king, robot, drummer):
        MODELS[f'boss-{make.__name__}{suffix}'] = Model(lambda make=make, stage=stage: make(stage), .5, reach=.5, course=.6, far=True)
