"""Packs large enough to be torn open, those who watch it, and the wheel of prizes.  art/make feature packs [NAME ...]"""
import bmesh
from toys import *
from arena import *
from kit import TOKENS

# All parts of a pack are seen from the front at this many pixels a metre, so that the game can lay them over each other.
SCALE = 300
# Less light from the sky leaves the round sides of a pack in shade.
FOIL_AMBIENT = .58
PICTURES = {}


def picture(name, w, h, middle, build, ambient=.82):
    def set_up():
        studio(w, h, 20, True, sun=(52, 16, 22), strength=2.5, ambient=ambient)
        build()
        camera((0, -12, middle), (0, 0, middle), ortho=h / SCALE)
    PICTURES['packs/' + name] = set_up


def zigzag(z, depth):
    return [(x * .14, z + (depth if x % 2 else 0)) for x in range(-5, 6)]


def colours(tier):
    """Foil and trim. The golden pack is trimmed in violet, the others in gold."""
    return material(TOKENS['cardTier'][tier]['face'], rough=.24, glow=.08), material('violet' if tier == 3 else 'sun', rough=.3, glow=.12)


def cushion(half_width, low, high, bulge, steps=28):
    """The front of a bag that is full: flat at its seams, round in between."""
    bm = bmesh.new()
    places = [math.sin(math.pi * (i / steps - .5)) for i in range(steps + 1)]
    rows = [[bm.verts.new((u * half_width, -bulge * ((1 - u * u) * (1 - v ** 4)) ** .55, low + (high - low) * (v + 1) / 2)) for u in places] for v in places]
    for below, above in zip(rows, rows[1:]):
        for i in range(steps):
            bm.faces.new((below[i], below[i + 1], above[i + 1], above[i]))
    return bm


def body(tier):
    foil, trim = colours(tier)
    p = Part('body').slab(foil, zigzag(1.62, .1) + zigzag(0, -.08)[::-1], .2, .06).add(cushion(.71, .18, 1.62, .42), foil, at=(0, -.06, 0))
    p.box(trim, (1.48, .34, .13), .05, at=(0, 0, .16)).torus(trim, .44, .06, at=(0, -.52, 1.0), rot=(90, 0, 0))
    p.cyl(TOKENS['cardTier'][tier]['edge'], .44, .16, at=(0, -.36, 1.0), rot=(90, 0, 0))
    p.slab(material('#FFFFFF', glow=.1), star_outline(5, .35, .165), .14, .05, corner=.05, at=(0, -.58, 1.0))
    for i in range(tier + 1):
        p.ball(trim, .16, at=((i - tier / 2) * .22, -.42, .38))
    p.done()


def strip(tier):
    foil, trim = colours(tier)
    Part('strip').slab(foil, zigzag(2.02, -.08) + zigzag(1.56, .1)[::-1], .22, .06).box(trim, (1.48, .34, .13), .05, at=(0, 0, 1.8)).done()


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
    picture(kind, 480, 680, .97, lambda tier=tier: (body(tier), strip(tier)), FOIL_AMBIENT)
    picture(kind + '-body', 480, 580, .82, lambda tier=tier: body(tier), FOIL_AMBIENT)
    picture(kind + '-strip', 480, 180, 1.8, lambda tier=tier: strip(tier), FOIL_AMBIENT)
picture('watcher-left', 240, 300, .44, lambda: watcher(None, 20, 8))
picture('watcher-right', 240, 300, .44, lambda: watcher('nut', -20, -8))
picture('wheel', 800, 800, 0, wheel)
picture('pointer', 130, 160, 0, pointer)
