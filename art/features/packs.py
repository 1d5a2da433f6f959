"""Packs large enough to be torn open, those who watch it, and the wheel of prizes.  art/make feature packs [NAME ...]"""
from toys import *
from arena import *
from kit import TOKENS

# All parts of a pack are seen from the front at this many pixels a metre, so that the game can lay them over each other.
SCALE = 300
PICTURES = {}


def picture(name, w, h, middle, build):
    def set_up():
        studio(w, h, 20, True, sun=(52, 16, 22), strength=2.5, ambient=.82)
        build()
        camera((0, -12, middle), (0, 0, middle), ortho=h / SCALE)
    PICTURES['packs/' + name] = set_up


def zigzag(z, depth):
    return [(x * .14, z + (depth if x % 2 else 0)) for x in range(-5, 6)]


def colours(tier):
    return material(TOKENS['cardTier'][tier]['face'], glow=.18), TOKENS['cardTier'][tier]['edge']


def body(tier):
    face, edge = colours(tier)
    p = Part('body').slab(face, zigzag(1.62, .1) + zigzag(0, -.08)[::-1], .36, .06).box(edge, (1.46, .4, .1), .03, at=(0, 0, .16))
    p.cyl(edge, .46, .08, at=(0, -.16, 1.02), rot=(90, 0, 0)).slab('#FFFFFF', star_outline(5, .35, .165), .1, .03, corner=.05, at=(0, -.25, 1.02))
    for i in range(tier + 1):
        p.ball('#FFFFFF', .18, at=((i - tier / 2) * .24, -.16, .39))
    p.done()


def strip(tier):
    face, edge = colours(tier)
    Part('strip').slab(face, zigzag(2.02, -.08) + zigzag(1.56, .1)[::-1], .38, .06).box(edge, (1.46, .42, .1), .03, at=(0, 0, 1.8)).done()


def watcher(hat, turn, lean):
    mob('blue', hat, at=(0, 0, 0), rot=(0, lean, 180 + turn), scale=.72)


def wheel():
    p = Part('wheel').cyl('sun', 1.3, .2, bevel=.08, sides=64, rot=(90, 0, 0))
    spoke = lambda degrees, r: (r * math.sin(math.radians(degrees)), r * math.cos(math.radians(degrees)))
    for i, colour in enumerate(('pink', 'paper', '#4DB4F5', 'paper', '#2FC492', 'paper', '#9A65F7', 'paper')):
        p.slab(material(colour, glow=.15), [(0, 0)] + [spoke(i * 45 - 22.5 + k * 4.5, 1.17) for k in range(11)], .06, .012, at=(0, -.2, 0))
        x, z = spoke(i * 45 + 22.5, 1.22)
        p.ball('#FFFFFF', .11, at=(x, -.22, z))
    p.cyl('sun', .23, .12, bevel=.05, at=(0, -.22, 0), rot=(90, 0, 0)).slab('#FFFFFF', star_outline(5, .16, .075), .08, .02, corner=.03, at=(0, -.36, 0)).done()


def pointer():
    Part('pointer').slab('red', [(-.17, .2), (.17, .2), (0, -.26)], .12, .03, corner=.09).ball('#FFFFFF', .1, at=(0, -.06, .08)).done()


for tier, kind in enumerate(('blue', 'green', 'violet', 'gold')):
    picture(kind, 480, 680, .97, lambda tier=tier: (body(tier), strip(tier)))
    picture(kind + '-body', 480, 580, .82, lambda tier=tier: body(tier))
    picture(kind + '-strip', 480, 180, 1.8, lambda tier=tier: strip(tier))
picture('watcher-left', 240, 300, .44, lambda: watcher(None, 20, 8))
picture('watcher-right', 240, 300, .44, lambda: watcher('nut', -20, -8))
picture('wheel', 800, 800, 0, wheel)
picture('pointer', 130, 160, 0, pointer)
