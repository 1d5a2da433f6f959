"""Toy kit: colours from tokens.json, shapes, and the models that icons, pictures and exports share.

A model function returns an object (or an empty with child objects, one per moving part, origin at the pivot).
Models stand on z = 0, face +Y, and one unit is one metre. Materials called "team" and "teamDark" take the side's colour.
"""
import bpy, bmesh, json, math, os, random
from mathutils import Matrix, Euler, Vector

HERE = os.path.dirname(os.path.abspath(__file__))
TOKENS = json.load(open(os.path.join(HERE, '..', 'content', 'style', 'tokens.json')))
COLOUR = TOKENS['colour']
TEAMS = {'blue': ('blue', 'blueDark', 'blueLight'), 'red': ('red', 'redDark', 'redLight')}
DETAIL = 1.0  # 1 for pictures, about 0.45 for game models


def linear(hex_colour):
    c = [int(hex_colour[i:i + 2], 16) / 255 for i in (1, 3, 5)]
    return tuple(v / 12.92 if v <= .04045 else ((v + .055) / 1.055) ** 2.4 for v in c)


def material(colour, name=None, rough=.38, metal=0., alpha=1., glow=0.):
    """colour: a key of the palette or a hex value."""
    name = name or f'{colour}{"" if metal == 0 else "Metal"}{"" if alpha == 1 else "Clear"}{"" if glow == 0 else "Glow"}'
    if name in bpy.data.materials:
        return bpy.data.materials[name]
    m = bpy.data.materials.new(name)
    m.use_nodes = True
    rgb = linear(COLOUR.get(colour, colour))
    m.diffuse_color = (*rgb, alpha)
    b = m.node_tree.nodes['Principled BSDF'].inputs
    b['Base Color'].default_value = (*rgb, 1)
    b['Roughness'].default_value, b['Metallic'].default_value, b['Specular'].default_value = rough, metal, .35
    b['Alpha'].default_value = alpha
    b['Emission'].default_value, b['Emission Strength'].default_value = (*rgb, 1), glow
    if alpha < 1:
        m.blend_method = 'BLEND'
    return m


def seg(n, least=6):
    return max(least, int(round(n * DETAIL)))


def round_outline(points, radius, steps=4):
    """2D outline with its corners rounded."""
    out, n = [], len(points)
    for i in range(n):
        p, a, b = Vector(points[i]), Vector(points[i - 1]), Vector(points[(i + 1) % n])
        r = min(radius, (a - p).length * .48, (b - p).length * .48)
        s, e = p + (a - p).normalized() * r, p + (b - p).normalized() * r
        for k in range(steps + 1):
            t = k / steps
            out.append(tuple(s * (1 - t) ** 2 + p * 2 * t * (1 - t) + e * t * t))
    return out


