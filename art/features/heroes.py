"""The hero picture of each feature, on a see-through ground.  art/make feature heroes [features/NAME ...]"""
from toys import *
from arena import *
from base import *

TEAMS.update(green=('leaf', 'leafDark', 'mint'), gold=('sun', 'sunDark', 'paper'), violet=('violet', 'violetDark', 'pink'), pink=('pink', '#D9528A', 'paper'))
PICTURES = {}
T = [(-.42, .42), (.42, .42), (.42, .13), (.16, .13), (.16, -.48), (-.16, -.48), (-.16, .13), (-.42, .13)]


def picture(w, h):
    def add(build):
        def set_up():
            studio(w, h, 64, True, sun=(46, 14, 22), strength=2.5, ambient=.82)
            build()
        PICTURES['features/' + build.__name__.replace('_', '-')] = set_up
        return build
    return add


def toy(x, y, z=0, s=1., team='blue', hat=None, turn=0, lean=0):
    """A tumbler that looks at the camera."""
    return mob(team, hat, at=(x, y, z), rot=(0, lean, 180 + turn), scale=s)


def coin(x, y, z, rot=(0, 0, 0), r=.24):
    Part('coin').cyl('sunDark', r, r * .3, bevel=r * .08, sides=18, at=(0, 0, -r * .15)).cyl('sun', r * .8, r * .4, bevel=r * .06, sides=18, at=(0, 0, -r * .2)).slab('#FFE98F', T, r * .5, 0, rot=(-90, 0, 0), scale=(r, 1, r)).done(at=(x, y, z), rot=rot)


def heap(x, y, z, rx, ry, h, count, r=.24, seed=1):
    rnd = random.Random(seed)
    Part('heap').ball('sunDark', (rx * 1.9, ry * 1.9, h * 1.8)).done(at=(x, y, z))
    for i in range(count):
        a, d = i * 2.4, math.sqrt((i + .5) / count) * .94
        coin(x + rx * d * math.cos(a), y + ry * d * math.sin(a), z + h * math.sqrt(1 - d * d), (rnd.uniform(38, 66), rnd.uniform(-22, 22), 20 * d * math.cos(a)), r)


def stack(x, y, z, count, r=.26):
    for i in range(count):
        coin(x + .025 * math.sin(i * 2.1), y, z + r * (.2 + .36 * i), r=r)


def star(x, y, z, r, tilt=0):
    Part('star').slab('sunDark', star_outline(5, r, r * .54), r * .28, r * .07, corner=r * .16).slab('sun', star_outline(5, r * .82, r * .44), r * .44, r * .09, corner=r * .12).done(at=(x, y, z), rot=(-10, tilt, 0))


def present(x, y, z, s, colour, ribbon, turn=0, h=.8, lid=True):
    p = Part('present').box(colour, (1, 1, h), .05, at=(0, 0, h / 2)).box(ribbon, (.2, 1.03, h), .02, at=(0, 0, h / 2)).box(ribbon, (1.03, .2, h), .02, at=(0, 0, h / 2))
    if lid:
        p.box(colour, (1.12, 1.12, .2), .05, at=(0, 0, h)).box(ribbon, (.22, 1.15, .23), .02, at=(0, 0, h)).box(ribbon, (1.15, .22, .23), .02, at=(0, 0, h)).ball(ribbon, .2, at=(0, 0, h + .17))
        for k in (-1, 1):
            p.torus(ribbon, .16, .07, at=(k * .2, 0, h + .28), rot=(90, k * 25, -turn))
    return p.done(at=(x, y, z), rot=(0, 0, turn), scale=s)


def pennant(x, y, z, h, colour, side=1, s=1.):
    cloth = [(0, 0), (1.1, .06), (.84, .38), (1.1, .7), (0, .76)]
    Part('pennant').cyl('paper', .045, h).ball('sun', .2, at=(0, 0, h)).slab(colour, [(a * side * s, b * s) for a, b in cloth], .06, .02, corner=.05, at=(0, 0, h - .12 - .76 * s)).done(at=(x, y, z))


