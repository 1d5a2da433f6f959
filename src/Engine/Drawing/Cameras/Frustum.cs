/*
 * Takes the six planes of a view out of its view-projection matrix and tests balls against them. A
 * ball fails only when it lies wholly behind one plane, so one just outside a corner may still
 * pass.
 */
namespace Tumbrix.Engine;

/// <summary>The space that a camera sees, as six planes that look inwards: left, right, lower, upper, near, far.</summary>
public readonly struct Frustum
{
    private readonly Plane m_Left,
        m_Right,
        m_Lower,
        m_Upper,
        m_Near,
        m_Far;

    public Frustum(in Matrix4x4 m)
    {
        // Vectors multiply from the left, so each column yields one clip coordinate. A point is
        // inside while -w <= x <= w, hence w + x and w - x; depth also runs from -w to w.
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41),
            y = new(m.M12, m.M22, m.M32, m.M42),
            z = new(m.M13, m.M23, m.M33, m.M43),
            w = new(m.M14, m.M24, m.M34, m.M44);
        m_Left = Unit(w + x);
        m_Right = Unit(w - x);
        m_Lower = Unit(w + y);
        m_Upper = Unit(w - y);
        m_Near = Unit(w + z);
        m_Far = Unit(w - z);

        // Unit normals make the plane's value a distance, which Sees can compare with a radius.
        static Plane Unit(Vector4 v) => Plane.Normalize(new Plane(v));
    }

    /// <summary>
    /// Any number but 0 to 4 gives the far plane.
    /// </summary>
    public Plane this[int side] =>
        side switch
        {
            0 => m_Left,
            1 => m_Right,
            2 => m_Lower,
            3 => m_Upper,
            4 => m_Near,
            _ => m_Far,
        };

    /// <summary>True when some of the ball may be seen.</summary>
    public bool Sees(Vector3 centre, float radius) =>
        Plane.DotCoordinate(m_Left, centre) >= -radius
        && Plane.DotCoordinate(m_Right, centre) >= -radius
        && Plane.DotCoordinate(m_Lower, centre) >= -radius
        && Plane.DotCoordinate(m_Upper, centre) >= -radius
        && Plane.DotCoordinate(m_Near, centre) >= -radius
        && Plane.DotCoordinate(m_Far, centre) >= -radius;
}