class Part:
    """One mesh made of coloured shapes. rot is in degrees, at in metres."""

    def __init__(self, name, team='blue'):
        self.name, self.team, self.bm, self.mats = name, team, bmesh.new(), []

    def _slot(self, colour):
        if not isinstance(colour, bpy.types.Material):
            side = TEAMS[self.team]
            if colour in ('team', 'teamDark', 'teamLight'):
                colour = material(side[('team', 'teamDark', 'teamLight').index(colour)], name=f'{colour}.{self.team}')
            else:
                colour = material(colour)
        if colour not in self.mats:
            self.mats.append(colour)
        return self.mats.index(colour)

    def add(self, bm, colour, at=(0, 0, 0), rot=(0, 0, 0), scale=(1, 1, 1)):
        if isinstance(scale, (int, float)):
            scale = (scale,) * 3
        bm.transform(Matrix.LocRotScale(Vector(at), Euler([math.radians(a) for a in rot]), Vector(scale)))
        if colour is not None:
            slot = self._slot(colour)
            for f in bm.faces:
                f.material_index = slot
        me = bpy.data.meshes.new('tmp')
        bm.to_mesh(me)
        bm.free()
        self.bm.from_mesh(me)
        bpy.data.meshes.remove(me)
        return self

    @staticmethod
    def _bevel(bm, width, steps=3):
        if width > 0:
            edges = [e for e in bm.edges if len(e.link_faces) == 2 and e.calc_face_angle(0) > .6]
            bmesh.ops.bevel(bm, geom=edges, offset=width, segments=max(1, round(steps * min(1, DETAIL * 1.2))), profile=.5, affect='EDGES', clamp_overlap=True)

    def box(self, colour, size, bevel=.04, **k):
        bm = bmesh.new()
        bmesh.ops.create_cube(bm, size=1)
        bm.transform(Matrix.Diagonal((*size, 1)))
        self._bevel(bm, bevel)
        return self.add(bm, colour, **k)

    def ball(self, colour, size, **k):
        size = (size,) * 3 if isinstance(size, (int, float)) else size
        bm = bmesh.new()
        bmesh.ops.create_uvsphere(bm, u_segments=seg(24, 8), v_segments=seg(14, 5), radius=.5)
        bm.transform(Matrix.Diagonal((*size, 1)))
        return self.add(bm, colour, **k)

    def cyl(self, colour, r, h, r2=None, bevel=.03, sides=28, **k):
        """Stands on its base."""
        bm = bmesh.new()
        bmesh.ops.create_cone(bm, cap_ends=True, segments=seg(sides, 8), radius1=r, radius2=r if r2 is None else r2, depth=h)
        bm.transform(Matrix.Translation((0, 0, h / 2)))
        self._bevel(bm, bevel, 2)
        return self.add(bm, colour, **k)

    def torus(self, colour, r, tube, **k):
        bm, n, m = bmesh.new(), seg(28, 10), seg(10, 5)
        v = [[bm.verts.new(((r + tube * math.cos(b)) * math.cos(a), (r + tube * math.cos(b)) * math.sin(a), tube * math.sin(b)))
              for b in (2 * math.pi * j / m for j in range(m))] for a in (2 * math.pi * i / n for i in range(n))]
        for i in range(n):
            for j in range(m):
                bm.faces.new((v[i][j], v[(i + 1) % n][j], v[(i + 1) % n][(j + 1) % m], v[i][(j + 1) % m]))
        return self.add(bm, colour, **k)

    def lathe(self, bands, sides=28, smooth=3, **k):
        """bands: [(radius, height, colour of the band above)], bottom to top, smoothed between the points."""
        bm, n, smooth = bmesh.new(), seg(sides, 8), max(1, round(smooth * min(1, DETAIL * 1.2)))
        ring, colours = [], []
        for i in range(len(bands) - 1):
            p = [Vector(bands[max(0, min(len(bands) - 1, j))][:2]) for j in (i - 1, i, i + 1, i + 2)]
            for s in range(smooth):
                t = s / smooth
                q = .5 * (2 * p[1] + (p[2] - p[0]) * t + (2 * p[0] - 5 * p[1] + 4 * p[2] - p[3]) * t * t + (3 * p[1] - p[0] - 3 * p[2] + p[3]) * t ** 3)
                ring.append(q), colours.append(bands[i][2])
        ring.append(Vector(bands[-1][:2]))
        v = [[bm.verts.new((max(0, r) * math.cos(2 * math.pi * a / n), max(0, r) * math.sin(2 * math.pi * a / n), z)) for a in range(n)] for r, z in ring]
        for i, colour in enumerate(colours):
            slot = self._slot(colour)
            for a in range(n):
                bm.faces.new((v[i][a], v[i][(a + 1) % n], v[i + 1][(a + 1) % n], v[i + 1][a])).material_index = slot
        bmesh.ops.remove_doubles(bm, verts=bm.verts, dist=1e-4)
        bmesh.ops.recalc_face_normals(bm, faces=bm.faces)
        return self.add(bm, None, **k)

    def slab(self, colour, outline, depth, bevel=.05, corner=0, **k):
        """An outline in XZ, extruded along Y around y = 0."""
        bm = bmesh.new()
        pts = round_outline(outline, corner, 4 if DETAIL > .6 else 2) if corner else outline
        face = bm.faces.new([bm.verts.new((x, -depth / 2, z)) for x, z in pts])
        out = bmesh.ops.extrude_face_region(bm, geom=[face])['geom']
        bmesh.ops.translate(bm, vec=(0, depth, 0), verts=[g for g in out if isinstance(g, bmesh.types.BMVert)])
        bmesh.ops.recalc_face_normals(bm, faces=bm.faces)
        if bevel:
            rim = [e for e in bm.edges if abs(e.verts[0].co.y - e.verts[1].co.y) < 1e-6]
            bmesh.ops.bevel(bm, geom=rim, offset=bevel, segments=3 if DETAIL > .6 else 1, profile=.5, affect='EDGES', clamp_overlap=True)
        return self.add(bm, colour, **k)

    def text(self, colour, body, size, depth=.04, font=None, grow=0, **k):
        """font: a TTF path, or the environment variable TOY_FONT. grow thickens the letters, for an outline behind them."""
        c = bpy.data.curves.new('text', 'FONT')
        font = font or os.environ.get('TOY_FONT')
        if font:
            c.font = bpy.data.fonts.load(font, check_existing=True)
        c.body, c.size, c.extrude, c.bevel_depth, c.align_x, c.align_y, c.offset = body, size, depth, depth * .35, 'CENTER', 'CENTER', grow
        o = bpy.data.objects.new('text', c)
        bpy.context.scene.collection.objects.link(o)
        bm = bmesh.new()
        bm.from_mesh(o.evaluated_get(bpy.context.evaluated_depsgraph_get()).to_mesh())
        bpy.data.objects.remove(o)
        return self.add(bm, colour, **k)

    def done(self, at=(0, 0, 0), rot=(0, 0, 0), scale=1, parent=None):
        me = bpy.data.meshes.new(self.name)
        self.bm.to_mesh(me)
        self.bm.free()
        for m in self.mats:
            me.materials.append(m)
        for p in me.polygons:
            p.use_smooth = True
        me.use_auto_smooth, me.auto_smooth_angle = True, math.radians(50)
        return place(bpy.data.objects.new(self.name, me), at, rot, scale, parent)


