"""The Lost Key: its speakers, the Sleepyheads' pillow forts and their king in bed, the quilt that leads to them, and the lantern."""
from toys import *
from arena import *
from features.arenas import themed_road, rectangle, shrunk, LENGTH
from heroes import blob
from models import Model

STAGES = ('', '-cracked', '-broken', '-rubble')
GLOW = lambda: material('sun', glow=.95)


def sleepyhead(king=False, **k):
    """A red toy in a nightcap, who can hardly keep his eyes open."""
    p = key(face(body(Part('sleepyhead', 'red'))), (0, -.36, .5))
    p.torus('paper', .33, .085, at=(0, 0, .86)).cyl('violet', .33, .36, r2=.17, at=(0, 0, .86), rot=(0, 10, 0))
    p.ball('violet', .35, at=(.07, 0, 1.2)).cyl('violet', .17, .44, r2=.05, at=(.07, 0, 1.2), rot=(0, 112, 0)).ball('paper', .2, at=(.5, 0, 1.02))
    if king:
        p.torus('sunDark', .3, .05, at=(0, 0, .98))
        for i in range(7):
            p.cyl('sun', .08, .26, r2=.01, bevel=0, sides=8, at=(.3 * math.sin(i * math.tau / 7), .3 * math.cos(i * math.tau / 7), .96))
        for s in (-1, 1):
            p.ball('paper', (.28, .14, .12), at=(s * .12, .42, .44), rot=(0, s * 18, 0))
    return p.done(**k)


def pillow(p, colour, width, depth, at, rot=(0, 0, 0)):
    return p.box(colour, (width, depth, .56), .26, at=at, rot=rot)


def pillow_fort(stage):
    """It loses a pillow at each stage; the sentry on top stays as long as he can."""
    p, layers = Part('fort'), 4 - stage
    for i in range(layers):
        pillow(p, ('red', 'paper')[i % 2], 2.7 - i * .2, 2.5 - i * .2, (0, 0, .28 + i * .5), (0, stage * (i % 2 * 4 - 2), i * 13 - 12 * (i % 2)))
    if layers > 2:
        p.ball('ink', (1, .3, 1.7), at=(0, 1.22, .1))
    for i in range(stage * 2):
        p.ball('paper', (.5, .3, .16), at=(1.6 * math.cos(i * 2.4), 1.5 * math.sin(i * 2.4), .08), rot=(0, 0, i * 50))
    root = p.done()
    if stage < 3:
        sleepyhead(at=(0, 0, layers * .5), rot=(0, stage * 12, 0), scale=1.3, parent=root)


def royal_bed(stage):
    p = Part('bed').box('violetDark', (5.2, 4.2, .9), .15, at=(0, 0, .45)).box('violet', (5.2, .4, 3.4 - stage * .7), .18, at=(0, -2, 1.7 - stage * .35))
    p.box('red', (5, 2.6, .7), .3, at=(0, .8, 1.1)).box('paper', (5.1, .7, .76), .3, at=(0, -.3, 1.14)).ball('ink', (1.4, .3, 1.5), at=(0, 2.08, 0))
    for i, (x, y) in enumerate(((-2.6, 2), (2.6, 2), (-2.6, -2), (2.6, -2))):
        high, tilt = (1.7 if y > 0 else 3.8), (25 * (i - 1.5) if i < stage else 0)
        p.cyl('sunDark', .2, high, sides=12, at=(x, y, 0), rot=(0, tilt, 0))
        if i >= stage:
            p.ball('sun', .66, at=(x, y, high))
    for s in (-1, 1):
        pillow(p, 'paper', 1.9, 1.3, (s * 1.4, -1.4, 1.5), (-40, 0, s * stage * 9))
    root = p.done()
    if stage < 3:
        sleepyhead(True, at=(0, -.9, .7), rot=(0, stage * 9, 0), scale=3.2, parent=root)


def lantern():
    p = Part('lantern').cyl('violet', .6, .24, r2=.5, sides=16).ball(GLOW(), (1.25, 1.25, 1.4), at=(0, 0, .85))
    p.cyl('violet', .72, .42, r2=.16, sides=16, at=(0, 0, 1.38)).torus('violet', .2, .07, at=(0, 0, 1.96), rot=(90, 0, 0))
    for s in (-1, 1):
        p.slab('paper', star_outline(4, .34, .12), .1, .02, at=(0, s * .6, .85))
    p.done()


def patches():
    for i in range(6):
        for row in range(3):
            yield round_outline(shrunk(rectangle(i * 2 - 6, row * 2, i * 2 - 4, row * 2 + 2), .08), .4, 2), (1, .86, .93)[(i + row * 2) % 3]


def bolsters(p, x):
    for i in range(3):
        p.box((kerb(), trim(), kerb())[i], (.95, 1.96, .9), .36, at=(x, 1 + i * 2, .1))
    p.cyl('paper', .16, 1.1, bevel=0, sides=10, at=(x, 3, .5)).ball(GLOW(), (.3, .3, .5), at=(x, 3, 1.85))


MODELS = {'story-lantern': Model(lantern), 'road-story': Model(lambda: themed_road(patches, bolsters), reach=0, far=True)}
for number, ending in enumerate(STAGES):
    MODELS['story-fort' + ending] = Model(lambda n=number: pillow_fort(n), detail=.45, course=.5)
    MODELS['story-king' + ending] = Model(lambda n=number: royal_bed(n), detail=.5, course=.5)


def portrait(make, height, middle):
    def set_up():
        studio(480, 480, 20, True, sun=(46, 14, 22), strength=2.5, ambient=.82)
        make(rot=(0, 0, 192))
        camera((0, -8, middle + 1), (0, 0, middle), ortho=height)
    return set_up


PICTURES = {
    'story/pip': portrait(lambda **k: mob('blue', 'pot', **k), 1.7, .72),
    'story/bell': portrait(blob, 1.85, .72),
    'story/nod': portrait(sleepyhead, 1.65, .7),
    'story/king': portrait(lambda **k: sleepyhead(True, **k), 1.5, .68),
} | {'story/' + kind: portrait(lambda kind=kind, **k: champion(kind, **k), height, height * .46)
     for kind, height in (('wizard', 1.9), ('knight', 1.62), ('drum', 1.62), ('jack', 2.75))}
