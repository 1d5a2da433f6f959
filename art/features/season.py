"""The four seasons' tokens and heroes, and the chests of the daily bonus."""
from arena import *
from icons import disc, ngon


def smile(p, y, z=0, x=0):
    for s in (-1, 1):
        p.ball('ink', (.06, .04, .1), at=(x + s * .09, y, z + .03))
    p.slab('ink', [(-.11, -.07), (.11, -.07), (.06, -.14), (-.06, -.14)], .03, 0, corner=.03, at=(x, y, z))


def moon(p):
    disc(disc(p, '#E9B93A', .43, .16), '#FFF0B0', .37, .2)
    for x, z, r in ((-.2, .2, .06), (.24, -.17, .05), (-.23, -.16, .035)):
        disc(p, '#F3D573', r, .22, at=(x, 0, z))
    smile(p, -.1)
    p.slab('glass', star_outline(5, .2, .1), .1, .02, corner=.03, at=(.31, -.12, .31), rot=(0, 14, 0))


def flake(p):
    for i in range(6):
        p.slab('glass', [(-.06, 0), (.06, 0), (.06, .29), (.16, .39), (.12, .44), (.055, .39), (0, .52), (-.055, .39), (-.12, .44), (-.16, .39), (-.06, .29)], .1, .02, corner=.015, rot=(0, i * 60, 0))
    p.slab('#8DD8F5', ngon(6, .33), .16, .04, corner=.05).slab('#FFFFFF', ngon(6, .28), .2, .04, corner=.05)
    smile(p, -.1, .02)


def blossom(p):
    for i in range(7):
        a = math.tau * i / 7
        p.ball('pink', (.3, .14, .38), at=(.31 * math.sin(a), .01 * (i % 2), .31 * math.cos(a)), rot=(0, math.degrees(a), 0))
    disc(disc(p, 'sunDark', .27, .17), 'sun', .23, .21)
    smile(p, -.105, .03)


def hero(kind, hats, middle, size, scale=1.):
    """A champion between two of his small friends."""
    def set_up():
        studio(640, 540, 48, True, sun=(38, 16, 24), strength=2.9, ambient=.75)
        champion(kind, at=(0, .3, 0), rot=(0, 3, 196), scale=scale)
        for hat, side in zip(hats, (-1, 1)):
            mob(kind=hat, at=(side * size * .36, -.55, 0), rot=(0, side * 9, 186 - side * 16), scale=size * .235)
        camera((0, -6, middle + .9), (0, 0, middle), ortho=size * .86)
    return set_up


CHESTS = {'wood': ('brick', 'brickDark', 'sun', 'sunDark'), 'gold': ('sun', 'sunDark', 'violet', 'violetDark'), 'blue': ('blue', 'blueDark', 'sun', 'sunDark')}


def lid(face, dark, band, rim):
    """Its hinge is the x axis; it lies towards -Y."""
    vault = lambda r, h: [(-.33 + r * math.cos(a), h * math.sin(a)) for a in (math.pi * i / 14 for i in range(15))]
    p = Part('lid').slab(face, vault(.31, .3), .9, .03, rot=(0, 0, 90)).box(rim, (.96, .68, .07), .025, at=(0, -.33, .02))
    p.box(dark, (.8, .52, .03), .012, at=(0, -.33, -.012)).slab(band, star_outline(5, .17, .08), .03, .01, corner=.025, at=(0, -.38, -.03), rot=(90, 0, 0))
    for x in (-.31, .31):
        p.slab(band, vault(.335, .33), .13, .02, rot=(0, 0, 90), at=(x, 0, 0))
    return p


def box(face, dark, band, rim):
    p = Part('box').box(face, (.9, .62, .46), .05, at=(0, 0, .23)).box(rim, (.96, .68, .07), .025, at=(0, 0, .45)).box(dark, (.93, .65, .06), .025, at=(0, 0, .04))
    for x in (-.31, .31):
        p.box(band, (.13, .67, .45), .025, at=(x, 0, .225))
        for z in (.13, .31):
            p.ball('paper', .05, at=(x, -.335, z))
    p.slab(rim, shield_outline(.29), .08, .02, corner=.04, at=(0, -.34, .36)).slab('paper', star_outline(5, .095, .045), .11, .012, corner=.015, at=(0, -.345, .37))
    return p