def place(o, at=(0, 0, 0), rot=(0, 0, 0), scale=1, parent=None):
    bpy.context.scene.collection.objects.link(o)
    o.location, o.rotation_euler = at, [math.radians(a) for a in rot]
    o.scale = (scale,) * 3 if isinstance(scale, (int, float)) else scale
    o.parent = parent
    return o


def group(name, **k):
    return place(bpy.data.objects.new(name, None), **k)


def copy(o, at, rot=(0, 0, 0), scale=1, parent=None):
    """A light copy (shared mesh), children included."""
    c = place(bpy.data.objects.new(o.name, o.data), at, rot, scale, parent)
    for child in o.children:
        d = copy(child, child.location, [math.degrees(a) for a in child.rotation_euler], tuple(child.scale), c)
    return c


# ---------------------------------------------------------------- toys

def _key(p, at, size=1, rot=(0, 0, 0)):
    """The wind-up key that every toy carries: it turns while the toy acts."""
    m = Matrix.LocRotScale(Vector(at), Euler([math.radians(a) for a in rot]), Vector((size,) * 3))
    for s in (-1, 1):
        p.torus('sun', .1, .062, at=m @ Vector((s * .125, -.16, s * .075)), rot=(90 + rot[0], rot[1], rot[2]), scale=size)
    return p.cyl('sunDark', .045 * size, .2 * size, bevel=0, sides=10, at=m @ Vector((0, 0, 0)), rot=(90 + rot[0], rot[1], rot[2]))


def _tumbler(p, w=1., face=True):
    """The round-bottomed body: it never falls, it rocks."""
    p.lathe([(0, 0, 'teamDark'), (.25 * w, .025, 'teamDark'), (.37 * w, .13, 'teamDark'), (.405 * w, .25, 'team'), (.38 * w, .43, 'team'),
             (.335 * w, .6, 'team'), (.325 * w, .76, 'team'), (.27 * w, .92, 'team'), (.13 * w, 1.0, 'team'), (0, 1.01, 'team')], sides=26, smooth=2)
    if face:
        p.ball('paper', (.52 * w, .2, .46), at=(0, .26 * w, .68))
        for s in (-1, 1):
            p.ball('ink', (.125, .07, .19), at=(s * .12 * w, .26 * w + .085, .71))
            if DETAIL > .6:
                p.ball('#FFFFFF', (.05, .03, .06), at=(s * .12 * w - .02, .26 * w + .118, .755))
    return p


def mob(team='blue', hat=None, at=(0, 0, 0), **k):
    """The small unit. Blue: one stud on the head. Red: two horns, so the sides differ without colour."""
    p = _tumbler(Part('mob', team))
    if hat == 'nut':
        p.lathe([(.36, .8, 'brickDark'), (.37, .86, 'brickDark'), (.3, .98, 'brickDark'), (.12, 1.08, 'brickDark'), (0, 1.09, 'brickDark')]).cyl('brick', .04, .14, at=(0, 0, 1.07), rot=(0, 14, 0))
    elif hat == 'tin':
        p.lathe([(.4, .84, 'tin'), (.38, .88, 'tin'), (.31, .9, 'tin'), (.28, 1.04, 'tin'), (.1, 1.13, 'tin'), (0, 1.14, 'tin')]).ball('red', .13, at=(0, 0, 1.17))
    elif team == 'red':
        for s in (-1, 1):
            p.cyl('redLight', .085, .25, r2=.015, bevel=0, sides=12, at=(s * .17, 0, .9), rot=(0, s * 24, 0))
    else:
        p.cyl('teamLight', .135, .13, bevel=.025, sides=16, at=(0, 0, .97))
    if DETAIL > .6 or team == 'blue':
        _key(p, (0, -.36, .5))
    return p.done(at=at, **k)


