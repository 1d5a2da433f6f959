"""Dino Peak: three giants and a nest at the foot of a volcano."""
from islands.shapes import *

ROCK, LAVA, SHELL = ['#8A5A6E', '#A66E7C', '#74485E'], '#FF6A1E', '#FFF6E0'


def spotted_egg(p, x, y, z, s, colour):
    p.egg(SHELL, (s, s, s * 1.3), at=(x, y, z))
    for i, a, b, _ in around(6, s * .39):
        p.ball(colour, s * .26, at=(x + a * (1 - .25 * (i % 2)), y + b * (1 - .25 * (i % 2)), z + s * (.18 + .22 * (i % 2))))
    return p


def legs(p, colours, rows, x, ys, r=.3):
    for s in (-1, 1):
        for y in ys:
            p.discs((r * 1.15,) + (r,) * (rows - 1), colours, 0, s * x, y, h=H)
            for toe in (-.5, 0, .5):
                p.ball(SHELL, .16, at=(s * x + toe * r, y + r * 1.05, .1))
    return p


@swings(1, 14, 50)
def nest():
    p = Shape('nest').stack((1.3, 1.55), WOOD).cyl('sun', 1.3, .1, at=(0, 0, .78))
    for i, x, y, turn in around(16, 1.45):
        p.box(WOOD[i % 3], (.2, 1.2, .2), at=(x, y, .9 + .1 * (i % 2)), rot=(12, 0, turn + 14))
    spotted_egg(spotted_egg(p, -.65, -.3, 1.45, 1.15, 'violet'), .6, -.45, 1.5, 1.2, 'blue').cyl(SHELL, .42, .5, r2=.58, at=(0, .55, .85))
    for _, x, y, _ in around(7, .46):
        p.spike(SHELL, .16, .26, at=(x, .55 + y, 1.33))
    baby = Shape('').limb('pink', [(0, 0, 0, .3), (0, 0, .6, .26)]).egg('pink', (.85, 1.0, .75), at=(0, .15, .85)).eyes(.22, .45, 1.08, .28).spike(SHELL, .34, .3, at=(0, 0, 1.17))
    return p.carrying(baby, (0, .55, 1.2))


def triceratops():
    skin = ['brick', '#FFA45C']
    p = legs(Shape('triceratops'), skin, 2, .62, (-.8, .3)).stack((1.0, 1.15, 1.05, .75), skin, .6, y=-.3).limb('brick', [(0, -1.1, 1.1, .45), (.6, -1.7, .7, .28), (1.3, -1.7, .5, .08)])
    p.cyl('red', 1.0, .2, sides=40, at=(0, .6, 1.85), rot=(-65, 0, 0)).egg('brick', (1.25, 1.4, 1.1), at=(0, 1.15, 1.45)).eyes(.33, 1.58, 1.72, .32).spike(SHELL, .14, .45, at=(0, 1.72, 1.45), rot=(-40, 0, 0))
    for i in range(7):
        a = math.radians(i * 30)
        p.ball('sun', .3, at=(math.cos(a), .72 - .42 * math.sin(a), 1.9 + .9 * math.sin(a)))
    for s in (-1, 1):
        p.spike(SHELL, .15, .85, at=(s * .34, 1.2, 1.9), rot=(-25, s * 16, 0))
    return p.done()


@swings(2, 28, 180)
def long_neck():
    skin = ['blue', '#5A9DFF']
    p = legs(Shape('long-neck'), skin, 3, .65, (-.7, .6), .34).stack((1.05, 1.3, 1.3, 1.1, .7), skin, 1.0).limb('blue', [(0, -1, 1.8, .5), (-.8, -1.6, 1.4, .3), (-1.5, -1.2, 1.6, .08)])
    for _, x, y, _ in around(6, .88):
        p.ball('sun', (.34, .34, .14), at=(x, y, 2.6))
    neck = Shape('').limb(skin, [(0, .4 * math.sin(i * .5), i * .5, .5 - i * .04) for i in range(7)]).egg('blue', (.95, 1.35, .8), at=(0, .45, 3.1)).eyes(.27, .68, 3.42, .32)
    return p.carrying(neck.ball('leaf', (.7, .3, .1), at=(.35, 1.1, 2.9), rot=(0, 25, 0)), (0, .6, 2.3))


@swings(0, 11, 60)
def tyrant():
    skin = ['violet', '#A983FF']
    p = legs(Shape('tyrant'), skin, 3, .68, (.1,), .45).stack((.95, 1.15, 1.1, 1.0, .85, .7), skin, 1.0).egg('sun', (1.3, .7, 1.8), at=(0, .78, 2.1))
    p.limb('violet', [(0, -.7, 1.5, .6), (.9, -1.4, .9, .36), (1.7, -1.2, 1.1, .08)]).box('violet', (1.25, 1.7, .35), .12, at=(0, .55, 3.5)).box('red', (.9, 1.3, .1), at=(0, .6, 3.68))
    head = Shape('').box('violet', (1.45, 2.0, .85), .25, at=(0, .75, .55)).eyes(.45, .75, 1.05, .44)
    for s in (-1, 1):
        p.limb('violet', [(s * .8, .5, 2.8, .18), (s * .9, 1.1, 2.6, .14), (s * .75, 1.35, 2.8, .12)])
        head.ball('ink', .14, at=(s * .25, 1.62, .9))
    for i in range(5):
        head.spike('#FFFFFF', .13, .32, at=(i * .25 - .5, 1.6, .2), rot=(180, 0, 0))
    for i in range(3):
        head.spike('sun', .2, .4, at=(0, .3 - i * .28, .92 - i * .12), rot=(i * 25, 0, 0))
    return p.carrying(head, (0, -.3, 3.7), (14, 0, 0))


