"""Bakes models into the game's format.  blender -b --factory-startup -P art/export.py -- OUT_FOLDER [NAME ...]

The file, little endian; src/Engine/Drawing/ModelFile.cs reads it:
  "TOY2", u16 nodes, u16 meshes, u16 clips
  node:  name, i16 parent, position 3f, turn 4f (x y z w)
  mesh:  u16 node, u8 see-through, i32 vertices, i32 indices, vertices (24 bytes each), indices u16
  clip:  name, rate f, u8 loops, u16 frames, u16 tracks; track: u16 node, frames x (position 3f, turn 4f, scale 3f)
Blender's z and y change places on the way, so that the game sees x right, y up, z forward.
"""
import math, os, random, struct, sys, time
sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import numpy as np
from mathutils import Euler, Matrix, Quaternion, Vector
from mathutils.bvhtree import BVHTree
import kit

VERTEX = np.dtype([('at', '<f4', 3), ('normal', 'i1', 4), ('colour', 'u1', 4), ('team', 'u1'), ('open', 'u1'), ('order', 'u1'), ('glow', 'u1')])
TEAM = {'team': 1, 'teamDark': 2, 'teamLight': 3, 'ground': 1, 'kerb': 2, 'trim': 3}


def game_vector(v):
    return v[0], v[2], v[1]


def game_turn(q):
    return -q.x, -q.z, -q.y, q.w


def name_bytes(name):
    return bytes([len(name)]) + name.encode('ascii')


# ---------------------------------------------------------------- baked light and build order

def openness(points, normals, tree, reach, ground, rays=48):
    """How much sky each point sees, 0 to 1: short rays over its hemisphere, near hits count more."""
    rnd = random.Random(7)
    fan = []
    for i in range(rays):
        z, a = math.sqrt((i + .5) / rays), i * 2.399963
        r = math.sqrt(1 - z * z)
        fan.append(Vector((r * math.cos(a), r * math.sin(a), z)))
    out = np.empty(len(points))
    for i, (p, n) in enumerate(zip(points, normals)):
        n = Vector(n)
        start, basis, blocked = Vector(p) + n * .02 * reach, n.to_track_quat('Z', 'Y'), 0
        for d in fan:
            d = basis @ d
            _, face, _, hit = tree.ray_cast(start, d, reach)
            if hit is not None and face.dot(d) > 0:  # inside another shape: what nobody sees must not darken its neighbours
                hit = None
            if ground and d.z < -1e-4 and -start.z / d.z < reach:
                hit = min(reach if hit is None else hit, max(0, -start.z / d.z))
            if hit is not None:
                blocked += 1 - .6 * hit / reach
        out[i] = 1 - blocked / rays
    return out


def build_order(me, place, course, height):
    """When each vertex is built, 0 to 1: as its height in the building, but a brick comes whole, and a course goes round the wall.
    Also tells which vertices belong to posts and cores, which grow with the walls."""
    parent = list(range(len(me.vertices)))

    def top(i):
        while parent[i] != i:
            parent[i] = parent[parent[i]]
            i = parent[i]
        return i
    for e in me.edges:
        parent[top(e.vertices[0])] = top(e.vertices[1])
    at = [place @ v.co for v in me.vertices]
    pieces, rows, order, grows = {}, {}, np.zeros(len(at)), np.zeros(len(at), bool)
    for v in me.vertices:
        pieces.setdefault(top(v.index), []).append(v.index)
    middle = sum(at, Vector()) / len(at)
    for points in pieces.values():
        low, high = min(at[i].z for i in points), max(at[i].z for i in points)
        if low < course and high - low > 1.6 * course:
            grows[points] = True
            for i in points:
                order[i] = at[i].z / height
        else:
            c = sum((at[i] for i in points), Vector()) / len(points)
            rows.setdefault(int(low / course + .01), []).append((math.atan2(c.y - middle.y, c.x - middle.x), points))
    for row, bricks in rows.items():
        for n, (_, points) in enumerate(sorted(bricks)):
            order[points] = (row + (n + 1) / len(bricks)) * course / height
    return order.clip(0, 1), grows


# ---------------------------------------------------------------- one model