def champion(kind='drum', team='blue', at=(0, 0, 0), **k):
    """Large special toys: drum, knight, jack, wizard, bell."""
    p = Part(f'champion-{kind}', team)
    if kind == 'jack':
        p.box('violet', (.9, .9, .62), .08, at=(0, 0, .31)).box('sun', (.98, .98, .1), .04, at=(0, 0, .62)).box('sun', (.98, .98, .1), .04, at=(0, 0, .06))
        p.slab('sun', star_outline(5, .22, .11), .06, .015, corner=.03, at=(0, .46, .33))
        for i in range(4):
            p.torus('tin', .19, .045, at=(0, .02 * i, .74 + i * .1), rot=(6, 0, 0))
        p.cyl('brick', .05, .3, at=(.45, 0, .3), rot=(0, 90, 0)).ball('red', .15, at=(.78, 0, .3))
        q = _tumbler(Part('head', team), .9)
        for s in (-1, 1):
            q.cyl('sun' if s < 0 else 'pink', .12, .42, r2=.03, sides=14, at=(s * .12, 0, .88), rot=(0, s * 38, 0)).ball('paper', .12, at=(s * .4, 0, 1.22))
        o = p.done(at=at, **k)
        q.done(at=(0, .08, 1.0), scale=.85, parent=o)
        return o
    _tumbler(p, 1.05)
    _key(p, (0, -.38, .5))
    if kind == 'drum':
        p.cyl('paper', .5, .3, bevel=.05, at=(0, 0, .14)).torus('sun', .5, .05, at=(0, 0, .16)).torus('sun', .5, .05, at=(0, 0, .43))
        for i in range(10):
            a = i * math.tau / 10
            p.ball('red', .07, at=(.51 * math.cos(a), .51 * math.sin(a), .25 + .09 * (i % 2)))
        for s in (-1, 1):
            p.cyl('brick', .035, .55, bevel=.01, at=(s * .42, .12, .5), rot=(-32, s * 22, 0)).ball('sun', .2, at=(s * .64, .4, .96))
        p.cyl('red', .2, .24, r2=.23, at=(0, 0, .96)).torus('sun', .2, .03, at=(0, 0, 1.0)).ball('sun', .14, at=(0, 0, 1.26))
    elif kind == 'knight':
        p.lathe([(.4, .8, 'tin'), (.4, .86, 'tin'), (.36, 1.0, 'tin'), (.2, 1.12, 'tin'), (0, 1.15, 'tin')]).torus('sun', .39, .035, at=(0, 0, .83))
        p.ball('red', (.12, .5, .3), at=(0, -.06, 1.24), rot=(-14, 0, 0))
        p.slab('sun', shield_outline(.62), .1, .03, corner=.05, at=(-.42, .36, .42), rot=(0, 0, 24)).slab('team', shield_outline(.48), .12, .03, corner=.05, at=(-.425, .375, .42), rot=(0, 0, 24))
        p.cyl('brick', .04, .32, at=(.5, .2, .28), rot=(-16, 8, 0)).box('sun', (.26, .08, .07), .02, at=(.54, .29, .58), rot=(-16, 8, 0)).box('tin', (.13, .05, .6), .02, at=(.585, .38, .9), rot=(-16, 8, 0))
    elif kind == 'wizard':
        p.lathe([(.56, .86, 'violetDark'), (.57, .9, 'violet'), (.33, .94, 'violet'), (.2, 1.3, 'violet'), (.06, 1.66, 'violet'), (0, 1.68, 'violet')], smooth=2).torus('sun', .32, .04, at=(0, 0, .97))
        p.slab('sun', star_outline(5, .13, .06), .05, .01, corner=.02, at=(0, .27, 1.16), rot=(-18, 0, 0))
        p.lathe([(0, 0, 'tin'), (.1, .08, 'tin'), (.23, .26, 'tin'), (.25, .36, 'tin'), (0, .42, 'tin')], at=(0, .36, .08), rot=(-8, 0, 0), scale=(1, .5, 1)).ball('tin', (.26, .12, .11), at=(-.1, .43, .53), rot=(0, -18, 0)).ball('tin', (.26, .12, .11), at=(.1, .43, .53), rot=(0, 18, 0)).cyl('brick', .035, .95, at=(.5, .22, .08), rot=(-6, 6, 0)).ball('glass', .26, at=(.6, .12, 1.12))
    elif kind == 'bell':
        p.lathe([(.36, .9, 'sun'), (.3, 1.02, 'sun'), (.24, 1.2, 'sun'), (.1, 1.3, 'sun'), (0, 1.31, 'sun')]).ball('sunDark', .13, at=(0, 0, 1.35))
        for s in (-1, 1):
            p.lathe([(.2, 0, 'sunDark'), (.19, .06, 'sun'), (.13, .2, 'sun'), (.05, .28, 'sun'), (0, .29, 'sun')], at=(s * .52, .12, .42), rot=(0, s * 30, 0)).ball('sunDark', .11, at=(s * .5, .12, .4))
    return p.done(at=at, **k)