@turns(2, 300)
def volcano():
    radii = (2.35, 2.25, 2.1, 1.95, 1.8, 1.65, 1.5, 1.38, 1.27, 1.18, 1.12)
    p = Shape('volcano').stack(radii, ['leafDark'] + ROCK * 4).ring(1.2, 1, ROCK[2], 11 * H).egg(glow(LAVA), (1.9, 1.9, .9), at=(0, 0, 4.6)).egg(glow('sun'), (1.1, 1.1, .7), at=(0, 0, 4.85))
    for angle, lowest in ((62, 0), (118, 4), (15, 6), (170, 3), (270, 4), (90, 8)):
        for row in range(lowest, 12):
            a, r = math.radians(angle + 5 * math.sin(row * 1.3)), radii[min(row, 10)] - .12
            p.box(glow((LAVA, '#FF9A1E')[row % 2]), (.5, .52, H + .06), .08, at=(r * math.cos(a), r * math.sin(a), H * (row + .58)), rot=(0, 0, math.degrees(a)))
    smoke = Shape('')
    for i, x, y, _ in around(5, .42):
        smoke.egg(('#FFFFFF', '#E9E4F5')[i % 2], .6 + .14 * i, at=(x, y, .4 + i * .36)).ball(glow('sun'), .24, at=(-x * 2.6, -y * 2.6, .3 + i % 3 * .4))
    return p.door(-.6, 2.2, turn=-15, colour='ink', frame=SHELL).carrying(smoke, (0, 0, 5.1))


def fern():
    p = Shape('fern').limb(WOOD, [(0, 0, i * .3, .17) for i in range(4)]).ball('sun', .26, at=(0, 0, 1.15))
    for i, x, y, turn in around(8, .38):
        p.ball(('leafDark', 'mint')[i % 2], (.9, .3, .1), at=(x, y, 1.15), rot=(0, -20 + 30 * (i % 2), turn))
    return p


def bloom():
    p = Shape('bloom').ball('sun', .32, at=(0, 0, .36))
    for i, x, y, turn in around(5, .3):
        p.ball('red', (.5, .4, .16), at=(x, y, .28), rot=(0, -18, turn)).ball('leafDark', (.6, .3, .08), at=(-x * 1.4, -y * 1.4, .12), rot=(0, 0, turn))
    return p


def clutch():
    return spotted_egg(spotted_egg(Shape('clutch'), -.2, 0, .35, .55, 'red'), .28, .1, .28, .42, 'mint')


def hatchling():
    p = folk('#2FD0C0', '#1A9A96').rod('#2FD0C0', (0, -.2, .2), (.5, -.55, .25), .18, .03)
    for i in range(4):
        p.spike('sun', .12, .28, at=(0, .14 - i * .15, .96 - .02 * i * i), rot=(i * 25 - 15, 0, 0))
    return p


def cave_toy():
    p = folk('sun', 'brickDark').ball('#8A5230', (.6, .6, .34), at=(0, -.03, .95)).rod(SHELL, (-.28, 0, 1.2), (.28, 0, 1.2), .05).ball('#8A5230', .22, at=(0, 0, 1.17))
    for s in (-1, 1):
        p.ball(SHELL, (.13, .13, .22), at=(s * .3, 0, 1.2))
    return p


def serpent():
    p = wake(1.0).egg('pink', (1.5, 1.0, .9), at=(0, 0, .2)).limb('pink', [(-.5, 0, .3, .26), (-.8, 0, .9, .2), (-.75, 0, 1.4, .18)]).egg('pink', (.55, .75, .5), at=(-.75, .15, 1.55)).eyes(.16, .32, 1.72, .2, -.75)
    for i in range(3):
        p.spike('sun', .14, .3, at=(i * .3 - .1, 0, .6 - .04 * i * i))
    return p.turn(180)


def turtle():
    p = wake(1.0).egg('brickDark', (1.3, 1.5, .9), at=(0, 0, .25)).ball('#94DE6A', .55, at=(0, .9, .42)).eyes(.14, 1.05, .6, .17)
    for _, x, y, turn in around(4, .78, .5):
        p.ball('#94DE6A', (.6, .3, .16), at=(x, y, .2), rot=(0, 0, turn)).ball('sun', (.34, .34, .14), at=(x * .42, y * .42, .62))
    return p


def trim(p):
    for i, x, y, turn in around(26, 6.55):
        if abs(turn - 270) > 12:
            p.ball(('leafDark', 'leaf', ROCK[1])[i % 3], (.75, 1.1, .7), at=(x, y, -.25), rot=(0, 0, turn))


MODELS = models('dino', (nest, triceratops, long_neck, tyrant, volcano), (fern, clutch, fern, bloom), (hatchling, cave_toy), (serpent, turtle),
                plate='#B4E04A', path='#FFB35C', rim=(ROCK[2], ROCK[1]), shallow='#7CF0F0', trim=trim)