def chest_icon(colours):
    def fill(p):
        for part, place in ((box(*colours), (0, 0, -.42)), (lid(*colours), (0, .33, .07))):
            part.bm.transform(Matrix.Translation(place))
            p.join(part)
    return fill


def chest(colours, is_open):
    def set_up():
        studio(560, 560, 40, True, sun=(44, 14, 22), strength=2.7, ambient=.85)
        whole = group('chest', rot=(0, 0, -18))
        p = box(*colours)
        if is_open:
            p.ball('sun', (.84, .56, .26), at=(0, 0, .47))
            for i in range(26):
                a, d = i * 2.4, math.sqrt((i + .5) / 26)
                place = dict(at=(.35 * d * math.cos(a), .21 * d * math.sin(a), .5 + .12 * math.sqrt(1 - d * d)), rot=(30 + i * 37 % 30, i * 53 % 40 - 20, 0))
                p.cyl('sunDark', .085, .025, bevel=.006, sides=16, **place).cyl('#FFE27A', .066, .033, bevel=.005, sides=16, **place)
        p.done(parent=whole)
        lid(*colours).done(at=(0, .33, .49), rot=(-104 if is_open else 0, 0, 0), parent=whole)
        camera((0, -6, 2.5), (0.03, 0, .6), ortho=1.5)
    return set_up


def machine():
    """A glass globe full of stars on a red foot, with a key to wind it."""
    studio(440, 540, 48, True, sun=(40, 14, 22), strength=2.7, ambient=.85)
    p = Part('machine').cyl('redDark', .56, .12, bevel=.04).cyl('red', .5, .62, r2=.4, at=(0, 0, .1)).cyl('sun', .45, .1, at=(0, 0, .7))
    p.cyl('sun', .26, .09, at=(0, 0, 1.78)).ball('red', (.44, .44, .26), at=(0, 0, 1.87)).slab('sun', star_outline(5, .19, .1), .08, .025, corner=.03, at=(0, 0, 2.14))
    p.ball('#BDEFFF', (1.24, .5, 1.2), at=(0, .3, 1.27)).torus('#FFFFFF', .61, .035, at=(0, .1, 1.27), rot=(90, 0, 0))
    for i, (x, z) in enumerate(((-.26, .98), (.02, .95), (.29, 1.01), (-.37, 1.22), (-.1, 1.2), (.18, 1.22), (.4, 1.28), (-.2, 1.46), (.08, 1.47))):
        p.slab(('sun', 'sunDark', '#FFE27A')[i % 3], star_outline(5, .2, .105), .09, .025, corner=.035, at=(x, -.12 - .04 * (i % 3), z), rot=(0, i * 31, 0))
    p.box('sun', (.4, .2, .34), .07, at=(0, -.41, .32)).box('ink', (.28, .2, .22), .05, at=(0, -.425, .32))
    p.slab('sun', star_outline(5, .14, .075), .07, .02, corner=.025, at=(0, -.56, .26), rot=(-18, 12, 0))
    p.cyl('sunDark', .04, .24, at=(.42, 0, .44), rot=(0, 90, 0))
    for z in (.33, .55):
        p.torus('sun', .085, .04, at=(.72, 0, z), rot=(90, 0, 0))
    p.done(rot=(0, 0, -10))
    camera((0, -6, 2), (.06, 0, 1.1), ortho=2.5)


ICONS = {'season-moon': moon, 'season-flake': flake, 'season-blossom': blossom, **{f'chest-{name}': chest_icon(CHESTS[name]) for name in ('wood', 'gold')}}
PICTURES = {
    'season/fair': hero('bell', ('party', 'cap'), .74, 2.0),
    'season/stars': hero('wizard', ('bolt', 'tin'), .95, 2.55),
    'season/frost': hero('drum', ('cap', 'pot'), .74, 2.1),
    'season/blossom': hero('knight', ('crown', 'nut'), .76, 2.05),
    'season/machine': machine,
    **{f'chests/{name}{state}': chest(colours, bool(state)) for name, colours in CHESTS.items() for state in ('', '-open')},
}