def cannon(kind='popper', team='blue', at=(0, 0, 0), pitch=14, **k):
    """Parts: base, barrel (pivot at the axle), key (spins with the fire rate). kinds: popper, twin, bubble, brass."""
    trim = {'popper': 'sun', 'twin': 'paper', 'bubble': 'pink', 'brass': 'violet'}[kind]
    body = {'popper': 'team', 'twin': 'team', 'bubble': 'mint', 'brass': 'sun'}[kind]
    root = group('cannon', at=at, **k)
    b = Part('base', team).cyl('teamDark', 1.05, .28, bevel=.08, at=(0, 0, .04)).cyl(trim, .92, .12, bevel=.04, at=(0, 0, .3)).cyl('teamLight', .8, .06, bevel=.02, at=(0, 0, .4))
    for s in (-1, 1):
        b.slab('team', [(-.5, 0), (.5, 0), (.26, .72), (-.26, .72)], .22, .05, corner=.16, at=(s * .68, 0, .42), rot=(0, 0, 90))
        b.cyl(trim, .2, .14, bevel=.04, at=(s * .78, 0, .95), rot=(0, s * 90, 0))
    b.done(parent=root)
    g = Part('barrel', team)
    for x in ((-.3, .3) if kind == 'twin' else (0,)):
        w = .62 if kind == 'twin' else 1
        g.lathe([(0, -.72, body), (.3 * w, -.68, body), (.52 * w, -.42, body), (.56 * w, -.05, 'paper'), (.53 * w, .16, body), (.45 * w, .62, body), (.42 * w, 1.0, trim),
                 (.56 * w, 1.1, trim), (.6 * w, 1.26, trim), (.55 * w, 1.38, trim), (.42 * w, 1.4, 'ink'), (.38 * w, 1.2, 'ink'), (0, 1.18, 'ink')], at=(x, 0, 0), rot=(-90, 0, 0))
    if kind == 'bubble':
        g.ball(material('glass', alpha=.45, rough=.1), 1.0, at=(0, 0, .42)).ball('pink', .3, at=(-.14, .1, .5)).ball('sun', .26, at=(.16, -.06, .42))
    barrel = g.done(at=(0, 0, .95), rot=(pitch, 0, 0), parent=root)
    q = Part('key', team).cyl('sunDark', .08, .4, at=(0, .2, 0), rot=(90, 0, 0))
    for s in (-1, 1):
        q.torus('sun', .2, .075, at=(s * .25, -.3, 0), rot=(90, 0, 0))
    q.box('sun', (.2, .14, .16), .05, at=(0, -.3, 0)).done(at=(0, -.72, 0), parent=barrel)
    return root


# ---------------------------------------------------------------- arena

def brick(nx=2, ny=1, colour='brick', h=.5, at=(0, 0, 0), **k):
    """The building brick: 0.5 m per stud."""
    p = Part('brick').box(colour, (nx * .5 - .012, ny * .5 - .012, h - .01), .035, at=(0, 0, h / 2))
    for x in range(nx):
        for y in range(ny):
            p.cyl(colour, .15, .1, bevel=.025, sides=16, at=((x - (nx - 1) / 2) * .5, (y - (ny - 1) / 2) * .5, h - .01))
    return p.done(at=at, **k)


def road(length=12, width=12., planks=8, kerb=True, at=(0, 0, 0), **k):
    """Arena floor from y = 0 to its length; pieces join along Y. The kerbs stand outside the width and carry studs."""
    p = Part('road').box('sandDark', (width + 1.4, length, .7), 0, at=(0, length / 2, -.5))
    step = length / planks
    for i in range(planks):
        y = step * (i + .5)
        for j in range(4):  # planks in four pieces: baked shade needs corners near the kerb
            w = (width + .3) / 4
            p.box('sand' if i % 2 else '#F5D69C', (w, step - .06, .3), 0, at=((j - 1.5) * w, y, -.15))
    if kerb:
        for s in (-1, 1):
            for i in range(0, planks, 2):
                p.box('sandShade', (.8, 2 * step - .04, .8), .16, at=(s * (width / 2 + .4), step * (i + 1), .12))
            for i in range(planks):
                p.cyl('paper', .2, .14, bevel=.05, sides=18, at=(s * (width / 2 + .4), step * (i + .5), .5))
    return p.done(at=at, **k)


def pillar(h=3, at=(0, 0, 0), **k):
    """Carries the road; hangs down from z = 0 and ends in a ring of foam."""
    return Part('pillar').cyl('sandDark', .62, h, r2=.5, bevel=.06, at=(0, 0, -h)).cyl('foam', 1.0, .03, bevel=0, at=(0, 0, -h + .02)).done(at=at, **k)


