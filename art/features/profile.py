"""The medals of the achievements, each as an icon and as a model to turn, and the pencil of the name."""
from kit import *
import icons
from icons import disc, ngon
from models import Model

METALS = {'bronze': ('#F2A468', '#C9702F', 'leaf'), 'silver': ('#EEF3FF', '#93A5D6', 'blue'),
          'gold': ('sun', 'sunDark', 'red'), 'crystal': ('#B9F3FF', 'violet', 'pink')}


def snow(p):
    for turn in (0, 60, 120):
        p.box('blue', (.13, .14, .98), .04, rot=(0, turn, 0))
    for x, z in ngon(6, .33):
        p.slab('glass', ngon(4, .14), .2, .03, at=(x, 0, z))
    p.slab('paper', ngon(6, .16), .24, .03)


def blossom(p):
    for x, z in ngon(5, .27):
        p.ball('pink', (.44, .2, .44), at=(x, 0, z))
    p.ball('sun', .3, at=(0, -.07, 0))


def sunshine(p):
    disc(p.slab('brick', star_outline(10, .52, .34), .12, .03, corner=.03), '#FFE27A', .28, .22)


def leaf(p):
    for turn, length in ((-84, .5), (84, .5), (-42, .66), (42, .66), (0, .76)):
        a = math.radians(turn)
        p.ball('red' if turn % 84 == 0 else 'brick', (.27, .16, length), at=(math.sin(a) * length / 2, 0, math.cos(a) * length / 2 - .22), rot=(0, turn, 0))
    p.box('redDark', (.08, .12, .34), .03, at=(0, 0, -.34))


SEASONS = {'winter': snow, 'spring': blossom, 'summer': sunshine, 'autumn': leaf}
SIGNS = icons.ICONS | SEASONS
MEDALS = [(sign, metal) for sign in (*SEASONS, 'attack') for metal in ('bronze', 'silver', 'gold')] + [
    ('bolt', 'crystal'), ('up', 'bronze'), ('up', 'silver'), ('pack', 'gold'), ('coin', 'crystal'),
    ('brick', 'bronze'), ('shield', 'silver'), ('trophy', 'gold'), ('trophy', 'crystal'),
    ('league-shell', 'bronze'), ('league-jade', 'silver'), ('league-orchid', 'gold'), ('vip', 'crystal')]


def medal(p, sign, metal):
    face, edge, ribbon = METALS[metal]
    for s in (-1, 1):
        p.slab(ribbon, [(-.11, 0), (.11, 0), (.11, -.38), (0, -.3), (-.11, -.38)], .05, .015, at=(s * .13, .03, -.17), rot=(0, -s * 20, 0))
    p.slab(edge, star_outline(14, .45, .39), .12, .025, corner=.03, at=(0, 0, .08))
    disc(disc(p, face, .35, .17, at=(0, 0, .08)), 'paper', .29, .2, at=(0, 0, .08))
    mark = Part('sign')
    SIGNS[sign](mark)
    mark.bm.transform(Matrix.Translation((0, -.125, .08)) @ Matrix.Diagonal((.52, .3, .52, 1)))
    return p.join(mark)


def pencil(p):
    def piece(colour, outline):
        p.slab(colour, outline, .2, .03, corner=.02, rot=(0, 45, 0))
    piece('sun', [(-.15, .3), (.15, .3), (.15, -.26), (-.15, -.26)])
    piece('pink', [(-.15, .54), (.15, .54), (.15, .32), (-.15, .32)])
    piece('paper', [(-.15, -.27), (.15, -.27), (0, -.6)])


ICONS = {f'achievement-{s}-{m}': lambda p, s=s, m=m: medal(p, s, m).turn(10) for s, m in MEDALS} | {'profile-pencil': pencil}
MODELS = {f'achievement-{s}-{m}': Model(lambda s=s, m=m: medal(Part('medal'), s, m).turn(180).done(), detail=.5, reach=0, ground=False) for s, m in MEDALS}
