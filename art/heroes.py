"""The toys that a player waits for: the later cannons, the blob, the car and its robot, the ultimates, the gun tower."""
from toys import *

GUNS = ('whirl', 'horn', 'bertha', 'spyglass')
ARCH_COLOURS = ('red', 'brick', 'sun', 'leaf', 'blue')


def gun(kind, team='blue', pitch=14, **k):
    """The carriage of the first cannon under another barrel."""
    root = cannon('popper', team, pitch=pitch, **k)
    barrel = next(o for o in root.children if o.name.startswith('barrel'))
    g, ahead = Part('gun', team), dict(rot=(-90, 0, 0))
    if kind == 'whirl':  # six crayons in a ring
        g.lathe([(0, -.72, 'team'), (.36, -.66, 'team'), (.56, -.36, 'team'), (.58, .05, 'paper'), (.56, .2, 'paper'), (0, .22, 'paper')], **ahead)
        for i, colour in enumerate(('red', 'brick', 'sun', 'leaf', 'glass', 'violet')):
            x, z = .33 * math.cos(i * math.tau / 6), .33 * math.sin(i * math.tau / 6)
            g.cyl(colour, .165, 1.2, bevel=.03, sides=14, at=(x, .2, z), **ahead).cyl('ink', .1, .03, bevel=0, sides=12, at=(x, 1.39, z), **ahead)
        g.torus('paper', .5, .07, at=(0, 1.05, 0), rot=(90, 0, 0))
    elif kind == 'horn':
        g.lathe([(0, -.72, 'red'), (.3, -.68, 'red'), (.44, -.4, 'red'), (.4, -.05, 'paper'), (.27, .12, 'sun'), (.24, .55, 'sun'), (.36, .98, 'sun'), (.66, 1.28, 'sun'),
                 (.88, 1.38, 'paper'), (.86, 1.45, 'sunDark'), (.5, 1.28, 'ink'), (.25, 1.05, 'ink'), (0, 1.0, 'ink')], scale=(1.12, .82, 1), **ahead)
        for y in (.1, .36, .62):
            g.cyl('tin', .06, .34, bevel=0, sides=10, at=(0, y, .16)).cyl('paper', .11, .07, bevel=.02, sides=14, at=(0, y, .48))
    elif kind == 'bertha':
        g.lathe([(0, -.8, 'ink'), (.45, -.72, 'ink'), (.74, -.35, 'ink'), (.8, .05, 'red'), (.77, .3, 'ink'), (.68, .75, 'ink'), (.68, .92, 'red'), (.82, 1.02, 'red'),
                 (.84, 1.2, 'red'), (.66, 1.28, 'ink'), (.58, 1.05, 'ink'), (0, 1.0, 'ink')], scale=(.86, .95, 1), **ahead)
        g.slab('sun', star_outline(5, .26, .13), .08, .02, corner=.04, at=(0, -.25, .73), rot=(-80, 0, 0))
    elif kind == 'spyglass':
        g.lathe([(0, -.72, 'violet'), (.26, -.7, 'violet'), (.42, -.5, 'violet'), (.43, .1, 'violet'), (0, .12, 'violet')], **ahead)
        for colour, r, y, h in (('paper', .33, .1, .55), ('violet', .26, .6, .55), ('paper', .2, 1.1, .55)):
            g.cyl(colour, r, h, at=(0, y, 0), **ahead).torus('sun', r + .03, .055, at=(0, y + h, 0), rot=(90, 0, 0))
        g.cyl('ink', .15, .03, bevel=0, at=(0, 1.65, 0), **ahead).cyl('tin', .05, .2, bevel=0, at=(0, -.1, .4))
        g.torus('sun', .19, .045, at=(0, -.1, .76), rot=(90, 0, 0)).ball(material('glass', glow=.5), (.34, .05, .34), at=(0, -.1, .76))
    made = g.done()
    barrel.data = made.data
    bpy.data.objects.remove(made)
    return root


# ---------------------------------------------------------------- champions