def wall(length=2, h=1, colour='sandShade', at=(0, 0, 0), **k):
    """A low block of bricks across the lane."""
    p, rows = Part('wall'), max(1, round(h / .4))
    for r in range(rows):
        n = max(1, round(length / .8))
        w = length / n
        for i in range(n + r % 2):
            a, b = max(0, (i - r % 2 / 2) * w), min(length, (i + 1 - r % 2 / 2) * w)
            p.box((colour, 'sand')[(i + r) % 2], (b - a - .02, .6, .39), .05, at=((a + b) / 2 - length / 2, 0, .2 + r * .4))
    return p.done(at=at, **k)


GATE = {'normal': ('glass', 'paper', 'blue'), 'super': ('sun', 'sunDark', 'sunDark'), 'power': ('violet', 'paper', 'paper')}


def gate_post(kind='normal', h=1.7, at=(0, 0, 0), **k):
    """One for each end of a film."""
    _, post, knob = GATE[kind]
    return Part('gate-post').cyl(post, .2, .16, r2=.16).cyl(post, .11, h, bevel=.03, sides=16, at=(0, 0, .1)).ball(knob, .36, at=(0, 0, h + .16)).done(at=at, **k)


def gate_film(kind='normal', h=1.7, at=(0, 0, 0), **k):
    """One metre wide: the game stretches it between the posts. Cut into squares, so that it can ripple."""
    film = GATE[kind][0]
    bm = bmesh.new()
    n, m = 12, 5
    rows = [[bm.verts.new((x / n - .5, 0, .12 + (h - .18) * z / m)) for x in range(n + 1)] for z in range(m + 1)]
    for z in range(m):
        for x in range(n):
            bm.faces.new((rows[z][x], rows[z][x + 1], rows[z + 1][x + 1], rows[z + 1][x]))
    p = Part('gate-film').add(bm, material(film, alpha=.6, rough=.12, glow=.6))
    return p.box('#FFFFFF', (1, .1, .07), 0, at=(0, 0, h * .98)).done(at=at, **k)


def gate(width=3.2, label='x2', kind='normal', h=1.9, at=(0, 0, 0), **k):
    """kinds: normal, super, power. The film is see-through; the game draws its own label when label is empty."""
    film, post = {'normal': ('glass', 'paper'), 'super': ('sun', 'sunDark'), 'power': ('violet', 'paper')}[kind]
    p = Part('gate')
    for s in (-1, 1):
        p.cyl(post, .2, .16, r2=.16, at=(s * width / 2, 0, 0)).cyl(post, .11, h, bevel=.03, sides=16, at=(s * width / 2, 0, .1)).ball('blue' if kind == 'normal' else post, .36, at=(s * width / 2, 0, h + .16))
    p.slab(material(film, alpha=.74, rough=.12, glow=.3), [(-width / 2 + .1, .12), (width / 2 - .1, .12), (width / 2 - .1, h * .98), (-width / 2 + .1, h * .98)], .08, .02, corner=.16)
    p.box('#FFFFFF', (width - .3, .1, .07), .03, at=(0, 0, h * .98))
    if label:
        p.text('ink', label, h * .8, .02, grow=.05, at=(0, -.08, h * .5), rot=(90, 0, 0)).text('#FFFFFF', label, h * .8, .04, at=(0, -.14, h * .52), rot=(90, 0, 0))
    return p.done(at=at, **k)


def tower(team='red', levels=2, at=(0, 0, 0), **k):
    """The opponent: round courses of bricks, a mouth that sends units (towards -Y), horns or studs on top, a flag."""
    p, r = Part('tower', team), 1.75
    p.cyl('sandShade', 2.15, .3, bevel=.1)
    z = .3
    for i in range(levels * 3):
        n, c = 14, ('team', 'teamDark')[0 if i % 3 < 2 else 1]
        for a in range(n):
            t = math.tau * (a + (i % 2) / 2) / n
            p.box(c if (a + i) % 5 else 'teamLight', (2 * r * math.sin(math.pi / n) * .99, .5, .49), .07, at=((r - .2) * math.cos(t), (r - .2) * math.sin(t), z + .25), rot=(0, 0, math.degrees(t) + 90))
        z += .5
        r -= .035
    p.cyl('teamDark', r - .25, z - .4, bevel=0, at=(0, 0, .3)).cyl('paper', r + .2, .28, bevel=.09, at=(0, 0, z))
    for a in range(8):
        t = math.tau * (a + .5) / 8
        p.box('paper', (.62, .42, .5), .1, at=(r * math.cos(t), r * math.sin(t), z + .48), rot=(0, 0, math.degrees(t) + 90))
    arch = [(-.66, 0), (.66, 0), (.66, .95), (.4, 1.42), (0, 1.58), (-.4, 1.42), (-.66, .95)]
    p.slab('paper', [(x * 1.28, z2 * 1.15) for x, z2 in arch], .5, .08, corner=.12, at=(0, -1.62, .2)).slab('ink', arch, .5, .02, corner=.08, at=(0, -1.72, .22))
    p.cyl('teamDark', 1.0, .9, r2=.12, bevel=.05, at=(0, 0, z + .28)).cyl('paper', .06, 1.6, at=(0, 0, z + 1.0))
    p.slab('team', [(0, 0), (1.25, .1), (.95, .45), (1.25, .8), (0, .9)], .07, .02, corner=.06, at=(.05, 0, z + 1.65))
    return p.done(at=at, **k)