def mesh_data(o, root_inverse, tree, model, height, coarse):
    """Vertices and triangles of one object in its own space; a vertex is cut where normals or colours part."""
    me = o.data
    me.calc_loop_triangles()
    me.calc_normals_split()
    loops, tris = len(me.loops), len(me.loop_triangles)
    corner = np.empty(loops, 'i4'); me.loops.foreach_get('vertex_index', corner)
    normal = np.empty(loops * 3, 'f4'); me.loops.foreach_get('normal', normal); normal = normal.reshape(-1, 3)
    at = np.empty(len(me.vertices) * 3, 'f4'); me.vertices.foreach_get('co', at); at = at.reshape(-1, 3)
    tri = np.empty(tris * 3, 'i4'); me.loop_triangles.foreach_get('loops', tri)
    paint = np.empty(tris, 'i4'); me.loop_triangles.foreach_get('material_index', paint)
    if coarse and not o.parent and not any('' in pose(0) for _, _, pose in model.clips.values()):
        # What stands still is never seen from below.
        face = np.empty(tris * 3, 'f4'); me.loop_triangles.foreach_get('normal', face)
        seen = face.reshape(-1, 3) @ np.array((root_inverse @ o.matrix_world).to_3x3().normalized())[2] > -.99
        tri, paint = tri.reshape(-1, 3)[seen].reshape(-1), paint[seen]
    corner, normal, paint = corner[tri], normal[tri], np.repeat(paint, 3)

    scale = Matrix.Diagonal((*o.matrix_local.to_scale(), 1)) if o.parent else Matrix.Diagonal((*o.scale, 1))
    scale = np.array(scale.to_3x3()) * model.size
    key = np.column_stack([corner, paint, np.round(normal * 63 + .123).astype('i4')])
    _, first, index = np.unique(key, axis=0, return_index=True, return_inverse=True)
    index = index.reshape(-1)

    place = root_inverse @ o.matrix_world
    v = np.zeros(len(first), VERTEX)
    points, normals = at[corner[first]], normal[first]
    v['at'] = (points @ scale.T)[:, [0, 2, 1]]
    v['normal'][:, :3] = np.round(normals[:, [0, 2, 1]] * 127)
    solid, shade = np.ones(len(first), bool), np.ones(len(first))
    for i, m in enumerate(me.materials):
        mine = paint[first] == i
        emission = m.node_tree.nodes['Principled BSDF'].inputs['Emission Strength'].default_value
        v['colour'][mine] = np.round(np.array(m.diffuse_color) * 255)
        v['team'][mine] = TEAM.get(m.name.split('.')[0], 0)
        v['glow'][mine] = round(min(1, emission) * 255)
        solid[mine] = m.diffuse_color[3] > .99
        shade[mine] = m.get('shade', 1)
    if model.reach:
        turn = place.to_3x3().normalized()
        light = openness([place @ Vector(p) for p in points], [turn @ Vector(n) for n in normals], tree, model.reach, model.ground)
        shade *= 1 - model.shade * (1 - light)
    v['open'] = np.round(255 * shade)
    if model.course:
        if o.parent:  # what moves comes whole
            v['order'] = round(min(1, max((place @ p.co).z for p in me.vertices) / height) * 255)
        else:
            order, grows = build_order(me, place, model.course, height)
            v['order'] = np.round(order[corner[first]] * 255)
            v['normal'][:, 3] = 127 * grows[corner[first]]
    index = index.reshape(-1, 3)[:, [0, 2, 1]]  # mirrored, and clockwise on the side that is seen
    return v, index, solid


def split(v, index, limit=65535):
    """Meshes with 16-bit indices."""
    while len(index):
        end = len(index)
        while len(np.unique(index[:end])) > limit:
            end = end * 3 // 4
        used, small = np.unique(index[:end], return_inverse=True)
        yield v[used], small.reshape(-1).astype('<u2')
        index = index[end:]


def alike(old, new, meshes, clips):
    """Blender bevels in an order of its own each time: files that differ in nothing else stay as they are, so that git shows only real changes."""
    if len(old) != len(new):
        return False

    def rows(v):
        v = np.column_stack([np.round(v['at'] * 500 + .123), v['colour'], v['team'], v['glow'], v['order']])
        return v[np.lexsort(v.T)]
    at = 0
    for v in meshes:
        at = new.index(v.tobytes(), at)
        before, at = np.frombuffer(old, VERTEX, len(v), at), at + v.nbytes
        if not np.array_equal(rows(before), rows(v)) or abs(before['open'].mean() - v['open'].mean()) > .3 or abs(before['normal'].astype(float).std(0) - v['normal'].astype(float).std(0)).max() > .3:
            return False
    first = new.index(meshes[0].tobytes()) if meshes else 0
    return old[:first] == new[:first] and old[len(old) - clips:] == new[len(new) - clips:]


