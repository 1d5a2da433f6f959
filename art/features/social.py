"""What players send each other: twelve faces, and the pictures of attacks, friends and gifts.  art/make feature social [NAME ...]"""
from features.heroes import *
from icons import arc

PICTURES = {}
HEART = [(.03 * 16 * math.sin(t) ** 3, .03 * (13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t)) + .06) for t in (math.tau * i / 40 for i in range(40))]
FRONT = -.42
ICONS = {}


# ---------------------------------------------------------------- emojis: a toy's head, seen from -Y

def emoji(colour):
    def add(draw):
        def fill(p):
            p.ball(colour, (.94, .7, .86), at=(0, 0, -.04)).cyl(colour, .13, .13, at=(0, 0, .36)).ball('paper', (.76, .36, .64), at=(0, -.23, -.01))
            draw(p)
            p.turn(16)
        ICONS['emoji-' + draw.__name__] = fill
    return add


def flat(p, colour, outline, x, z, size=1., tilt=0, out=0., corner=0):
    p.slab(colour, outline, .1, .008, corner=corner, at=(x, FRONT + .03 - out, z), rot=(0, tilt, 0), scale=(size, 1, size))


def stroke(p, x, z, length, tilt=0): p.box('ink', (length, .1, .05), .02, at=(x, FRONT + .03, z), rot=(0, tilt, 0))
def eye(p, x, z=.12, size=1.): p.ball('ink', (.13 * size, .1, .19 * size), at=(x, FRONT + .02, z)).ball('#FFFFFF', .05 * size, at=(x - .02, FRONT - .025, z + .04))
def glad(p, x, z=.07): flat(p, 'ink', arc(.1, .05, -90, 90), x, z)
def shut(p, x, z=.14): flat(p, 'ink', arc(.1, .045, 100, 260), x, z)
def smile(p, x=0, tilt=0): flat(p, 'ink', arc(.17, .05, 120, 240), x, .02, tilt=tilt)
def drop(p, x, z, s=1.): p.lathe([(0, 0, 'glass'), (.08, .04, 'glass'), (.075, .11, 'glass'), (0, .25, 'glass')], at=(x, FRONT, z), scale=s)


def grin(p, size=1.):
    flat(p, 'ink', [(-.19, 0), (.19, 0), (.12, -.19), (-.12, -.19)], 0, -.02, size, corner=.06)
    p.ball('red', (.17 * size, .06, .09 * size), at=(0, FRONT - .015, -.02 - .13 * size))


def both(draw, p, **k):
    for x in (-.16, .16):
        draw(p, x, **k)


@emoji('sun')
def laugh(p): both(glad, p, z=.09), grin(p, 1.15), drop(p, -.38, -.14), drop(p, .38, -.14)
@emoji('blue')
def wink(p): eye(p, -.16), glad(p, .16), smile(p, .02, -12)
@emoji('violet')
def cool(p):
    for s in (-1, 1):
        flat(p, 'ink', [(-.16, .1), (.16, .1), (.12, -.11), (-.12, -.11)], s * .18, .13, corner=.05), flat(p, 'glass', [(-.06, .05), (0, .05), (-.05, -.05), (-.09, -.05)], s * .18, .14, out=.01)
    stroke(p, 0, .19, .76), smile(p, .03, -18)
@emoji('pink')
def love(p): flat(p, 'red', HEART, -.17, .12, .3, -12), flat(p, 'red', HEART, .17, .12, .3, 12), smile(p)
@emoji('leaf')
def cheeky(p): glad(p, -.16), eye(p, .16, size=1.15), stroke(p, 0, -.07, .34), flat(p, 'red', [(-.1, 0), (.1, 0), (.09, -.24), (-.09, -.24)], .03, -.08, tilt=-10, corner=.07)
@emoji('red')
def fierce(p):
    both(eye, p, z=.08, size=.8), flat(p, 'ink', arc(.15, .05, -60, 60), 0, -.23)
    for s in (-1, 1):
        stroke(p, s * .16, .2, .24, -s * 24), p.cyl('redLight', .1, .3, r2=.01, bevel=0, at=(s * .27, 0, .24), rot=(0, s * 28, 0))
@emoji('brick')
def wow(p): both(eye, p, z=.14, size=1.15), p.ball('ink', (.16, .1, .2), at=(0, FRONT + .02, -.12))
@emoji('blueLight')
def sorry(p):
    both(eye, p, z=.07, size=.9), flat(p, 'ink', arc(.12, .045, -60, 60), 0, -.22), drop(p, .3, -.24, 1.15)
    for s in (-1, 1):
        stroke(p, s * .17, .22, .17, s * 22)
