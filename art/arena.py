"""What stands in an arena, and the sea around it. Roads run along Y and take the theme's three colours: ground, kerb, trim."""
from toys import *

ROAD = 12.  # between the kerbs


def ground(colour='sand', shade=1.):
    """A road's colours can be replaced by those of the level's theme; shade keeps neighbouring planks apart even then."""
    m = material(colour, name=f'ground.{shade}')
    m['shade'] = shade
    return m


def kerb():
    return material('sandShade', name='kerb')


def trim():
    return material('paper', name='trim')


def chip(at=(0, 0, 0), **k):
    """The building brick for crowds of flying ones: of the studs just the tops."""
    colour = material('brick', name='team.brick')
    p = Part('chip').box(colour, (.988, .488, .39), 0, at=(0, 0, .2))
    for x in (-.25, .25):
        p.plate(colour, [(x - .13, -.13, .49), (x + .13, -.13, .49), (x + .13, .13, .49), (x - .13, .13, .49)])
    return p.done(at=at, **k)


def brick(nx=2, ny=1, colour='brick', h=.4, at=(0, 0, 0), **k):
    """The building brick: 0.5 m per stud."""
    p = Part('brick').box(colour, (nx * .5 - .012, ny * .5 - .012, h - .01), .035, at=(0, 0, h / 2))
    for x in range(nx):
        for y in range(ny):
            p.cyl(colour, .15, .1, bevel=.025, sides=16, at=((x - (nx - 1) / 2) * .5, (y - (ny - 1) / 2) * .5, h - .01))
    return p.done(at=at, **k)


# ---------------------------------------------------------------- roads

def road(length=6, planks=4, at=(0, 0, 0), **k):
    """From y = 0 to its length; pieces join without a gap. The kerbs, a node of their own, stand outside the 12 metres."""
    p, step = Part('road'), length / planks
    nails = bmesh.new()
    for i in range(planks):
        y, cuts = step * (i + .5), (-6.04, -5.96, -5.5, -4.6, 4.6, 5.5, 5.96, 6.04)  # baked shade needs corners near the kerb
        for a, b in zip(cuts, cuts[1:]):
            p.box(ground('sand', (1, .94, .975, .915)[i % 4] * (.93 if abs(a + b) > 10.5 else 1)), (b - a + .01, step - .07, .3), 0, at=((a + b) / 2, y, -.15))
        for x in (-5.2, 5.2):
            for dy in (-.28, .28):
                nails.faces.new([nails.verts.new((x + .07 * math.cos(t), y + dy * step + .07 * math.sin(t), .004)) for t in (math.tau * k / 6 for k in range(6))])
    p.bm.normal_update()  # the pieces of a plank overlap: their ends, seen by nobody, would flicker through
    bmesh.ops.delete(p.bm, geom=[f for f in p.bm.faces if abs(f.normal.x) > .9 and abs(f.calc_center_median().x) < 6.1], context='FACES')
    p.add(nails, ground('sand', .72))
    root = p.done(at=at, **k)
    p = Part('kerb').box(material('sandDark', name='kerb.under'), (ROAD + 1.5, length, .5), 0, at=(0, length / 2, -.55))
    for s in (-1, 1):
        for i in range(0, planks, 2):
            p.box(kerb(), (.8, 2 * step - .04, .85), .17, at=(s * (ROAD / 2 + .4), step * (i + 1), .1))
        for i in range(planks):
            p.cyl(trim(), .21, .13, bevel=.05, sides=18, at=(s * (ROAD / 2 + .4), step * (i + .5), .51))
        x = s * (ROAD / 2 + 1.02)  # the piles that carry it
        p.cyl(material('sandDark', name='pile'), .3, 3.5, r2=.25, bevel=0, sides=14, at=(x, length / 2, -3.05)).cyl(trim(), .33, .16, bevel=.05, sides=16, at=(x, length / 2, .4))
        p.cyl(material('foam', name='shore.foam', glow=.3), .62, .02, bevel=0, sides=20, at=(x, length / 2, -2.98))
    p.done(parent=root)
    return root