def spinner(length=3.4, at=(0, 0, 0), **k):
    """Turning bar: root and arm (pivot in the middle)."""
    root = Part('spinner').cyl('ink', .5, .16, bevel=.05).cyl('tin', .3, .5, at=(0, 0, .1)).done(at=at, **k)
    a = Part('arm').box('paper', (length, .3, .3), .12).cyl('sun', .36, .34, bevel=.08, at=(0, 0, -.17))
    for s in (-1, 1):
        a.ball('red', .62, at=(s * length / 2, 0, 0))
        for i in (1, 2):
            a.box('red', (.22, .32, .32), .1, at=(s * length * .16 * i, 0, 0))
    a.done(at=(0, 0, .55), rot=(0, 0, 24), parent=root)
    return root


def roller(length=2.6, at=(0, 0, 0), **k):
    """Studded roller that pushes units back."""
    p = Part('roller').cyl('violet', .42, length, bevel=.1, at=(-length / 2, 0, .48), rot=(0, 90, 0))
    for i in range(int(length / .45)):
        for a in range(8):
            t = math.tau * (a + i % 2 / 2) / 8
            p.ball('sun', .18, at=(-length / 2 + .3 + i * .45, .43 * math.cos(t), .48 + .43 * math.sin(t)))
    return p.done(at=at, **k)


def crate(size=1., at=(0, 0, 0), **k):
    """Breakable block; the game draws its number on the front."""
    s = size
    p = Part('crate').box('brick', (s, s, s), .08 * s, at=(0, 0, s / 2))
    for x in (-1, 1):
        for y in (-1, 1):
            p.box('brickDark', (.2 * s, .2 * s, 1.04 * s), .04 * s, at=(x * .43 * s, y * .43 * s, s / 2)).cyl('brick', .15 * s, .1 * s, sides=16, at=(x * .2 * s, y * .2 * s, s * .99))
    return p.done(at=at, **k)


def bumper(at=(0, 0, 0), **k):
    return Part('bumper').cyl('ink', .55, .12, bevel=.04).lathe([(.46, .08, 'paper'), (.46, .3, 'red'), (.5, .45, 'red'), (.42, .66, 'paper'), (.2, .78, 'paper'), (0, .8, 'paper')]).done(at=at, **k)


def booster(width=2.2, at=(0, 0, 0), **k):
    """Speed strip on the floor, pointing to +Y."""
    p = Part('booster').box('blueDark', (width, 2.2, .06), .03, at=(0, 0, .03))
    for i in range(3):
        y = -.75 + i * .62
        p.slab('sun', [(-.7, 0), (0, .42), (.7, 0), (.7, .3), (0, .72), (-.7, .3)], .06, .015, corner=.04, at=(0, y - .22, .08), rot=(-90, 0, 0), scale=(width / 2.2, 1, .9))
    return p.done(at=at, **k)


def island(r=4, tiers=2, trees=3, seed=1, at=(0, 0, 0), **k):
    """Terraces of pale rock with grass on top, set off the middle; ball trees; a ring of foam."""
    rnd, p, z, x, y = random.Random(seed), Part('island'), 0, 0, 0
    p.cyl(material('foam', rough=.6), r * 1.16, .06, bevel=0, sides=40).cyl('sand', r, r * .12, r2=r * .93, bevel=r * .04, sides=40)
    z, rr = r * .1, r * .8
    for i in range(tiers):
        a = rnd.uniform(0, math.tau)
        x, y, h = x + rr * .18 * i * math.cos(a), y + rr * .18 * i * math.sin(a), r * (.26 - .08 * i)
        p.cyl('sandShade', rr * .97, h, r2=rr * .9, bevel=r * .02, sides=36, at=(x, y, z)).cyl(('leaf', '#74DD74')[i % 2], rr * .97, r * .1, bevel=r * .035, sides=36, at=(x, y, z + h - r * .03))
        z, top, rr = z + h + r * .06, rr, rr * .52
    for _ in range(trees):
        a, d, s = rnd.uniform(0, math.tau), rnd.uniform(.05, .4) * top, rnd.uniform(.15, .23) * r
        p.cyl('brickDark', s * .16, s, at=(x + d * math.cos(a), y + d * math.sin(a), z - .05)).ball(rnd.choice(('leafDark', 'leaf', 'mint', 'pink')), s * 1.3, at=(x + d * math.cos(a), y + d * math.sin(a), z + s * 1.2))
    return p.done(at=at, **k)