def blob(team='blue', at=(0, 0, 0), **k):
    """A jelly in the shape of a bell, and mostly mouth."""
    p = Part('champion-bell', team)
    p.lathe([(0, 0, 'teamDark'), (.6, .02, 'teamDark'), (.7, .14, 'team'), (.62, .34, 'teamLight'), (.54, .6, 'teamLight'), (.47, .86, 'paper'), (.27, 1.04, 'paper'), (0, 1.08, 'paper')])
    for i in range(10):
        a = (i + .5) * math.tau / 10
        p.ball('team', (.4, .4, .3), at=(.58 * math.cos(a), .58 * math.sin(a), .15))
    for x, y, z, s in ((-.3, -.42, .62, .16), (.26, -.5, .44, .2), (.42, -.3, .7, .12)):
        p.ball('pink', s, at=(x, y, z))
    p.dome('ink', (.62, .26, .36), 16, 4, at=(0, .53, .42), rot=(16, 0, 0)).dome('pink', (.34, .14, .14), at=(0, .63, .34), rot=(16, 0, 0))
    for s in (-1, 1):
        p.box('paper', (.11, .06, .1), .02, at=(s * .1, .61, .55), rot=(16, 0, 0))
        p.ball('#FFFFFF', (.27, .2, .3), at=(s * .17, .42, .8)).ball('ink', (.13, .08, .17), at=(s * .16, .505, .81)).ball('#FFFFFF', .05, at=(s * .16 - .02, .54, .85))
    if team == 'red':
        mark(p, team, 1.0, .33, 40)
    root = p.done(at=at, **k)
    Part('hat', team).lathe([(.25, 0, 'sunDark'), (.23, .06, 'sun'), (.17, .2, 'sun'), (.08, .3, 'sun'), (0, .31, 'sun')]).torus('sunDark', .06, .025, at=(0, 0, .35), rot=(90, 0, 0)).done(at=(0, 0, 1.02), parent=root)
    key(Part('key', team), (0, 0, 0), 1.1).done(at=(0, -.56, .55), parent=root)
    return root


def racer(team='blue', at=(0, 0, 0), **k):
    """A wind-up car. Nodes: front and rear (the axles), key."""
    p = Part('champion-racer', team).box('team', (.74, 1.4, .36), .15, at=(0, 0, .36)).box('paper', (.2, 1.41, .37), .09, at=(0, 0, .365))
    p.box('tin', (.86, .16, .14), .06, at=(0, .72, .24)).box('sun', (.98, .24, .06), .025, at=(0, -.66, .8), rot=(-12, 0, 0))
    for s in (-1, 1):
        p.box('teamDark', (.06, .14, .3), .02, at=(s * .28, -.62, .64)).ball(material('sun', glow=.6), (.18, .12, .18), at=(s * .24, .68, .42))
    driver = mark(face(body(Part('driver', team))), team, .97)
    driver.bm.transform(Matrix.Translation((0, -.1, .3)) @ Matrix.Scale(.72, 4))
    root = p.join(driver).done(at=at, **k)
    for name, y, r in (('front', .44, .22), ('rear', -.42, .28)):
        w = Part(name, team)
        for s in (-1, 1):
            w.cyl('ink', r, .2, bevel=.05, at=(s * .36, 0, 0), rot=(0, s * 90, 0)).box('sun', (.04, r * 1.1, r * 1.1), .015, at=(s * .57, 0, 0))
        w.done(at=(0, y, r), parent=root)
    key(Part('key', team), (0, 0, 0), 1.2).done(at=(0, -.7, .42), parent=root)
    return root


def robot(team='blue', at=(0, 0, 0), **k):
    """What the car unfolds into: its wheels are his feet, its wing his shoulders. Nodes: fist-left, fist-right, key."""
    p = Part('champion-robot', team).box('team', (.8, .6, .6), .13, at=(0, 0, .62)).box('paper', (.2, .62, .61), .08, at=(0, 0, .62)).box('tin', (.5, .4, .2), .05, at=(0, 0, .28))
    p.box('sun', (1.1, .36, .09), .04, at=(0, -.04, .95)).box('team', (.6, .5, .44), .13, at=(0, 0, 1.2)).box('paper', (.46, .08, .28), .035, at=(0, .24, 1.2))
    for s in (-1, 1):
        p.cyl('ink', .24, .24, bevel=.05, at=(s * .18, 0, .24), rot=(0, s * 90, 0)).box('sun', (.04, .24, .24), .015, at=(s * .43, 0, .24))
        p.ball(material('sun', glow=.6), (.18, .1, .18), at=(s * .25, .3, .72)).ball('ink', (.1, .06, .16), at=(s * .1, .28, 1.21))
    if team == 'red':
        mark(p, team, 1.42, .24, 34)
    else:
        p.cyl('tin', .025, .2, bevel=0, at=(0, 0, 1.4)).ball('red', .15, at=(0, 0, 1.63))
    root = p.done(at=at, **k)
    for s, side in ((-1, 'left'), (1, 'right')):
        arm = Part(f'fist-{side}', team).ball('teamDark', .28).cyl('tin', .07, .36, bevel=0, rot=(-115, 0, 0)).box('teamLight', (.32, .34, .32), .1, at=(0, .42, -.2))
        arm.done(at=(s * .56, 0, .78), parent=root)
    key(Part('key', team), (0, 0, 0), 1.2).done(at=(0, -.3, .62), parent=root)
    return root