def crown(x, y, z, r, tilt=0):
    p = Part('crown').cyl('sun', r, r * .45, r2=r * 1.08, bevel=r * .06).torus('sunDark', r, r * .12).ball('red', (r * 1.8, r * 1.8, r * 1.3), at=(0, 0, r * .45))
    for i in range(6):
        c, s = math.cos(math.tau * (i + .5) / 6 + .52), math.sin(math.tau * (i + .5) / 6 + .52)
        p.cyl('sun', r * .3, r * .75, r2=r * .05, bevel=0, sides=12, at=(r * .86 * c, r * .86 * s, r * .4)).ball(('glass', 'pink')[i % 2], r * .32, at=(r * .86 * c, r * .86 * s, r * 1.2))
    p.done(at=(x, y, z), rot=(0, tilt, 0))


def plinth(x, y, nx, rows, colours, ny=3):
    for i in range(rows):
        brick(nx, ny, colours[(rows - 1 - i) % 2], .3, at=(x, y, i * .3))


@picture(720, 500)
def shop():
    p = Part('chest').box('brick', (2.2, 1.4, 1.0), .08, at=(0, 0, .5)).box('sunDark', (2.3, 1.5, .14), .04, at=(0, 0, 1.0)).box('brickDark', (2.2, .3, 1.25), .12, at=(0, .95, 1.6), rot=(-16, 0, 0))
    for x in (-.85, .85):
        p.box('sun', (.22, 1.48, 1.0), .04, at=(x, 0, .48)).box('sun', (.22, .38, 1.32), .08, at=(x, .95, 1.6), rot=(-16, 0, 0))
    p.slab('sun', shield_outline(.55), .14, .03, corner=.06, at=(0, -.76, .76)).ball('ink', (.12, .06, .18), at=(0, -.84, .77)).done(at=(.5, 0, 0))
    heap(.5, -.05, 1.02, 1.05, .66, .42, 34)
    cannon('brass', at=(.5, .1, 1.2), rot=(0, 0, 128), scale=.78, pitch=24)
    toy(-1.35, -.7, s=1.25, hat='nut', turn=16, lean=6), stack(2.0, -.7, 0, 6), stack(1.55, -1.15, 0, 3), stack(-.35, -1.25, 0, 2), coin(.5, -1.1, .26, (72, 0, 10), .27), star(-1.3, 0, 2.2, .3, -14), star(2.1, 0, 1.9, .22, 14)
    camera((.2, -12, 4.9), (.2, 0, 1.18), ortho=3.45)


@picture(1080, 400)
def league():
    """The badge of the league is drawn over the middle plinth."""
    plinth(0, 0, 5, 2, ('sun', 'sunDark'))
    for s in (-1, 1):
        plinth(s * 2.02, 0, 3, 1, (('tin', 'brick')[s > 0],) * 2), pennant(s * 3.0, .8, 0, 2.5, ('pink', 'sun')[s > 0], s, .85)
    champion('knight', at=(-2.05, 0, .36), rot=(0, 5, 200), scale=1.2), champion('drum', at=(2.05, 0, .36), rot=(0, -5, 162), scale=1.2)
    toy(-3.4, -.4, s=.95, team='pink', turn=22, lean=8), toy(3.4, -.4, s=.95, team='gold', turn=-22, lean=-8)
    camera((0, -12, 3.4), (0, 0, 1.3), ortho=3.1)


def kart(x, y, z, colour, team, turn, hat=None):
    g = group('kart', at=(x, y, z), rot=(0, 0, turn))
    p = Part('kart').box(colour, (.95, 1.6, .42), .18, at=(0, .1, .4)).box('paper', (.24, .7, .44), .1, at=(0, .58, .41)).box(colour, (1.05, .24, .08), .03, at=(0, -.72, .82))
    for a in (-1, 1):
        p.ball('paper', .2, at=(a * .28, .88, .42))
        for b in (-.4, .55):
            p.cyl('ink', .27, .22, bevel=.07, at=(a * .42, b, .27), rot=(0, a * 90, 0)).cyl('sun', .13, .25, at=(a * .42, b, .27), rot=(0, a * 90, 0))
    p.done(parent=g), mob(team, hat, at=(0, -.12, .36), scale=.95, parent=g)


