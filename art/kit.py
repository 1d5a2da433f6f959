"""Toy kit: colours from tokens.json, shapes, and the light of the pictures.

A model function returns an object (or an empty with child objects, one per moving part, origin at the pivot).
Models stand on z = 0, face +Y. Materials called "team", "teamDark" and "teamLight" take the side's colours in the game.
"""
import bpy, bmesh, json, math, os, random
from mathutils import Matrix, Euler, Vector

HERE = os.path.dirname(os.path.abspath(__file__))
TOKENS = json.load(open(os.path.join(HERE, '..', 'content', 'style', 'tokens.json')))
COLOUR = TOKENS['colour']
TEAMS = {'blue': ('blue', 'blueDark', 'blueLight'), 'red': ('red', 'redDark', 'redLight')}
BEVELS = True  # not on the coarse models for weak machines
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
    return max(least if BEVELS else min(least, 6), int(round(n * DETAIL)))


def exactly(n):
    """For sides that no level of detail may change."""
    return n / DETAIL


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

    def join(self, other):
        """Takes over the shapes of another part."""
        slots = [self._slot(m) for m in other.mats]
        for f in other.bm.faces:
            f.material_index = slots[f.material_index]
        return self.add(other.bm, None)

    def turn(self, degrees):
        self.bm.transform(Matrix.Rotation(math.radians(degrees), 4, 'Z'))
        return self

    @staticmethod
    def _bevel(bm, width, steps=3):
        if width > 0 and BEVELS:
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
        n, m = (seg(24, 8), seg(14, 5)) if BEVELS else (6, 3) if max(size) < .3 else (seg(20), seg(12, 4))
        bmesh.ops.create_uvsphere(bm, u_segments=n, v_segments=m, radius=.5)
        bm.transform(Matrix.Diagonal((*size, 1)))
        return self.add(bm, colour, **k)

    def plate(self, colour, points, **k):
        """One flat face, seen from the side where its points run counter-clockwise."""
        bm = bmesh.new()
        bm.faces.new([bm.verts.new(p) for p in points])
        return self.add(bm, colour, **k)

    def studded(self, colour, places):
        """Studs by the hundred, at z = 0; from afar only the sides that one sees at home and in a fight."""
        bm, n = bmesh.new(), 8 if BEVELS else 6
        for x, y in places:
            low, high = ([bm.verts.new((x + r * math.cos(math.tau * a / n), y + r * math.sin(math.tau * a / n), z)) for a in range(n)] for r, z in ((.17, 0), (.155, .08)))
            for a in range(n) if BEVELS else range(n // 2, n):
                bm.faces.new((low[a], low[(a + 1) % n], high[(a + 1) % n], high[a]))
            bm.faces.new(high)
        return self.add(bm, colour)

    def shore(self, r, z=0, seed=0, shallow='#77DDEC'):
        """Where land meets the sea: shallow water, then a ragged line of foam."""
        for colour, width, height in ((shallow, 1.17, .0), ('foam', 1.075, .03)):
            bm, n = bmesh.new(), (56 if r < 5 else 120) // (1 if BEVELS else 2)
            ring = [bm.verts.new((q * math.cos(t), q * math.sin(t), z + height)) for t in (math.tau * i / n for i in range(n)) for q in (r * (width + .018 * math.sin(5 * t + seed) + .012 * math.sin(11 * t + 2 * seed + width * 9)),)]
            bm.faces.new(ring)
            self.add(bm, material(colour, name=f'shore.{colour}', glow=.3))
        return self

    def dome(self, colour, size, sides=12, rings=3, **k):
        """Half an ellipsoid that bulges towards +Y: faces, eyes, lamps."""
        bm, size = bmesh.new(), (size,) * 3 if isinstance(size, (int, float)) else size
        ring = lambda j: [bm.verts.new((math.cos(a) * r * size[0] / 2, h * size[1] / 2, math.sin(a) * r * size[2] / 2)) for r, h in ((math.cos(j * math.pi / 2 / rings), math.sin(j * math.pi / 2 / rings)),) for a in (math.tau * i / sides for i in range(sides))]
        rows, top = [ring(j) for j in range(rings)], bm.verts.new((0, size[1] / 2, 0))
        for i in range(sides):
            for a, b in zip(rows, rows[1:]):
                bm.faces.new((a[i], b[i], b[(i + 1) % sides], a[(i + 1) % sides]))
            bm.faces.new((rows[-1][i], top, rows[-1][(i + 1) % sides]))
        bmesh.ops.recalc_face_normals(bm, faces=bm.faces)
        if sum(f.normal.y for f in bm.faces) < 0:
            bmesh.ops.reverse_faces(bm, faces=bm.faces)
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
        bm, n, smooth = bmesh.new(), seg(sides), max(1, round(smooth * min(1, DETAIL * 1.2)))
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
        if bevel and BEVELS:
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


def shrink(path):
    """A picture with a palette of its own is a quarter of the size."""
    import subprocess
    subprocess.run(['pngquant', '--force', '--ext', '.png', '--speed', '1', '--quality', '60-95', path])
