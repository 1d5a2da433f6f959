"""Draws exported models on one sheet, to look at them.  blender -b --factory-startup -P art/sheet.py -- OUT.png FOLDER [side=red] [view=back] [NAME ...]
It reads the .toy files themselves, so that it shows what the game gets: colours, team colours, baked shade."""
import os, struct, sys
sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import numpy as np
import bpy, kit
from export import VERTEX
from mathutils import Matrix, Quaternion, Vector

SWAP = [0, 2, 1]


def read(path):
    data = open(path, 'rb').read()
    at = 0

    def take(layout):
        nonlocal at
        out = struct.unpack_from('<' + layout, data, at)
        at += struct.calcsize('<' + layout)
        return out

    def array(kind, count):
        nonlocal at
        out = np.frombuffer(data, kind, count, at)
        at += out.nbytes
        return out
    _, nodes, meshes, _ = take('4sHHH')
    places = []
    for _ in range(nodes):
        take(f'{take("B")[0]}s')
        parent, x, y, z, a, b, c, w = take('h7f')
        m = Matrix.LocRotScale(Vector((x, z, y)), Quaternion((w, -a, -c, -b)), None)
        places.append(places[parent] @ m if parent >= 0 else m)
    for _ in range(meshes):
        node, clear, v, i = take('HBii')
        yield places[node], clear, array(VERTEX, v), array('<u2', i).reshape(-1, 3)


def paint(clear):
    m = bpy.data.materials.get(f'toy{clear}')
    if m:
        return m
    m = bpy.data.materials.new(f'toy{clear}')
    m.use_nodes = True
    t, b = m.node_tree, m.node_tree.nodes['Principled BSDF']
    c = t.nodes.new('ShaderNodeVertexColor')
    c.layer_name = 'Col'
    t.links.new(c.outputs['Color'], b.inputs['Base Color'])
    b.inputs['Roughness'].default_value, b.inputs['Specular'].default_value = .45, .3
    if clear:
        t.links.new(c.outputs['Alpha'], b.inputs['Alpha'])
        return m
    side, wrong, mix = t.nodes.new('ShaderNodeNewGeometry'), t.nodes.new('ShaderNodeEmission'), t.nodes.new('ShaderNodeMixShader')
    wrong.inputs[0].default_value = (1, 0, 1, 1)  # the game would show a hole here
    t.links.new(side.outputs['Backfacing'], mix.inputs[0]), t.links.new(b.outputs[0], mix.inputs[1]), t.links.new(wrong.outputs[0], mix.inputs[2])
    t.links.new(mix.outputs[0], t.nodes['Material Output'].inputs['Surface'])
    return m


def show(path, at, turn=0, size=1, side=None):
    """Adds a model to the scene and tells its box."""
    low, high = Vector((9e9,) * 3), Vector((-9e9,) * 3)
    home = Matrix.LocRotScale(Vector(at), Quaternion((0, 0, 1), np.radians(turn)), Vector((size,) * 3))
    for place, clear, v, index in read(path):
        me = bpy.data.meshes.new('toy')
        me.from_pydata(v['at'][:, SWAP].tolist(), [], index[:, SWAP].tolist())
        colour = v['colour'] / 255.
        if side:
            for i, key in enumerate(kit.TEAMS[side]):
                colour[v['team'] == i + 1, :3] = kit.linear(kit.COLOUR[key])
        colour[:, :3] *= v['open'][:, None] / 255.
        layer = me.color_attributes.new('Col', 'FLOAT_COLOR', 'POINT')
        layer.data.foreach_set('color', colour.ravel())
        for p in me.polygons:
            p.use_smooth = True
        me.use_auto_smooth = True
        me.normals_split_custom_set_from_vertices((v['normal'][:, SWAP] / 127.).tolist())
        me.materials.append(paint(clear))
        o = bpy.data.objects.new('toy', me)
        bpy.context.scene.collection.objects.link(o)
        o.matrix_world = home @ place
        for c in o.bound_box:
            p = place @ Vector(c)
            low, high = Vector(map(min, low, p)), Vector(map(max, high, p))
    return low, high


if __name__ == '__main__':
    words = kit.arguments()
    options = dict(a.split('=') for a in words if '=' in a)
    out, folder, *names = [a for a in words if '=' not in a]
    names = names or sorted(n[:-4] for n in os.listdir(folder) if n.endswith('.toy'))
    view, side, columns = options.get('view', 'front'), options.get('side'), int(options.get('columns', min(8, max(1, round(len(names) ** .5 * .8)))))
    kit.clear()
    width, cell = int(options.get('width', 1200)), 1.25
    rows = -(-len(names) // columns)
    kit.studio(width, int(width * rows / columns), int(options.get('samples', 24)), sun=(38, 16, 24), strength=2.6, ambient=.8)
    turn = {'front': 155, 'back': -25, 'side': 90}[view]
    steep = float(options.get('steep', 38))
    up = np.sin(np.radians(steep))
    for i, name in enumerate(names):  # each model fills its cell
        low, high = show(os.path.join(folder, name + '.toy'), (0, 0, -999))
        span = max(Vector((high.x - low.x, high.y - low.y, 0)).length, (high.z - low.z) * 1.1, .1)
        middle = (low + high) / 2
        s = 1 / span
        c, r = i % columns, i // columns
        spin = Quaternion((0, 0, 1), np.radians(turn))
        at = Vector(((c - (columns - 1) / 2) * cell, -(r - (rows - 1) / 2) * cell / up, 0)) - spin @ Vector((middle.x, middle.y, middle.z if high.z <= .05 else 0)) * s
        for o in [o for o in bpy.context.scene.objects if o.location.z < -500]:
            bpy.data.objects.remove(o)
        show(os.path.join(folder, name + '.toy'), at, turn, s, side)
        t = bpy.data.curves.new('label', 'FONT')
        t.body, t.size, t.align_x = name, .085, 'CENTER'
        t.materials.append(kit.material('ink'))
        kit.place(bpy.data.objects.new('label', t), ((c - (columns - 1) / 2) * cell, -(r - (rows - 1) / 2) * cell / up - .42 / up, .02), (90 - steep if steep < 90 else 0, 0, 0))
    kit.Part('table').box('sky', (200, 200, .1), at=(0, 0, -.06)).done()
    far = Vector((0, -np.cos(np.radians(steep)), up)) * 50
    kit.camera(far, (0, 0, .25), ortho=rows * cell)
    kit.render(out)