def road_pad(r=8.4, rings=5, studs=28, at=(0, 0, 0), **k):
    """A round place: the path may leave it in any direction, so its rim lies flush."""
    p = Part('road-pad').cyl(material('sandDark', name='kerb.under'), r * .97, .5, r2=r, bevel=0, sides=56, at=(0, 0, -.8))
    for i in range(rings):  # planks in rings, like a turntable
        a, b = (r - 1) * i / rings, (r - 1) * (i + 1) / rings - .06
        n = (6, 12, 18, 24, 30, 36)[i]
        for j in range(n):
            t0, t1 = math.tau * (j + .5 * (i % 2)) / n, math.tau * (j + 1 + .5 * (i % 2)) / n
            gap = .03 / max(.4, (a + b) / 2)
            bm = bmesh.new()
            steps = max(1, 6 // (i + 1))
            ts = [t0 + gap + (t1 - t0 - 2 * gap) * s / steps for s in range(steps + 1)]
            outer, inner = [(b * math.cos(t), b * math.sin(t)) for t in ts], [(a * math.cos(t), a * math.sin(t)) for t in reversed(ts)] if a > .1 else [(0, 0)]
            top = [bm.verts.new((x, y, 0)) for x, y in outer + inner]
            bm.faces.new(top)
            p.add(bm, ground('sand', (1, .965, .985, .95)[(j + i) % 4]))
    p.cyl(material('sandDark', name='kerb.joint'), r - .9, .24, bevel=0, sides=56, at=(0, 0, -.26))
    bm = bmesh.new()
    n = 56
    profile = ((r - 1.02, -.3), (r - 1.02, .02), (r - .92, .07), (r - .12, .07), (r, -.03), (r, -.35))
    rows = [[bm.verts.new((q * math.cos(math.tau * a / n), q * math.sin(math.tau * a / n), z)) for a in range(n)] for q, z in profile]
    for u, v in zip(rows, rows[1:]):
        for a in range(n):
            bm.faces.new((u[a], u[(a + 1) % n], v[(a + 1) % n], v[a]))
    bmesh.ops.recalc_face_normals(bm, faces=bm.faces)
    if sum(f.normal.z for f in bm.faces) < 0:
        bmesh.ops.reverse_faces(bm, faces=bm.faces)
    p.add(bm, kerb())
    for i in range(studs):
        t = math.tau * (i + .5) / studs
        p.cyl(trim(), .21, .06, bevel=.03, sides=16, at=((r - .52) * math.cos(t), (r - .52) * math.sin(t), .055))
    return p.done(at=at, **k)


def pillar(at=(0, 0, 0), **k):
    """Stands on the road and parts a crowd: tall enough to be seen in the midst of one."""
    p = Part('pillar').cyl('tinDark', .68, .3, bevel=.06)
    for i in range(4):
        p.cyl(('paper', 'mint')[i % 2], .52, .45, bevel=.04, at=(0, 0, .3 + i * .45))
    return p.cyl('tin', .68, .24, bevel=.06, at=(0, 0, 2.1)).ball('sun', .7, at=(0, 0, 2.58)).done(at=at, **k)


def banner_post(team='blue', at=(0, 0, 0), **k):
    """Stands in the sea beside the road and shows whose end of it this is: node cloth, which hangs and swings."""
    root = Part('banner-post', team).cyl('sandDark', .3, 3.8, r2=.24, bevel=0, sides=14, at=(0, 0, -3.1)).cyl(material('foam', name='shore.foam', glow=.3), .66, .02, bevel=0, at=(0, 0, -2.98))
    root.cyl('paper', .09, 2.9, bevel=0, sides=12, at=(0, 0, .7)).cyl('paper', .07, 1.5, bevel=0, sides=10, at=(-.75, 0, 3.3), rot=(0, 90, 0))
    for x in (-.78, 0, .78):
        root.ball('sun', .3 if x == 0 else .2, at=(x, 0, 3.3 + .3 * (x == 0)))
    root = root.done(at=at, **k)
    cloth = [(-.6, 0), (-.6, -1.75), (-.3, -1.5), (0, -1.9), (.3, -1.5), (.6, -1.75), (.6, 0)]
    c = Part('cloth', team).slab('team', cloth, .07, .015).slab('paper', [(-.6, -.12), (-.6, -.3), (.6, -.3), (.6, -.12)], .09, 0)
    if team == 'red':  # the marks of the two sides, as their toys carry them
        c.slab('paper', [(-.34, -1.15), (-.08, -1.15), (-.3, -.55)], .1, .01, corner=.03).slab('paper', [(.34, -1.15), (.3, -.55), (.08, -1.15)], .1, .01, corner=.03)
    else:
        c.cyl('paper', .26, .1, bevel=.02, sides=18, at=(0, .05, -.85), rot=(90, 0, 0))
    c.done(at=(0, -.1, 3.28), parent=root)
    return root


def player_line(width=ROAD, at=(0, 0, 0), **k):
    """The rail on which the cannon glides, and the line that no enemy may cross."""
    p = Part('player-line').box('ink', (width, .62, .05), .02, at=(0, 0, .025)).box('tin', (width, .2, .1), .03, at=(0, 0, .06))
    for s in (-1, 1):
        p.box('tinDark', (.3, .7, .24), .06, at=(s * (width / 2 - .15), 0, .12))
    return p.done(at=at, **k)


def finish_line(width=4., at=(0, 0, 0), **k):
    """Chequered, between two posts: who runs over it first has won something."""
    p, n = Part('finish-line'), 16
    for i in range(n):
        for row in (0, 1):
            p.box(('ink', 'paper')[(i + row) % 2], (width / n, .3, .04), 0, at=((i + .5) * width / n - width / 2, row * .3 - .15, .02))
    for s in (-1, 1):
        p.cyl('paper', .1, 1.0, bevel=0, sides=12, at=(s * width / 2, 0, 0)).cyl('ink', .105, .2, bevel=0, sides=12, at=(s * width / 2, 0, .4)).ball('sun', .34, at=(s * width / 2, 0, 1.08))
    return p.done(at=at, **k)


# ---------------------------------------------------------------- gates

GATE = {'normal': ('#2FC6FF', 'paper', 'blue'), 'super': ('sun', 'sunDark', 'sunDark'), 'power': ('violet', 'paper', 'violetDark')}


def gate_post(kind='normal', h=1.5, at=(0, 0, 0), **k):
    """One for each end of a film."""
    _, post, knob = GATE[kind]
    return Part('gate-post').cyl(post, .19, .15, r2=.15).cyl(post, .1, h, bevel=.03, sides=16, at=(0, 0, .1)).ball(knob, .34, at=(0, 0, h + .14)).done(at=at, **k)


def gate_film(kind='normal', h=1.5, at=(0, 0, 0), **k):
    """One metre wide: the game stretches it between the posts. Cut into squares, so that it can ripple."""
    bm = bmesh.new()
    n, m = 16, 5
    rows = [[bm.verts.new((x / n - .5, 0, .12 + (h - .18) * z / m)) for x in range(n + 1)] for z in range(m + 1)]
    for z in range(m):
        for x in range(n):
            bm.faces.new((rows[z][x], rows[z][x + 1], rows[z + 1][x + 1], rows[z + 1][x]))
    p = Part('gate-film').add(bm, material(GATE[kind][0], alpha=.76, rough=.12, glow=.6))
    return p.box('#FFFFFF', (1, .09, .07), 0, at=(0, 0, h * .98)).box('#FFFFFF', (1, .07, .05), 0, at=(0, 0, .12)).done(at=at, **k)


def gate_rail(at=(0, 0, 0), **k):
    """A metre of the track on which a gate slides."""
    return Part('gate-rail').box('ink', (1, .3, .03), 0, at=(0, 0, .015)).box('tin', (1, .1, .06), 0, at=(0, 0, .03)).done(at=at, **k)


# ---------------------------------------------------------------- obstacles

def wall(length=2, h=.8, at=(0, 0, 0), **k):
    """Stone that nothing breaks."""
    p, rows = Part('wall'), round(h / .4)
    for r in range(rows):
        n = max(1, round(length / .8))
        w = length / n
        for i in range(n + r % 2):
            a, b = max(0, (i - r % 2 / 2) * w), min(length, (i + 1 - r % 2 / 2) * w)
            p.box(('tin', '#CDD7EA')[(i + r) % 2], (b - a - .02, .6, .39), .05, at=((a + b) / 2 - length / 2, 0, .2 + r * .4))
    n = round(length / .5)
    for i in range(n):
        p.cyl('#CDD7EA', .13, .09, bevel=.03, sides=14, at=((i + .5) * length / n - length / 2, 0, rows * .4 - .01))
    return p.done(at=at, **k)


def barrier(length=2, rows=3, colours=('brick', '#FF9A54', 'brickDark'), at=(0, 0, 0), **k):
    """Bricks that units break: hits take them off from the top."""
    p = Part('barrier')
    n = round(length / .7)
    w = length / n
    for r in range(rows):
        for i in range(n + r % 2):
            a, b = max(0, (i - r % 2 / 2) * w), min(length, (i + 1 - r % 2 / 2) * w)
            x = (a + b) / 2 - length / 2
            p.box(colours[(i * 2 + r) % 3], (b - a - .02, .7, .43), .06, at=(x, 0, .22 + r * .44))
            for y in (-.17, .17):  # studs show wherever the bricks above are gone
                for s in (-1, 1) if b - a > w * .6 else (0,):
                    p.cyl(colours[0], .11, .07, bevel=0, sides=20, at=(x + s * w / 4, y, .43 + r * .44))
    return p.done(at=at, **k)


def bellows(length=1., at=(0, 0, 0), **k):
    """A fence of folds: the game pulls it apart and squeezes it, like an accordion."""
    n, p = 8, Part('bellows')
    fold = [((i / n - .5) * length, (.17, .33)[i % 2]) for i in range(n + 1)]
    for i in range(n):
        (a, u), (b, v) = fold[i], fold[i + 1]
        p.slab((material('red', glow=.25), material('paper', glow=.5))[i % 2], [(a, -u), (b, -v), (b, v), (a, u)], 1.15, 0, at=(0, 0, .62), rot=(-90, 0, 0))
    for z in (.06, 1.24):
        p.box('ink', (length, .3, .1), 0, at=(0, 0, z))
    return p.done(at=at, **k)


def crane(reach=4.4, height=6.2, at=(0, 0, 0), **k):
    """Stands beside the road and holds things over it, towards +X: node hook at its tip."""
    root = Part('crane').cyl('sandDark', .75, 3.4, r2=.65, bevel=0, at=(0, 0, -3.1)).cyl(material('foam', name='shore.foam', glow=.3), 1.15, .02, bevel=0, at=(0, 0, -2.98)).cyl('ink', .8, .4, bevel=.06, at=(0, 0, .3))
    for i in range(6):
        root.box(('sun', 'ink')[i % 2], (.5, .5, (height - .7) / 6), .03, at=(0, 0, .7 + (i + .5) * (height - .7) / 6))
    root.box('red', (1.0, .95, .9), .14, at=(-.1, 0, height - .2)).box('glass', (.3, .98, .4), .06, at=(.32, 0, height - .12)).box('sun', (reach + 1.8, .34, .34), .05, at=(reach / 2 - .8, 0, height + .42)).box('tinDark', (.8, .7, .8), .1, at=(-1.5, 0, height + .2))
    for i in range(4):
        root.box('ink', (.36, .37, .37), .04, at=(reach * (i + .8) / 4.3, 0, height + .42))
    root = root.ball('red', .5, at=(reach, 0, height + .42)).done(at=at, **k)
    group('hook', at=(reach, 0, height + .3), parent=root)
    return root


def crate(size=1., at=(0, 0, 0), **k):
    """Breakable block; the game draws its number above."""
    s = size
    p = Part('crate').box('brick', (s, s, s), .08 * s, at=(0, 0, s / 2))
    for x in (-1, 1):
        for y in (-1, 1):
            p.box('brickDark', (.2 * s, .2 * s, 1.04 * s), .04 * s, at=(x * .43 * s, y * .43 * s, s / 2)).cyl('brick', .15 * s, .1 * s, sides=16, at=(x * .2 * s, y * .2 * s, s * .99))
    return p.done(at=at, **k)


def bumper(at=(0, 0, 0), **k):
    return Part('bumper').cyl('ink', .55, .12, bevel=.04).lathe([(.46, .08, 'paper'), (.46, .3, 'red'), (.5, .45, 'red'), (.42, .66, 'paper'), (.2, .78, 'paper'), (0, .8, 'paper')]).done(at=at, **k)


def spinner(length=3.4, at=(0, 0, 0), **k):
    """Turning bar: root and arm (pivot in the middle)."""
    root = Part('spinner').cyl('ink', .5, .16, bevel=.05).cyl('tin', .3, .5, at=(0, 0, .1)).done(at=at, **k)
    a = Part('arm').cyl('sun', .36, .34, bevel=.08, at=(0, 0, -.17))
    for s in (-1, 1):
        a.ball('red', .62, at=(s * length / 2, 0, 0))
        for i in range(5):
            a.cyl(('paper', 'red')[i % 2], .15, (length / 2 - .2) / 5, bevel=0, sides=14, at=(s * (.2 + i * (length / 2 - .2) / 5) if s > 0 else -(.2 + (i + 1) * (length / 2 - .2) / 5), 0, 0), rot=(0, 90, 0))
    a.done(at=(0, 0, .55), parent=root)
    return root


def sweeper(length=4., at=(0, 0, 0), **k):
    """A broom that swings about its post at the edge: node arm, pivot at the post."""
    root = Part('sweeper').cyl('ink', .5, .16, bevel=.05).cyl('tin', .26, .9, at=(0, 0, .1)).ball('sun', .5, at=(0, 0, 1.05)).done(at=at, **k)
    a = Part('arm').cyl('violet', .32, .3, bevel=.06, at=(0, 0, .22)).box('violet', (length - .3, .26, .3), .08, at=(length / 2, 0, .38))
    n = round((length - .6) / .28)
    for i in range(n):
        for s in (-1, 1):
            a.box(('sun', 'sunDark')[i % 2], (.25, .12, .46), .03, at=(.6 + i * .28, s * .12, .2), rot=(s * 14, 0, 0))
    a.ball('red', .46, at=(length, 0, .38)).done(at=(0, 0, .1), parent=root)
    return root


def roller(length=2.6, at=(0, 0, 0), **k):
    """Studded roller that pushes units back: node drum, pivot on its axle."""
    root = Part('roller')
    for s in (-1, 1):
        root.slab('ink', [(-.3, 0), (.3, 0), (.14, .62), (-.14, .62)], .12, .03, corner=.1, at=(s * (length / 2 + .1), 0, 0), rot=(0, 0, 90))
    root = root.done(at=at, **k)
    p = Part('drum').cyl('violet', .42, length, bevel=.1, at=(-length / 2, 0, 0), rot=(0, 90, 0))
    for i in range(int(length / .45)):
        for a in range(8):
            t = math.tau * (a + i % 2 / 2) / 8
            p.ball('sun', .18, at=(-length / 2 + .3 + i * .45, .43 * math.cos(t), .43 * math.sin(t)))
    p.done(at=(0, 0, .5), parent=root)
    return root


def push_block(width=4., at=(0, 0, 0), **k):
    """Both crowds push against it. It takes the colours of the side that is winning."""
    p = Part('push-block').box('teamDark', (width, 1.0, .3), .08, at=(0, 0, .25)).box('team', (width, 1.1, .75), .12, at=(0, 0, .72))
    n = round(width / .66)
    for i in range(n):
        for y in (-.26, .26):
            p.cyl('teamLight', .17, .1, bevel=.03, sides=16, at=((i + .5) * width / n - width / 2, y, 1.08))
    for s in (-1, 1):  # cushions for the heads that push, and wheels
        p.box('paper', (width * .92, .14, .4), .06, at=(0, s * .58, .66))
        for x in (-1, 1):
            p.cyl('ink', .24, .16, bevel=.04, at=(x * (width / 2 - .42) - .08, s * .4, .24), rot=(0, 90, 0))
        for x in (-.3, 0, .3):
            p.slab('tin', [(-.16, -.12), (0, .06), (.16, -.12), (.16, .02), (0, .2), (-.16, .02)], .05, .01, at=(x * width, s * .65, .66), rot=(0, 0, 0 if s < 0 else 180))
    return p.done(at=at, **k)


def draw_bridge(width=ROAD, height=5., at=(0, 0, 0), **k):
    """Stands upright and falls towards +Y when it is pushed: node bridge, pivot at its foot. Chains start at the nodes chain-left and chain-right."""
    root = Part('draw-bridge').box('sandDark', (width + .4, .5, .3), .06, at=(0, 0, -.1))
    for s in (-1, 1):
        root.box('tin', (.8, .9, 3.4), .12, at=(s * (width / 2 + .4), 0, 1.7)).box('paper', (1.0, 1.1, .3), .08, at=(s * (width / 2 + .4), 0, 3.4)).cyl('teamDark', .6, .8, r2=.06, bevel=.03, at=(s * (width / 2 + .4), 0, 3.54))
        for i in range(4):
            root.box('#CDD7EA', (.84, .94, .36), .06, at=(s * (width / 2 + .4), 0, .3 + i * .84))
    root = root.done(at=at, **k)
    b, n = Part('bridge'), 12
    for i in range(n):
        w = width / n
        b.box(('sandDark', '#B9793B')[i % 2], (w - .04, .22, height), .04, at=((i + .5) * w - width / 2, 0, height / 2))
    for z in (.5, height / 2, height - .5):
        b.box('tinDark', (width, .3, .3), .05, at=(0, 0, z))
        for i in range(n):
            b.ball('tin', .16, at=((i + .5) * width / n - width / 2, .15, z)).ball('tin', .16, at=((i + .5) * width / n - width / 2, -.15, z))
    b = b.done(parent=root)
    for s, side in ((-1, 'left'), (1, 'right')):
        group(f'chain-{side}', at=(s * (width / 2 - .3), 0, height - .5), parent=b)
    return root


# ---------------------------------------------------------------- ways

def portal(rim='violet', at=(0, 0, 0), **k):
    """A way in and its way out have the same colour. Node swirl turns about Y."""
    light = {'violet': 'pink', 'mint': 'paper'}[rim]
    p = Part(f'portal').box('ink', (1.7, .6, .16), .05, at=(0, 0, .08)).torus(rim, .95, .17, at=(0, 0, 1.12), rot=(90, 0, 0))
    for i in range(10):
        t = math.tau * (i + .5) / 10
        p.ball(light, .2, at=(.95 * math.cos(t), -.14, 1.12 + .95 * math.sin(t))).ball(light, .2, at=(.95 * math.cos(t), .14, 1.12 + .95 * math.sin(t)))
    root = p.done(at=at, **k)
    s = Part('swirl')
    for arm in range(3):  # three curved blades of light
        bm, n = bmesh.new(), 9
        inner, outer = [], []
        for i in range(n + 1):
            t, r = math.tau * arm / 3 + i * .24, .86 * (1 - i / n * .96)
            inner.append(bm.verts.new((r * math.cos(t), 0, r * math.sin(t))))
            outer.append(bm.verts.new((r * math.cos(t + 1.25), 0, r * math.sin(t + 1.25))))
        for i in range(n):
            bm.faces.new((inner[i], inner[i + 1], outer[i + 1], outer[i]))
        s.add(bm, material('#FFFFFF', alpha=.5, glow=.8))
    s.slab(material(rim, alpha=.75, glow=.7), [(.84 * math.cos(math.tau * i / 28), .84 * math.sin(math.tau * i / 28)) for i in range(28)], .04, 0)
    s.done(at=(0, 0, 1.12), parent=root)
    return root


def chevron(p, colour, width, y, z=.08):
    return p.slab(colour, [(-.7, 0), (0, .42), (.7, 0), (.7, .3), (0, .72), (-.7, .3)], .06, .015, corner=.04, at=(0, y, z), rot=(-90, 0, 0), scale=(width / 2.2, 1, .9))


def booster(width=2.2, at=(0, 0, 0), **k):
    """Speed strip on the floor, pointing to +Y: its chevrons are nodes."""
    p = Part('turbo').box('blueDark', (width, 2.2, .06), .03, at=(0, 0, .03))
    for s in (-1, 1):
        p.box('ink', (.12, 2.2, .12), .04, at=(s * width / 2, 0, .06))
    root = p.done(at=at, **k)
    for i in range(3):
        chevron(Part(f'chevron-{i}'), material('sun', glow=.35), width, -.36).done(at=(0, -.61 + i * .62, 0), parent=root)
    return root


def guide(at=(0, 0, 0), **k):
    """Shows units another way: a flat arrow with a stud, pointing to +Y."""
    outline = [(-.28, -.8), (.28, -.8), (.28, .1), (.66, .1), (0, .85), (-.66, .1), (-.28, .1)]
    p = Part('guide').slab('paper', [(x * 1.2, z * 1.13) for x, z in outline], .06, .02, corner=.1, at=(0, 0, .03), rot=(-90, 0, 0)).slab('leaf', outline, .1, .02, corner=.08, at=(0, 0, .06), rot=(-90, 0, 0))
    return p.cyl('leafDark', .14, .06, at=(0, -.4, .1)).done(at=at, **k)


def magnet_field(at=(0, 0, 0), **k):
    """Rings on the road, and above them a magnet that pulls towards +Y: node magnet."""
    p = Part('magnet-field').box('violetDark', (1.5, 1.8, .05), .02, at=(0, 0, .025))
    for i in range(3):
        chevron(p, material('pink', glow=.4), 1.9, -.8 + i * .5, .05)
    root = p.done(at=at, **k)
    magnet(at=(0, .75, 1.25), rot=(-62, 0, 0), scale=(1.1, 1.1, 1), parent=root)
    return root


def door(width=3., at=(0, 0, 0), **k):
    """Two leaves that slide into the posts: nodes left and right. One metre and a half high."""
    p = Part('door')
    for s in (-1, 1):
        p.box('tinDark', (.5, .6, 1.7), .1, at=(s * (width / 2 + .25), 0, .85)).box('sun', (.56, .66, .16), .05, at=(s * (width / 2 + .25), 0, 1.4)).ball('red', .3, at=(s * (width / 2 + .25), 0, 1.78))
    root = p.box('ink', (width, .34, .05), .01, at=(0, 0, .025)).done(at=at, **k)
    for s, side in ((-1, 'left'), (1, 'right')):
        w = width / 2
        d = Part(side).box('tin', (w - .02, .26, 1.35), .06, at=(s * w / 2, 0, .72))
        for z in (.3, .72, 1.14):
            d.box('sun', (w - .06, .3, .12), .03, at=(s * w / 2, 0, z))
        d.done(parent=root)
    return root


# ---------------------------------------------------------------- opponents

def mouth(p, y, z=.2, s=1.):
    """The dark door that sends units."""
    arch = [(-.66, 0), (.66, 0), (.66, .95), (.4, 1.42), (0, 1.58), (-.4, 1.42), (-.66, .95)]
    p.slab('paper', [(x * 1.28 * s, h * 1.15 * s) for x, h in arch], .5, .08, corner=.12, at=(0, y, z)).slab('ink', [(x * s, h * s) for x, h in arch], .5, .02, corner=.08, at=(0, y - .1, z + .02))
    for i in (-1, 1):  # two eyes glow in the dark: somebody is at home
        p.dome(material('sun', glow=.9), (.16 * s, .06, .2 * s), 10, 2, at=(i * .2 * s, y - .345, z + .8 * s), rot=(0, 0, 180))
    return p


def banner(p, x, y, z, s=1.):
    p.cyl('paper', .06 * s, 1.6 * s, at=(x, y, z))
    return p.slab('team', [(0, 0), (1.25 * s, .1 * s), (.95 * s, .45 * s), (1.25 * s, .8 * s), (0, .9 * s)], .07, .02, corner=.06, at=(x + .05 * s, y, z + .65 * s))


def rubble(p, r, count, rnd, z=.28):
    for i in range(count):
        a, d = rnd.uniform(0, math.tau), r * rnd.uniform(.5, 1.1)
        p.box(('team', 'teamDark', 'teamLight', 'paper')[i % 4], (.62, .42, .36), .06, at=(d * math.cos(a), d * math.sin(a), z + rnd.uniform(0, .25)), rot=(rnd.uniform(-30, 30), rnd.uniform(-30, 30), rnd.uniform(0, 180)))


def tower(team='red', levels=2, stage=0, at=(0, 0, 0), **k):
    """Round tower. stage 0 whole, 1 cracked, 2 broken, 3 rubble."""
    rnd, p, r = random.Random(levels), Part('tower', team), 1.75
    p.cyl('sandShade', 2.15, .3, bevel=.1)
    z, rows, n = .3, levels * 3, 14
    keep = (rows, rows, max(1, round(rows * .7)), 1)[stage]
    for i in range(keep):
        c = ('teamDark', 'team', 'paper')[i % 3]  # white rings set it off from the red crowd at its foot
        for a in range(n):
            t = math.tau * (a + (i % 2) / 2) / n
            if stage and rnd.random() < (0, .07, .16 + .5 * (i == keep - 1), .45)[stage]:
                continue
            out = stage * rnd.uniform(-.03, .09)
            p.box(c if (a + i) % 5 or c == 'paper' else 'teamLight', (2 * r * math.sin(math.pi / n) * .99, .5, .49), .07, at=((r - .2 + out) * math.cos(t), (r - .2 + out) * math.sin(t), z + .25), rot=(0, stage * rnd.uniform(-3, 3), math.degrees(t) + 90))
        z += .5
        r -= .035
    core = r - (.25 if not stage else .42)
    p.cyl('ink' if stage else 'teamDark', core, z - .4 - (.3 if stage > 1 else 0), bevel=0, at=(0, 0, .3))
    if stage < 2:
        p.cyl('paper', r + .2, .28, bevel=.09, at=(0, 0, z))
        for a in range(8):
            t = math.tau * (a + .5) / 8
            if stage and a in (1, 4, 6):
                continue
            p.box('paper', (.62, .42, .5), .1, at=(r * math.cos(t), r * math.sin(t), z + .48), rot=(0, 0, math.degrees(t) + 90))
        p.cyl('teamDark', 1.0, .9, r2=.12, bevel=.05, at=(0, 0, z + .28), rot=(0, stage * 7, 0))
        banner(p, 0, 0, z + 1.0) if not stage else None
    if stage < 3:
        mouth(p, -1.62)
    rubble(p, 1.8, (0, 3, 10, 22)[stage], rnd)
    return p.turn(180).done(at=at, **k)


def fort(team='red', stage=0, at=(0, 0, 0), **k):
    """A square keep with four corner posts."""
    rnd, p, w, rows = random.Random(9), Part('fort', team), 3.4, 9
    p.box('sandShade', (w + 1, w + 1, .3), .1, at=(0, 0, .15))
    keep = (rows, rows, 6, 1)[stage]
    for r in range(keep):
        n = 5
        b = w / n
        for i in range(n + r % 2):
            x0, x1 = max(0, (i - r % 2 / 2) * b), min(w, (i + 1 - r % 2 / 2) * b)
            x = (x0 + x1) / 2 - w / 2
            for side in range(4):
                if stage and rnd.random() < (0, .07, .16 + .4 * (r == keep - 1), .45)[stage]:
                    continue
                a = side * 90
                c, s = round(math.cos(math.radians(a))), round(math.sin(math.radians(a)))
                y = -(w / 2 - .25) + stage * rnd.uniform(-.07, .03)
                p.box(('team', 'team', 'teamDark')[r % 3] if (i * 3 + r + side) % 5 else 'teamLight', (x1 - x0 - .015, .5, .49), .07, at=(x * c - y * s, x * s + y * c, .55 + r * .5), rot=(0, 0, a))
    z = .3 + keep * .5
    core = max(.1, z - (.5 if stage < 2 else .8))
    p.box('ink' if stage else 'teamDark', (w - .7, w - .7, core), 0, at=(0, 0, .3 + core / 2))
    for x in (-1, 1):
        for y in (-1, 1):
            h = (z + .7, z + .5, 2.2 + .8 * (x == y), .5)[stage]
            p.cyl('paper', .48, h, bevel=.08, sides=20, at=(x * w / 2, y * w / 2, .2))
            if stage < 2 and not (stage == 1 and x == y == 1):
                p.cyl('teamDark', .62, .9, r2=.05, bevel=.04, sides=20, at=(x * w / 2, y * w / 2, .2 + h))
    if stage < 2:
        for side in range(4):
            a = math.radians(side * 90)
            for i in (-1, 0, 1):
                if stage and (side + i) % 3 == 0:
                    continue
                x, y = i * .85, -(w / 2 - .2)
                p.box('paper', (.52, .46, .5), .1, at=(x * math.cos(a) - y * math.sin(a), x * math.sin(a) + y * math.cos(a), z + .24), rot=(0, 0, side * 90))
        if not stage:
            banner(p, 0, 0, z - .1, 1.2)
    if stage < 3:
        mouth(p, -w / 2 + .08, s=1.05)
    rubble(p, 2.1, (0, 3, 12, 26)[stage], rnd)
    return p.turn(180).done(at=at, **k)


def castle(team='red', stage=0, at=(0, 0, 0), **k):
    """The last enemy: a gatehouse between two towers, with a keep behind."""
    rnd, p, w = random.Random(4), Part('castle', team), 5.2
    p.slab('sandShade', [(-5.0, -2.6), (5.0, -2.6), (5.0, 2.6), (-5.0, 2.6)], .3, .1, corner=1.2, at=(0, 0, .15), rot=(-90, 0, 0))
    rows = (6, 6, 3, 1)[stage]
    lost = lambda top: stage and rnd.random() < (0, .05, .14 + .4 * top, .45)[stage]
    for r in range(rows):
        n = 6
        b = w / n
        for i in range(n + r % 2):
            x0, x1 = max(0, (i - r % 2 / 2) * b), min(w, (i + 1 - r % 2 / 2) * b)
            if not lost(r == rows - 1):
                p.box(('team', 'team', 'teamDark')[r % 3] if (i * 2 + r) % 5 else 'teamLight', (x1 - x0 - .015, .6, .49), .07, at=((x0 + x1) / 2 - w / 2, -.9 + stage * rnd.uniform(-.06, .04), .55 + r * .5))
    z = .3 + rows * .5
    core = max(.1, z - .8)
    p.box('ink' if stage else 'teamDark', (w, 1.6, core), 0, at=(0, .1, .3 + core / 2))
    if stage < 2:
        p.box('paper', (w, 1.0, .26), .08, at=(0, -.8, z + .1))
        for i in range(5):
            if not (stage and i in (1, 3)):
                p.box('paper', (.6, .5, .5), .1, at=((i - 2) * 1.05, -1.0, z + .45))
    for x in (-1, 1):  # side towers
        rr, n, tall = 1.15, 11, (8, 8, 4 + (x > 0), 1)[stage]
        for r in range(tall):
            for a in range(n):
                t = math.tau * (a + r % 2 / 2) / n
                if not lost(r == tall - 1):
                    p.box(('teamDark' if r % 4 == 3 else 'team') if (a * 2 + r) % 7 else 'teamLight', (2 * rr * math.sin(math.pi / n), .44, .49), .07, at=(x * 3.3 + (rr - .2) * math.cos(t), -.5 + (rr - .2) * math.sin(t), .55 + r * .5), rot=(0, 0, math.degrees(t) + 90))
        top = .3 + tall * .5
        p.cyl('ink' if stage else 'teamDark', rr - .34, max(.2, top - .6), bevel=0, at=(x * 3.3, -.5, .3))
        if stage < 2:
            p.cyl('paper', rr + .18, .26, bevel=.08, at=(x * 3.3, -.5, top))
            for a in range(7):
                t = math.tau * a / 7
                p.box('paper', (.46, .34, .42), .08, at=(x * 3.3 + rr * math.cos(t), -.5 + rr * math.sin(t), top + .42), rot=(0, 0, math.degrees(t) + 90))
            p.cyl('teamDark', .95, 1.5, r2=.06, bevel=.05, at=(x * 3.3, -.5, top + .24), rot=(0, stage * x * 8, 0)).ball('sun', .3, at=(x * 3.3, -.5, top + 1.8) if not stage else (x * 3.3 + .2, -.5, top + 1.7))
    if stage < 2:  # the keep
        p.box('team', (2.6, 1.6, 3.0), .1, at=(0, 1.0, z + .6)).box('paper', (2.9, 1.9, .3), .09, at=(0, 1.0, z + 2.1))
        for x in (-1, 0, 1):
            p.box('paper', (.55, .5, .5), .1, at=(x * 1.1, .3, z + 2.45))
        for x in (-.6, .6):
            p.slab('paper', [(-.28, 0), (.28, 0), (.28, .6), (0, .9), (-.28, .6)], .12, .03, corner=.1, at=(x, .2, z + .9)).slab('ink', [(-.18, .08), (.18, .08), (.18, .55), (0, .76), (-.18, .55)], .16, .02, corner=.06, at=(x, .18, z + .9))
        if not stage:
            banner(p, 0, 1.1, z + 2.2, 1.5)
    if stage < 3:
        mouth(p, -1.12, s=1.3)
    rubble(p, 3.2, (0, 5, 18, 40)[stage], rnd)
    return p.turn(180).done(at=at, **k)


def flag(at=(0, 0, 0), **k):
    """A pole with a board for a player's picture, 0.9 m square: node picture in its middle."""
    root = Part('flag').cyl('sandShade', .3, .12).cyl('paper', .06, 2.4, at=(0, 0, .1)).ball('sun', .2, at=(0, 0, 2.55)).box('team', (1.1, .1, 1.1), .06, at=(0, .06, 1.75)).box('paper', (.94, .12, .94), .04, at=(0, .07, 1.75)).done(at=at, **k)
    group('picture', at=(0, .135, 1.75), parent=root)
    return root


def chest(at=(0, 0, 0), **k):
    """Full of coins: node lid, hinge at the back."""
    p = Part('chest').box('brickDark', (1.5, 1.0, .75), .08, at=(0, 0, .4))
    for x in (-.5, .5):
        p.box('sun', (.18, 1.08, .8), .04, at=(x, 0, .41))
    rnd = random.Random(2)
    for i in range(16):
        p.cyl('sun', .16, .06, bevel=.02, sides=14, at=(rnd.uniform(-.55, .55), rnd.uniform(-.3, .3), .74 + rnd.uniform(0, .08)), rot=(rnd.uniform(-25, 25), rnd.uniform(-25, 25), 0))
    root = p.done(at=at, **k)
    q = Part('lid').slab('brick', [(-.5, 0), (.5, 0), (.47, .22), (.3, .38), (-.3, .38), (-.47, .22)], 1.5, .05, corner=.1, at=(0, -.5, 0), rot=(0, 0, 90))
    for x in (-.5, .5):
        q.slab('sun', [(-.54, 0), (.54, 0), (.51, .25), (.32, .43), (-.32, .43), (-.51, .25)], .18, .03, corner=.1, at=(x, -.5, 0), rot=(0, 0, 90))
    q.slab('sunDark', shield_outline(.36), .12, .03, corner=.05, at=(0, -1.04, .02)).done(at=(0, .5, .78), parent=root)
    return root


# ---------------------------------------------------------------- the sea and the air

def island(r=4, tiers=2, trees=3, seed=1, top_colours=('leaf', '#74DD74'), rock='sandShade', leaves=('leafDark', 'leaf', 'mint', 'pink'), at=(0, 0, 0), **k):
    """Terraces of pale rock with grass on top, set off the middle; ball trees; a ring of foam."""
    rnd, p, z, x, y = random.Random(seed), Part('island'), 0, 0, 0
    p.shore(r, .02, seed).cyl('sand', r, r * .12, r2=r * .93, bevel=r * .04, sides=40)
    z, rr = r * .1, r * .8
    for i in range(tiers):
        a = rnd.uniform(0, math.tau)
        x, y, h = x + rr * .18 * i * math.cos(a), y + rr * .18 * i * math.sin(a), r * (.26 - .08 * i)
        p.cyl(rock, rr * .97, h, r2=rr * .9, bevel=r * .02, sides=36, at=(x, y, z)).cyl(top_colours[i % 2], rr * .97, r * .1, bevel=r * .035, sides=36, at=(x, y, z + h - r * .03))
        z, top, rr = z + h + r * .06, rr, rr * .52
    for _ in range(trees):
        a, d, s = rnd.uniform(0, math.tau), rnd.uniform(.05, .4) * top, rnd.uniform(.15, .23) * r
        p.cyl('brickDark', s * .16, s, bevel=0, sides=10, at=(x + d * math.cos(a), y + d * math.sin(a), z - .05)).ball(rnd.choice(leaves), s * 1.3, at=(x + d * math.cos(a), y + d * math.sin(a), z + s * 1.2))
    return p.done(at=at, **k)


def islet(at=(0, 0, 0), **k):
    """A spot of sand with rocks, for the water beside the road; something may grow on it."""
    p = Part('islet').shore(1.7, .02, 4).cyl('sand', 1.7, .3, r2=1.4, bevel=.1).cyl('sandShade', .8, .3, r2=.55, bevel=.08, at=(.2, .2, .25))
    return p.ball('tin', (.8, .7, .6), at=(-1.0, -.5, .28)).ball('tinDark', (.46, .46, .4), at=(-.55, -.95, .26)).ball('tin', (.4, .4, .4), at=(1.05, -.55, .24)).done(at=at, **k)


def duck(at=(0, 0, 0), **k):
    """Swims beside the road."""
    p = Part('duck').cyl(material('foam', name='shore.foam', glow=.3), .95, .02, bevel=0, at=(0, 0, .01)).ball('sun', (1.3, 1.7, 1.0), at=(0, 0, .34)).ball('sun', (.5, .7, .5), at=(0, -.8, .66), rot=(-35, 0, 0)).ball('sun', .95, at=(0, .5, 1.16))
    p.ball('brick', (.5, .45, .16), at=(0, 1.0, 1.06)).ball('red', (.4, .36, .1), at=(0, .98, .97))
    for s in (-1, 1):
        p.ball('sunDark', (.3, .95, .5), at=(s * .58, -.1, .5), rot=(-12, 0, 0)).ball('ink', .15, at=(s * .27, .86, 1.3)).ball('#FFFFFF', .06, at=(s * .27 - .02, .93, 1.34))
    return p.done(at=at, **k)


def cloud(s=1., seed=1, at=(0, 0, 0), **k):
    rnd, p = random.Random(seed), Part('cloud')
    for i in range(5):
        d = 1 - abs(i - 2) * .26
        p.ball(material('#FFFFFF', name='cloud', rough=.9, glow=.25), (1.3 * s * d, .8 * s * d, s * d * rnd.uniform(.9, 1.1)), at=((i - 2) * .55 * s, 0, .3 * s * d))
    return p.done(at=at, **k)


def puff(s=1., seed=1, balls=7, at=(0, 0, 0), **k):
    """Smoke of the muzzle and of falling towers."""
    rnd, p = random.Random(seed), Part('puff')
    for i in range(balls):
        a = math.tau * i / balls
        p.ball(material('#FFFFFF', name='team.puff', rough=.9, glow=.25), s * rnd.uniform(.35, .6), at=(s * .42 * math.cos(a), s * .3 * math.sin(a), s * rnd.uniform(-.15, .2)))
    return p.done(at=at, **k)


def few_sided_puff():
    """The same for effects by the hundred, and for weak machines."""
    p, white = Part('puff'), material('#FFFFFF', name='team.puff', rough=.9, glow=.25)
    for r, at in ((.27, (.2, .05, .03)), (.25, (-.15, -.06, -.03))):
        p.lathe([(0, -r, white), (r * .85, -r * .45, white), (r * .85, r * .45, white), (0, r, white)], sides=exactly(6), smooth=1, at=at)
    smoke = p.done()
    smoke.data.auto_smooth_angle = math.pi
    return smoke


def spark(s=.4, colour='sun', at=(0, 0, 0), **k):
    """Flat star of a hit; the game turns it to the camera."""
    return Part('spark').slab('#FFFFFF', star_outline(4, s, s * .36), .05, 0).slab(material(colour, name=f'team.{colour}', glow=.5), star_outline(4, s * .76, s * .26), .08, 0).done(at=at, **k)


def flat_spark(s=.4, colour='sun'):
    """Just the side that the camera sees."""
    star = lambda r, r2, y: [(x, y, z) for x, z in star_outline(4, r, r2)][::-1]
    return Part('spark').plate('#FFFFFF', star(s, s * .36, -.025)).plate(material(colour, name=f'team.{colour}', glow=.5), star(s * .76, s * .26, -.04)).done()


def buoy(at=(0, 0, 0), **k):
    return Part('buoy').cyl('foam', .9, .03, bevel=0).lathe([(.1, -.3, 'red'), (.55, -.1, 'red'), (.55, .25, 'paper'), (.3, .6, 'red'), (.16, 1.2, 'red'), (0, 1.22, 'red')]).ball(material('sun', glow=.9), .3, at=(0, 0, 1.35)).done(at=at, **k)


def coin(at=(0, 0, 0), **k):
    return Part('coin').cyl('sunDark', .5, .14, bevel=.04, at=(0, -.07, .5), rot=(-90, 0, 0)).cyl('sun', .4, .18, bevel=.02, at=(0, -.09, .5), rot=(-90, 0, 0)).slab('#FFE27A', [(-.2, .2), (.2, .2), (.2, .06), (.075, .06), (.075, -.23), (-.075, -.23), (-.075, .06), (-.2, .06)], .22, 0, at=(0, 0, .5)).done(at=at, **k)


# ---------------------------------------------------------------- ultimates

def marble(colour='red', at=(0, 0, 0), **k):
    """Rolls over the enemy; origin in the middle."""
    return Part('marble').ball(colour, 1.0).torus('#FFFFFF', .475, .045, rot=(60, 25, 0)).torus('#FFFFFF', .475, .03, rot=(95, -20, 40)).done(at=at, **k)


def gale(at=(0, 0, 0), **k):
    """Whirls about its own up axis and carries units away."""
    p = Part('gale')
    for i in range(7):
        p.torus(('blueLight', '#FFFFFF', 'glass')[i % 3], .16 + i * .13, .08 + .01 * i, at=(.08 * (-1) ** i, .05 * (-1) ** (i // 2), .14 + i * .27), rot=(-10, 7 * (-1) ** i, 0))
    for a, z, c in ((0, .9, 'sun'), (2, 1.3, 'leaf'), (4, 1.7, 'brick')):
        p.box(c, (.24, .2, .16), .03, at=((.5 + z * .3) * math.cos(a), (.5 + z * .3) * math.sin(a), z), rot=(20, 30, a * 57))
    return p.done(at=at, **k)


def magnet(at=(0, 0, 0), **k):
    arc = [i * math.pi / 14 for i in range(15)]
    p = Part('magnet').slab('red', [(.58 * math.cos(a), .78 + .58 * math.sin(a)) for a in arc] + [(-.58, .42), (-.27, .42)] + [(-.27 * math.cos(a), .78 + .27 * math.sin(a)) for a in arc] + [(.27, .42), (.58, .42)], .34, .05)
    for s in (-1, 1):
        p.box('tin', (.32, .35, .28), .04, at=(s * .425, 0, .3))
    return p.done(at=at, **k)