def bake(name, model, folder):
    if model.far:
        bake_one(name + '-far', model, folder, coarse=True)
    bake_one(name, model, folder, coarse=False)


def bake_one(name, model, folder, coarse):
    began = time.time()
    kit.clear()
    kit.DETAIL, kit.BEVELS = model.detail * (.55 if coarse else 1), not coarse
    model.make()
    kit.bpy.context.view_layer.update()
    objects = list(kit.bpy.context.scene.objects)
    roots = [o for o in objects if o.parent is None]
    nodes = []  # (object or None, name, parent)

    def walk(o, parent):
        nodes.append((o, o.name.split('.')[0], parent))
        me = len(nodes) - 1
        for c in sorted(o.children, key=lambda c: c.name):
            walk(c, me)
    if len(roots) == 1:
        walk(roots[0], -1)
        home = roots[0].matrix_world.copy()
        home = Matrix.LocRotScale(home.to_translation(), home.to_quaternion(), None).inverted()
    else:
        home = Matrix()
        nodes.append((None, 'root', -1))
        for o in sorted(roots, key=lambda o: o.name):
            walk(o, 0)

    tree = None
    if model.reach:
        points, faces = [], []
        for o in objects:
            if o.type == 'MESH':
                start, m = len(points), home @ o.matrix_world
                points += [m @ v.co for v in o.data.vertices]
                faces += [[start + i for i in p.vertices] for p in o.data.polygons if o.data.materials[p.material_index].diffuse_color[3] > .99]
        tree = BVHTree.FromPolygons(points, faces)

    def rest(i):
        o, _, parent = nodes[i]
        if o is None or (parent == -1):
            return Vector(), Quaternion()
        return o.location * model.size, o.rotation_euler.to_quaternion()

    body = b''
    for i, (o, label, parent) in enumerate(nodes):
        at, turn = rest(i)
        body += name_bytes(label) + struct.pack('<h7f', parent, *game_vector(at), *game_turn(turn))
    meshes, triangles, vertices = [], 0, 0
    height = max([(home @ o.matrix_world @ v.co).z for o in objects if o.type == 'MESH' for v in o.data.vertices], default=1)
    for i, (o, _, _) in enumerate(nodes):
        if o is not None and o.type == 'MESH':
            v, index, solid = mesh_data(o, home, tree, model, height, coarse)
            seen = solid[index[:, 0]]
            meshes += [(not kind, i, *part) for kind in (True, False) for part in split(v, index[seen == kind])]
    for clear, i, v, index in sorted(meshes, key=lambda m: m[0]):
        body += struct.pack('<HBii', i, clear, len(v), len(index)) + v.tobytes() + index.tobytes()
        triangles, vertices = triangles + len(index) // 3, vertices + len(v)

    labels, clips_at = [label for _, label, _ in nodes], len(body)
    for clip, (frames, loops, pose) in model.clips.items():
        moved = [pose(f / (frames if loops else frames - 1)) for f in range(frames)]
        tracks = sorted({labels.index(n) if n else 0 for m in moved for n in m})
        body += name_bytes(clip) + struct.pack('<fBHH', model.rate, loops, frames, len(tracks))
        for i in tracks:
            at, turn = rest(i)
            body += struct.pack('<H', i)
            for m in moved:
                move = m.get(labels[i] if i else '') or {}
                turned = turn @ Euler([math.radians(a) for a in move.get('rot', (0, 0, 0))]).to_quaternion()
                scale = move.get('scale', (1, 1, 1))
                body += struct.pack('<10f', *game_vector(at + Vector(move.get('at', (0, 0, 0))) * model.size), *game_turn(turned), *game_vector(scale))
    data, path = b'TOY2' + struct.pack('<HHH', len(nodes), len(meshes), len(model.clips)) + body, os.path.join(folder, name + '.toy')
    if not os.path.exists(path) or not alike(open(path, 'rb').read(), data, [v for _, _, v, _ in sorted(meshes, key=lambda m: m[0])], len(body) - clips_at):
        with open(path, 'wb') as f:
            f.write(data)
    print(f'{name}: {triangles} triangles, {vertices} vertices, {len(meshes)} meshes, {10 + len(body)} bytes, {time.time() - began:.1f} s', flush=True)


if __name__ == '__main__':
    from models import MODELS
    folder, *names = kit.arguments()
    os.makedirs(folder, exist_ok=True)
    for name in names or MODELS:
        bake(name, MODELS[name], folder)