# ---------------------------------------------------------------- ultimates

def biplane(at=(0, 0, 0), **k):
    """One metre from wing tip to wing tip, with its load of marbles. Node: propeller."""
    p = Part('biplane').lathe([(0, -.48, 'team'), (.05, -.44, 'team'), (.1, -.1, 'team'), (.125, .16, 'sun'), (.115, .3, 'sun'), (0, .34, 'sun')], rot=(-90, 0, 0))
    p.box('paper', (.86, .2, .035), .016, at=(0, .08, -.07)).box('sun', (1, .22, .04), .018, at=(0, .12, .2)).box('sun', (.38, .12, .025), .012, at=(0, -.41, .02))
    p.slab('red', [(-.08, 0), (.09, 0), (-.02, .19), (-.09, .19)], .03, .008, corner=.03, at=(0, -.4, .02), rot=(0, 0, 90))
    for s in (-1, 1):
        p.cyl('brick', .012, .27, bevel=0, at=(s * .34, .1, -.07)).cyl('team', .07, .01, bevel=0, at=(s * .36, .12, .218)).cyl('paper', .035, .01, bevel=0, at=(s * .36, .12, .222))
        for x, colour in ((.2, 'red'), (.33, 'glass')):
            p.ball(colour, .12, at=(s * x, .06, -.14))
    pilot = mark(face(body(Part('pilot'))), 'blue', .97)
    pilot.bm.transform(Matrix.Translation((0, -.12, 0)) @ Matrix.Scale(.24, 4))
    root = p.join(pilot).done(at=at, **k)
    Part('propeller').box('paper', (.46, .02, .06), .009).ball('red', .08).done(at=(0, .35, 0), parent=root)
    return root


def windup(at=(0, 0, 0), **k):
    """The great key, standing on its tip."""
    p = Part('windup').cyl('sunDark', .11, .8, bevel=.03).cyl('sun', .17, .12, at=(0, 0, .5)).ball('sun', (.4, .3, .4), at=(0, 0, .98))
    for s in (-1, 1):
        p.torus('sun', .25, .115, at=(s * .42, 0, 1.08), rot=(90, 0, 0))
    return p.ball(material('red', glow=.4), (.2, .36, .2), at=(0, 0, .98)).done(at=at, **k)


def gate_arch(at=(0, 0, 0), **k):
    """An arch one metre wide on two clouds: it spans a summoned gate."""
    p, arc = Part('gate-arch'), [i * math.pi / 16 for i in range(17)]
    for i, colour in enumerate(ARCH_COLOURS):
        outer, inner = .62 - i * .036, .62 - (i + 1) * .036
        p.slab(material(colour, glow=.25), [(outer * math.cos(a), outer * math.sin(a)) for a in arc] + [(inner * math.cos(a), inner * math.sin(a)) for a in reversed(arc)], .07, 0, at=(0, 0, .08))
    for s in (-1, 1):
        for x, z, size in ((.53, .09, .2), (.44, .05, .14), (.63, .05, .15)):
            p.ball('#FFFFFF', size, at=(s * x, 0, z))
    return p.done(at=at, **k)


def turret(at=(0, 0, 0), **k):
    """A gun tower on wheels, in the colours of whoever holds it. Nodes: gun, and its muzzle."""
    p = Part('turret').box('brick', (1.7, 1.8, .3), .08, at=(0, 0, .42)).cyl('paper', .88, .18, bevel=.06, at=(0, 0, 1.56))
    for row in range(3):
        for i in range(9):
            a = math.tau * (i + row % 2 / 2) / 9
            p.box(('team', 'teamLight', 'team', 'teamDark')[(i + row) % 4], (.52, .3, .32), .05, at=(.62 * math.cos(a), .62 * math.sin(a), .73 + row * .33), rot=(0, 0, math.degrees(a) + 90))
    for x in (-1, 1):
        for y in (-.55, .55):
            p.cyl('ink', .36, .2, bevel=.05, at=(x * .85, y, .36), rot=(0, x * 90, 0)).cyl('sun', .16, .05, at=(x * 1.04, y, .36), rot=(0, x * 90, 0))
    root = p.done(at=at, **k)
    g = Part('gun').ball('team', (1.15, 1.15, 1.0)).lathe([(.3, .3, 'teamDark'), (.24, .95, 'sun'), (.34, 1.05, 'sun'), (.33, 1.22, 'sun'), (.22, 1.24, 'ink'), (0, 1.1, 'ink')], at=(0, 0, .1), rot=(-90, 0, 0))
    group('muzzle', at=(0, 1.25, .1), parent=key(g, (0, -.52, .15), 1.5).done(at=(0, 0, 1.95), parent=root))
    return root