def cloud(s=1., seed=1, at=(0, 0, 0), **k):
    rnd, p = random.Random(seed), Part('cloud')
    for i in range(5):
        d = 1 - abs(i - 2) * .26
        p.ball(material('#FFFFFF', name='cloud', rough=.9, glow=.25), (1.3 * s * d, .8 * s * d, s * d * rnd.uniform(.9, 1.1)), at=((i - 2) * .55 * s, 0, .3 * s * d))
    return p.done(at=at, **k)


def puff(s=1., seed=1, at=(0, 0, 0), **k):
    """Smoke of the muzzle and of falling towers."""
    rnd, p = random.Random(seed), Part('puff')
    for i in range(7):
        a = math.tau * i / 7
        p.ball(material('#FFFFFF', name='cloud', rough=.9, glow=.25), s * rnd.uniform(.35, .6), at=(s * .42 * math.cos(a), s * .3 * math.sin(a), s * rnd.uniform(-.15, .2)))
    return p.done(at=at, **k)


def spark(s=.4, colour='sun', at=(0, 0, 0), **k):
    """Flat star of a hit; the game turns it to the camera."""
    return Part('spark').slab('#FFFFFF', star_outline(4, s, s * .36), .05, .01, corner=.03).slab(material(colour, glow=.5), star_outline(4, s * .72, s * .26), .08, .01, corner=.02).done(at=at, **k)


# ---------------------------------------------------------------- outlines (XZ)

def star_outline(n, r, r2):
    return [((r if i % 2 == 0 else r2) * math.sin(math.pi * i / n), (r if i % 2 == 0 else r2) * math.cos(math.pi * i / n)) for i in range(2 * n)]


def shield_outline(s):
    return [(-.5 * s, .46 * s), (0, .58 * s), (.5 * s, .46 * s), (.48 * s, -.05 * s), (.3 * s, -.4 * s), (0, -.62 * s), (-.3 * s, -.4 * s), (-.48 * s, -.05 * s)]


# ---------------------------------------------------------------- studio

def clear():
    bpy.ops.wm.read_factory_settings(use_empty=True)


def studio(width, height, samples=64, transparent=False, sun=(48, 8, 32), strength=2.8, ambient=.88, sky='#CDEBFF'):
    """Soft toy light: warm sun over the right shoulder, cool sky, no tone curve."""
    s = bpy.context.scene
    s.render.engine, s.cycles.samples, s.cycles.use_denoising = 'CYCLES', samples, False
    s.cycles.max_bounces, s.cycles.diffuse_bounces, s.cycles.glossy_bounces, s.cycles.transparent_max_bounces = 6, 2, 1, 8
    s.cycles.sample_clamp_indirect, s.cycles.caustics_reflective, s.cycles.caustics_refractive = 2, False, False
    s.render.resolution_x, s.render.resolution_y, s.render.film_transparent = width, height, transparent
    s.view_settings.view_transform, s.view_settings.look = 'Standard', 'None'
    l = bpy.data.lights.new('sun', 'SUN')
    l.energy, l.angle, l.color = strength, math.radians(3), (1, .94, .84)
    place(bpy.data.objects.new('sun', l), rot=sun)
    w = bpy.data.worlds.new('sky')
    s.world, w.use_nodes = w, True
    t = w.node_tree
    light, seen, ray, mix = t.nodes['Background'], t.nodes.new('ShaderNodeBackground'), t.nodes.new('ShaderNodeLightPath'), t.nodes.new('ShaderNodeMixShader')
    light.inputs[0].default_value, light.inputs[1].default_value = (*linear(sky), 1), ambient
    seen.inputs[0].default_value = (*linear(COLOUR['sky']), 1)  # what the camera sees is not dimmed
    t.links.new(ray.outputs['Is Camera Ray'], mix.inputs[0]), t.links.new(light.outputs[0], mix.inputs[1]), t.links.new(seen.outputs[0], mix.inputs[2])
    t.links.new(mix.outputs[0], t.nodes['World Output'].inputs['Surface'])


def camera(at, look_at, lens=50, ortho=None):
    c = bpy.data.cameras.new('camera')
    c.sensor_fit, c.lens = 'VERTICAL', lens
    c.sensor_height = 36
    if ortho:
        c.type, c.ortho_scale = 'ORTHO', ortho
    o = place(bpy.data.objects.new('camera', c), at=at)
    o.rotation_euler = (Vector(look_at) - Vector(at)).to_track_quat('-Z', 'Y').to_euler()
    bpy.context.scene.camera = o


def render(path):
    bpy.context.scene.render.filepath = os.path.abspath(path)
    bpy.ops.render.render(write_still=True)


def arguments():
    import sys
    return sys.argv[sys.argv.index('--') + 1:] if '--' in sys.argv else []
