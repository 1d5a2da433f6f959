"""What the later islands share: rounder masonry, things that move, and the body of their inhabitants."""
from base import *
from models import MOB, Model, swim

RAINBOW = ('red', 'sun', 'mint', 'blue', 'violet', '#FFFFFF')
WOOD = ['#B9702F', '#D08A42', '#A85F26']
FRONT = (-90, 0, 0)  # turns what stands upright towards the viewer


def glow(colour):
    return material(colour, glow=.8)


def around(count, r, start=0.):
    """Number, x, y and degrees of so many places on a circle."""
    return [(i, r * math.cos(t), r * math.sin(t), math.degrees(t)) for i in range(count) for t in (math.tau * (i + start) / count,)]


class Shape(Bricks):
    def egg(self, colour, size, **k):
        """A ball that is large enough to need more sides."""
        bm = bmesh.new()
        bmesh.ops.create_uvsphere(bm, u_segments=seg(40, 8), v_segments=seg(22, 5), radius=.5)
        bm.transform(Matrix.Diagonal((*((size,) * 3 if isinstance(size, (int, float)) else size), 1)))
        return self.add(bm, colour, **k)

    def stack(self, radii, colours, z=0, x=0, y=0):
        """Round courses of any profile, closed on top."""
        for i, r in enumerate(radii):
            colour = self._pick(colours, i)
            for _, a, b, turn in around(n := max(6, round(math.tau * r / .8)), r - .2, i % 2 / 2):
                self.box(colour, (2 * r * math.sin(math.pi / n), .4, H - .01), .045, at=(x + a, y + b, z + H * (i + .5)), rot=(0, 0, turn + 90))
            self.cyl(colour, r - .2, H - .03, bevel=0, sides=32, at=(x, y, z + H * i))
        return self

    def block(self, w, d, rows, colours, z=0, x=0, y=0):
        """Walls with a lid."""
        return self.walls(w, d, rows, colours, z, x, y).box(self._pick(colours, rows - 1), (w - .5, d - .5, .2), 0, at=(x, y, z + rows * H - .11))

    def rod(self, colour, start, end, r, r2=None):
        way = Vector(end) - Vector(start)
        return self.cyl(colour, r, way.length, r2=r2, bevel=0, at=start, rot=[math.degrees(a) for a in way.to_track_quat('Z', 'Y').to_euler()])

    def limb(self, colours, points):
        """Through points of x, y, z and radius, with round joints."""
        for i, (a, b) in enumerate(zip(points, points[1:])):
            self.rod(self._pick(colours, i), a[:3], b[:3], a[3], b[3]).ball(self._pick(colours, i), b[3] * 2.04, at=b[:3])
        return self

    def spike(self, colour, r, h, **k):
        return self.cyl(colour, r, h, r2=r * .12, bevel=0, **k)

    def disc(self, colour, r, at, depth=.1):
        """Faces the viewer."""
        return self.cyl(colour, r, depth, bevel=0, sides=40, at=at, rot=FRONT)

    def eyes(self, apart, y, z, size, x=0):
        for s in (-1, 1):
            self.ball('#FFFFFF', size, at=(x + s * apart, y, z)).ball('ink', size * .56, at=(x + s * apart, y + size * .28, z + size * .1))
        return self

    def hoop(self, colour, r, tube, **k):
        """A torus that is large enough to need more sides."""
        return self.lathe([(r + tube * math.cos(a), tube * math.sin(a), colour) for a in (math.tau * i / 10 for i in range(11))], sides=50, smooth=1, **k)

    def carrying(self, mover, at, rot=(0, 0, 0)):
        """Done, with the part that its clip moves."""
        root = self.done()
        mover.name = 'mover'
        mover.done(at=at, rot=rot, parent=root)
        return root


def turns(axis, frames=150):
    return moves(frames, lambda t: tuple(360 * t * (i == axis) for i in range(3)))


def swings(axis, degrees, frames=75):
    return moves(frames, lambda t: tuple(degrees * math.sin(math.tau * t) * (i == axis) for i in range(3)))


def moves(frames, angles):
    def mark(make):
        make.clips = {'live': (frames, True, lambda t: {'mover': dict(rot=angles(t))})}
        return make
    return mark


def folk(colour, dark):
    """A tumbler in colours of its own, with face and key."""
    p = Shape('toy').lathe([(0, 0, dark), (.25, .025, dark), (.37, .13, dark), (.405, .25, colour), (.38, .43, colour), (.335, .6, colour), (.325, .76, colour),
                            (.27, .92, colour), (.13, 1.0, colour), (0, 1.01, colour)], sides=26, smooth=2)
    return key(face(p), (0, -.36, .5))


def inhabitant(make):
    return Model(lambda: make().done(), .55, .66, .4, .5, clips=MOB)


def wake(r):
    """What swims begins with its foam."""
    return Shape('swimmer').cyl(material('foam', name='shore.foam', glow=.3), r, .02, bevel=0, sides=40, at=(0, 0, .12))


def outlier(rock, top, shallow):
    """A small island in the distance; what stands on it begins at z = 1.3."""
    return Shape('island').shore(3.6, .24, 3, shallow).cyl(rock, 3.6, .9, r2=3.3, bevel=.15, sides=48).cyl(top, 3.3, .5, bevel=.15, sides=48, at=(0, 0, .8))


def put(p, make, at, size):
    """Adds a prop to another shape."""
    prop = make()
    prop.bm.transform(Matrix.Translation(at) @ Matrix.Rotation(math.pi, 4, 'Z') @ Matrix.Scale(size, 4))
    return p.join(prop)


def models(theme, buildings, props, inhabitants, swimmers, plate, path, rim, shallow, trim):
    """The table of one island. Props, inhabitants and swimmers give a Shape; the first swimmer lies at the jetty."""
    def name(make):
        return f'{theme}-{make.__name__.replace("_", "-")}'

    def far_island():
        p = outlier(rim[0], plate, shallow)
        for i, (x, y, size) in enumerate(((0, .6, 2.4), (-1.9, -.5, 1.7), (1.8, -.7, 1.9), (-.2, -1.9, 1.5))):
            put(p, props[i % len(props)], (x, y, 1.3), size)
        return p.done()
    look = plate, path, [name(make) for make in props]
    table = {f'base-{theme}': Model(lambda: ground(theme, look=look, rim=rim, shallow=shallow, boat=name(swimmers[0]), trim=trim), .6, reach=0),
             f'island-{theme}': Model(far_island, .5, reach=.8, ground=False)}
    table |= {f'base-{theme}-{i + 1}': Model(make, .41, reach=.45, shade=.6, course=H, clips=getattr(make, 'clips', None)) for i, make in enumerate(buildings)}
    for model in table.values():
        model.far = True
    table |= {name(make): Model(lambda make=make: make().done(), .41, reach=.3, shade=.5) for make in props}
    table |= {name(make): inhabitant(make) for make in inhabitants}
    return table | {name(make): Model(lambda make=make: make().done(), .5, reach=.3, shade=.5, clips={'live': (120, True, swim)}) for make in swimmers}
