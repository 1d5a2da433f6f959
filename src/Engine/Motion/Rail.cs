namespace Tumbrix.Engine;

/// <summary>A spline on a node: it answers in the world.</summary>
public sealed class Rail : Component
{
    /// <summary>In the node's own space.</summary>
    public Spline Spline = new();

    private Spline m_World = new();
    private Spline? m_Made;
    private Matrix4x4 m_Place;

    public float Length => World.Length;

    public Vector3 Point(float t) => World.Point(t);

    /// <summary>The direction of the way there, of length 1.</summary>
    public Vector3 Tangent(float t) => World.Tangent(t);

    private new Spline World
    {
        get
        {
            var place = Node.WorldMatrix;
            if (m_Made == Spline && m_Place == place)
                return m_World;
            (m_Made, m_Place) = (Spline, place);
            return m_World = new([.. Spline.Points.Select(p => Vector3.Transform(p, place))]);
        }
    }
}