@emoji('tin')
def dizzy(p):
    for x in (-.16, .16):
        stroke(p, x, .12, .2, 45), stroke(p, x, .12, .2, -45)
    for i in range(4):
        stroke(p, -.12 + i * .08, -.11, .13, (-35, 35)[i % 2])
@emoji('mint')
def sleepy(p):
    both(shut, p), p.ball('ink', (.1, .1, .11), at=(0, FRONT + .02, -.11))
    flat(p, 'violet', [(-.12, .13), (.12, .13), (.12, .06), (-.01, -.06), (.12, -.06), (.12, -.13), (-.12, -.13), (-.12, -.06), (.01, .06), (-.12, .06)], .33, .42, tilt=12)
@emoji('blue')
def party(p):
    flat(p, 'sunDark', star_outline(5, .14, .07), -.16, .12), flat(p, 'sunDark', star_outline(5, .14, .07), .16, .12), grin(p, .9)
    p.lathe([(.22, 0, 'pink'), (.15, .11, 'paper'), (.09, .21, 'pink'), (0, .33, 'pink')], smooth=1, at=(.17, -.05, .25), rot=(0, 28, 0))
@emoji('violet')
def king(p):
    both(shut, p, z=.13), smile(p)
    p.slab('sun', [(-.25, 0), (.25, 0), (.32, .25), (.15, .14), (0, .29), (-.15, .14), (-.32, .25)], .3, .03, corner=.02, at=(-.02, -.12, .28), rot=(0, -6, 0))


# ---------------------------------------------------------------- pictures

def hero(build):
    def set_up():
        studio(720, 420, 32, True, sun=(46, 14, 22), strength=2.5, ambient=.82)
        build()
        camera((0, -12, 4), (0, 0, 1.1), ortho=3.1)
    PICTURES['features/' + build.__name__] = set_up


@hero
def attacks():
    plinth(0, .3, 5, 1, ('blue', 'blueDark'))
    toy(0, .3, .3, 1.75, hat='tin')
    Part('shield').slab('sun', shield_outline(1.05), .14, .04, corner=.07).slab('blue', shield_outline(.82), .2, .04, corner=.07).slab('paper', star_outline(4, .24, .09), .25, .01, corner=.02).done(at=(.62, -.7, .72), rot=(-8, 8, 14))
    toy(-1.7, -.3, 0, 1.2, 'red', turn=32, lean=-10), toy(1.8, -.2, .1, 1.15, 'red', turn=-30, lean=14)
    pennant(-1.35, .9, 0, 2.1, 'red', -1, .8), pennant(1.4, .9, 0, 2.1, 'red', 1, .8)


@hero
def friends():
    toy(0, 0, 0, 1.55, hat='party'), toy(-1.35, .2, 0, 1.35, 'green', turn=18, lean=-8), toy(1.35, .2, 0, 1.35, 'pink', turn=-18, lean=8)
    for x, z, size, tilt in ((-1.9, 1.95, .55, -14), (1.85, 2.0, .65, 12), (-.85, 2.05, .35, -8)):
        Part('heart').slab('red', HEART, .24, .09).done(at=(x, 0, z), rot=(0, tilt, 0), scale=size)


@hero
def gift():
    present(0, 0, 0, 1.55, 'pink', 'paper', 24), toy(-1.7, -.1, 0, 1.2, hat='party', turn=22), present(1.65, -.2, 0, .75, 'mint', 'sun', -18)
    stack(1.05, -1.1, 0, 3), star(1.6, 0, 1.8, .3, 14), star(-1.05, .4, 2.1, .2, -12)


def best_friend():
    """The avatar that ten friends bring."""
    studio(192, 192, 48, sun=(38, 16, 24), strength=2.5, ambient=.8)
    toy(0, 0, team='pink', hat='party', turn=-8, lean=4)
    for x, z, size, tilt in ((-.45, 1.2, .3, -16), (.46, 1.05, .24, 14)):
        Part('heart').slab('red', HEART, .24, .09).done(at=(x, 0, z), rot=(0, tilt, 0), scale=size)
    Part('wall').box(material('sun', glow=.25), (20, .1, 20), at=(0, 3, 0)).done()
    camera((0, -6, 1.22), (0, 0, .88), ortho=1.3)


PICTURES['../avatars/ProfileAvatars_24'] = best_friend