@picture(1080, 480)
def race(full=True):
    plinth(0, 0, 4, 1, ('violet', 'violetDark'), 4)
    p = Part('bowl').cyl('blueDark', .7, .2, r2=.5, at=(0, 0, .36)).lathe([(0, .5, 'blue'), (.7, .58, 'blue'), (1.25, .95, 'paper'), (1.42, 1.22, 'blue'), (1.52, 1.66, 'blue'), (1.4, 1.66, 'blue'), (0, 1.5, 'blue')], sides=48).torus('paper', 1.5, .1, at=(0, 0, 1.68))
    for s in (-1, 1):
        p.torus('paper', .3, .09, at=(s * 1.62, 0, 1.3), rot=(90, 0, 0))
    p.done()
    if full:
        heap(0, 0, 1.72, 1.3, 1.3, .62, 44, .3), star(-1.15, -.7, 2.7, .3, -16), star(1.2, -.5, 2.65, .26, 18)
    kart(-2.75, -.5, 0, 'sun', 'blue', 228), kart(2.75, -.5, 0, 'mint', 'violet', 132, 'tin')
    for s in (-1, 1):
        f = Part('chequered').cyl('paper', .045, 2.6).ball('sun', .2, at=(0, 0, 2.6))
        for i in range(12):
            f.box(('ink', '#FFFFFF')[(i // 4 + i % 4) % 2], (.24, .05, .24), 0, at=(s * (.16 + .24 * (i % 4)), 0, 2.34 - .24 * (i // 4) + .03 * math.sin(i % 4 * 1.6)))
        f.done(at=(s * 1.9, .9, 0), rot=(0, s * 10, 0))
    camera((0, -12, 4.2), (0, 0, 1.36), ortho=3.6)


def army(team, side, kind):
    champion(kind, team, at=(side * .1, .3, 0), rot=(0, -side * 5, 180 - side * 24), scale=1.85), pennant(side * .95, 1.2, 0, 2.55, team, side, .75)
    for x, y, s in ((1.3, -.3, .95), (.7, -1.2, .85), (-.2, -1.5, .8), (-1.05, -1.1, .8)):
        toy(side * x, y, s=s, team=team, turn=-side * 26, lean=-side * 7)
    camera((0, -12, 3.6), (side * .15, 0, 1.28), ortho=3.5)


@picture(540, 500)
def war_blue(): army('blue', -1, 'knight')
@picture(540, 500)
def war_red(): army('red', 1, 'drum')


@picture(560, 560)
def pack():
    zig = lambda z, d: [(x * .14, z + (d if i % 2 else 0)) for i, x in enumerate(range(-5, 6))]
    p = Part('pack').slab(material('sun', glow=.22), zig(1.45, .12) + zig(0, -.08)[::-1], .36, .06).box('sunDark', (1.44, .38, .09), .03, at=(0, 0, .14))
    p.cyl('violet', .42, .08, at=(0, -.16, .8), rot=(90, 0, 0)).slab('#FFFFFF', star_outline(5, .32, .15), .1, .03, corner=.05, at=(0, -.25, .8)).done(rot=(0, 0, -12))
    Part('strip').slab(material('sun', glow=.22), zig(.3, .08) + zig(0, .1)[::-1], .2, .04).box('sunDark', (1.44, .22, .07), .02, at=(0, 0, .2)).done(at=(.95, 0, 1.95), rot=(0, 52, -12), scale=.62)
    for x, z, a, c in ((-.42, 1.62, -22, '#2FC492'), (.3, 1.66, 14, '#4DB4F5'), (-.06, 1.85, -4, 'pink')):
        Part('card').box('paper', (.74, .05, 1.0), .024).box(c, (.62, .07, .88), .03).slab('#FFFFFF', star_outline(5, .17, .08), .1, .02, corner=.03, at=(0, 0, .12)).done(at=(x, .1 - x * .21 - (z > 1.8) * .16, z), rot=(0, a, -12))
    toy(-1.0, -.5, s=.72, turn=20, lean=8), toy(1.05, -.5, s=.72, hat='nut', turn=-20, lean=-8)
    camera((0, -12, 2.8), (0, 0, 1.2), ortho=3.0)


@picture(1080, 600)
def story():
    p = Part('book').box('red', (7.3, 3.7, .18), .07, at=(0, 0, -.42))
    for s in (-1, 1):
        p.slab('paper', [(0, -.34), (s * 3.45, -.34), (s * 3.35, -.04), (s * 2, .02), (s * .6, .04), (0, -.14)], 3.4, .03, corner=.3)
        for i in range(3):
            p.box('line', (2.2 - .5 * (i == 0), .07, .03), 0, at=(s * 1.8, -1.45 + i * .2, .025))
    p.box('sun', (.3, .05, .6), .02, at=(.3, -1.88, -.45)).done()
    tower(levels=1, at=(2.05, .65, 0), rot=(0, 0, -22), scale=.58)
    for x, y, s, c in ((-2.9, 1.1, 1.35, 'leafDark'), (-1.95, 1.3, 1.7, 'leaf'), (-.3, 1.3, 1.2, 'mint'), (.5, 1.35, .85, 'leafDark')):
        tree(s, c).location = (x, y, 0)
    champion('wizard', at=(-1.25, -.4, 0), rot=(0, 4, 208), scale=1.3), toy(-2.6, -.6, s=.8, turn=28), toy(.75, -.6, s=.85, team='red', turn=-30, lean=-8), toy(2.85, -.9, s=.75, team='red', turn=-30)
    star(.2, 0, 2.3, .22, 14), star(.75, 0, 2.8, .14, -10)
    camera((0, -12, 5.8), (0, 0, 1.0), ortho=4.5)


@picture(900, 420)
def hunt():
    present(0, 0, 0, 1.5, 'pink', 'paper', 14, .7, False), toy(0, 0, .55, 1.5, lean=-6)
    present(.12, 0, 1.82, 1.0, 'pink', 'sun', 20, .02).rotation_euler[1] = .2
    for x, y, z, s, c, r, t in ((-1.55, .2, 0, 1.1, 'violet', 'sun', -18), (1.6, .2, 0, 1.2, 'sun', 'red', 24), (-1.5, .3, 1.0, .6, 'glass', 'paper', 20), (-2.45, -.5, 0, .7, 'red', 'paper', 25), (.98, -1.0, 0, .55, 'blue', 'sun', -20), (-.95, -1.0, 0, .5, 'sun', 'violet', 30)):
        present(x, y, z, s, c, r, t)
    toy(2.6, -.6, s=.85, team='violet', turn=-24, lean=-8), star(1.2, 0, 2.1, .2, 14), star(-2.3, 0, 1.6, .16, -14)
    camera((0, -12, 4.2), (0, 0, 1.04), ortho=3.05)


@picture(400, 360)
def profile():
    plinth(.5, .2, 3, 1, ('blue', 'blueDark'))
    p = Part('cup').cyl('violetDark', .5, .26, r2=.42).cyl('tin', .12, .45, at=(0, 0, .24)).lathe([(0, .6, 'tin'), (.28, .66, 'tin'), (.54, .98, 'tin'), (.64, 1.4, 'paper'), (.66, 1.64, 'paper'), (.56, 1.64, 'tinDark'), (0, 1.1, 'tinDark')])
    for s in (-1, 1):
        p.torus('tin', .28, .08, at=(s * .7, 0, 1.26), rot=(90, 0, 0))
    p.slab('red', star_outline(5, .28, .14), .1, .02, corner=.04, at=(0, -.6, 1.2), rot=(12, 0, 0)).done(at=(.5, .2, .36))
    toy(.5, .2, 1.5, .85, 'violet', lean=8), toy(-.8, -.6, s=1.05, hat='tin', turn=18, lean=7)
    camera((0, -12, 3.8), (.1, 0, 1.2), ortho=2.9)


@picture(640, 560)
def vip():
    p = Part('throne').cyl('sunDark', 1.5, .16, bevel=.05, sides=48).cyl('sun', 1.3, .2, bevel=.05, sides=48, at=(0, 0, .14)).box('red', (1.6, 1.4, .36), .16, at=(0, 0, .52))
    back = [(-.95, 0), (.95, 0), (1.05, 1.7), (.55, 2.0), (0, 2.35), (-.55, 2.0), (-1.05, 1.7)]
    p.slab('sun', back, .24, .06, corner=.25, at=(0, .8, .34)).slab('redDark', [(x * .82, z * .9) for x, z in back], .24, .06, corner=.25, at=(0, .72, .36))
    for s in (-1, 1):
        p.cyl('sun', .13, .8, at=(s * .92, -.3, .3)).ball('paper', .34, at=(s * .92, -.3, 1.15)).ball('paper', .3, at=(s * 1.02, .8, 2.1))
    p.done(), toy(0, -.05, .66, 1.45, turn=-8), crown(.02, -.05, 2.0, .4, 8), stack(-1.55, -.7, 0, 6), stack(-1.1, -1.3, 0, 3), stack(1.55, -.7, 0, 4), coin(1.05, -1.35, .26, (72, 0, -10), .27)
    camera((0, -12, 3.8), (0, 0, 1.2), ortho=3.4)


def rocket(colour):
    """The pilot's avatar is drawn into the porthole."""
    p = Part('rocket').lathe([(0, .3, 'tinDark'), (.3, .32, colour), (.5, .62, 'paper'), (.62, 1.2, 'paper'), (.54, 1.76, colour), (.3, 2.22, colour), (0, 2.48, colour)]).ball('sun', .16, at=(0, 0, 2.48))
    for s in (-1, 1):
        p.slab(colour, [(s * .4, 1.1), (s * .86, .62), (s * .9, .06), (s * .36, .46)], .16, .05, corner=.12)
    p.lathe([(0, -.62, material('brick', glow=.5)), (.2, -.2, material('sun', glow=.6)), (.26, .12, material('paper', glow=.6)), (.16, .36, 'paper')]).done()
    camera((0, -12, .98), (0, 0, .98), ortho=3.3)


@picture(240, 400)
def rocket_own(): rocket('blue')
@picture(240, 400)
def rocket_rival(): rocket('red')


def planet(colour, dark, ring=None, seed=1):
    """Odd seeds have craters, even ones stripes."""
    rnd, p = random.Random(seed), Part('planet')
    stripes = [colour] * 4 + [dark, colour, 'paper', 'paper', colour, dark, dark, colour, 'paper'] + [colour] * 4
    p.lathe([(math.sin(i * math.pi / 16), -math.cos(i * math.pi / 16), colour if seed % 2 else stripes[i]) for i in range(17)], sides=48, rot=(18, -18, 0))
    for i in range(26 * (seed % 2)):
        z, a = 1 - (i + .5) / 13, i * 2.4
        v = Vector((math.sqrt(1 - z * z) * math.cos(a), math.sqrt(1 - z * z) * math.sin(a), z))
        turn = [math.degrees(t) for t in v.to_track_quat('Z', 'Y').to_euler()]
        p.torus(dark, rnd.uniform(.1, .2), .055, at=v * .97, rot=turn)
    if ring:
        p.torus(ring, 1.36, .15, rot=(18, -18, 0), scale=(1, 1, .4))
    p.done(), camera((0, -12, 0), (0, 0, 0), ortho=3.1 if ring else 2.4)


@picture(320, 320)
def planet_1(): planet('tin', 'tinDark')
@picture(400, 400)
def planet_2(): planet('brick', 'brickDark', 'sun', 2)
@picture(320, 320)
def planet_3(): planet('mint', 'seaDeep', None, 4)
@picture(400, 400)
def planet_4(): planet('pink', '#D9528A', 'glass', 3)
