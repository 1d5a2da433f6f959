using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Dynamics;
using Vertices = nkast.Aether.Physics2D.Common.Vertices;

namespace Tumbrix.Engine;

/// <summary>Hears when a contact between its collider and another solid one begins.</summary>
public interface ITouch2D
{
    void OnTouch(Collider2D other);
}

/// <summary>
/// A circle, a box or any simple outline in the node's x and y, without friction. Unless a <see cref="Body2D"/> is on the same node, it stands
/// still where it became active.
/// </summary>
public sealed class Collider2D : Component
{
    /// <summary>Above 0 it is a circle.</summary>
    public float Radius;

    /// <summary>Without a radius or an outline the shape is a box of this size.</summary>
    public Vector2 Size = Vector2.One;

    /// <summary>One that is not solid only tells an <see cref="ITrigger"/> who enters.</summary>
    public bool Solid = true;

    private Vector2[]? m_Outline;

    // Its shape in the world as the node had it when it became active, around the node's place and without its turn.
    private Vector2[] m_Corners = [];
    private float m_Reach;

    internal Body? Body { get; private set; }
    internal Body2D? Mover { get; private set; }
    internal ITrigger[] Triggers { get; private set; } = [];
    internal ITouch2D[] Touched { get; private set; } = [];

    /// <summary>Counter-clockwise, in the node's space. It replaces the shape whole, at once. One that moves or is not solid must be convex.</summary>
    public void SetOutline(Vector2[] outline)
    {
        m_Outline = outline;
        if (Body is not null)
            MakeShape();
    }

    protected override void OnCreate()
    {
        Mover = Get<Body2D>();
        Triggers = [.. Node.Parts.OfType<ITrigger>()];
        Touched = [.. Node.Parts.OfType<ITouch2D>()];
        // The library's own continuous collision would test every body at every wall; the step catches the few that cross one.
        Body = new Body
        {
            Tag = this,
            Enabled = false,
            IgnoreCCD = true,
            SleepingAllowed = false,
        };
        Physics2D.Add(this);
        MakeShape();
    }

    protected override void OnEnable()
    {
        JumpToNode();
        Body!.Enabled = true;
    }

    protected override void OnDisable() => Body!.Enabled = false;

    protected override void OnDestroy()
    {
        Physics2D.Remove(this);
        Body = null;
    }

    internal Vector2 NodePlace => Position.AsVector2();

    /// <summary>About z, in radians.</summary>
    internal float NodeAngle => MathF.Atan2(Right.Y, Right.X);

    internal void JumpToNode()
    {
        var place = NodePlace.ToAether();
        Body!.SetTransformIgnoreContacts(ref place, NodeAngle);
    }

    /// <summary>Whether a circle that goes from one place to the other meets it, and its point nearest to the start among those that are met.</summary>
    internal bool Meets(Vector2 from, Vector2 to, float radius, out Vector2 point)
    {
        Vector2 centre = point = Body!.Position.ToOurs(),
            nearest = Outline.Nearest(from, to, centre);
        if (Vector2.Distance(nearest, centre) > radius + m_Reach)
            return false;
        if (Radius > 0)
        {
            point = Num.Towards(centre, nearest, m_Reach);
            return true;
        }
        var corners = CornersInWorld(stackalloc Vector2[m_Corners.Length]);
        point = from;
        if (Outline.Contains(corners, from))
            return true;
        float best = float.MaxValue;
        for (int i = 0, j = corners.Length - 1; i < corners.Length; j = i++)
        {
            Vector2 a = corners[j],
                b = corners[i],
                onEdge = Outline.Nearest(a, b, from);
            bool isMet =
                Vector2.Distance(onEdge, from) <= radius
                || Vector2.Distance(Outline.Nearest(a, b, to), to) <= radius
                || Vector2.Distance(Outline.Nearest(from, to, a), a) <= radius
                || Vector2.Distance(Outline.Nearest(from, to, b), b) <= radius
                || Outline.Crosses(from, to, a, b);
            if (!isMet || Vector2.Distance(onEdge, from) >= best)
                continue;
            best = Vector2.Distance(onEdge, from);
            point = onEdge;
        }
        return best < float.MaxValue;
    }

    internal bool Overlaps(ReadOnlySpan<Vector2> outline)
    {
        if (Outline.Contains(outline, Radius > 0 ? Body!.Position.ToOurs() : Body!.GetWorldPoint(m_Corners[0].ToAether()).ToOurs()))
            return true;
        for (int i = 0, j = outline.Length - 1; i < outline.Length; j = i++)
            if (Meets(outline[j], outline[i], 0, out _))
                return true;
        return false;
    }

    internal static Vector2[] Box(Vector2 size) => [-size / 2, new(size.X / 2, -size.Y / 2), size / 2, new(-size.X / 2, size.Y / 2)];

    private Span<Vector2> CornersInWorld(Span<Vector2> corners)
    {
        for (int i = 0; i < corners.Length; i++)
            corners[i] = Body!.GetWorldPoint(m_Corners[i].ToAether()).ToOurs();
        return corners;
    }

    private void MakeShape()
    {
        if (Body!.FixtureList.Count > 0)
            Body.Remove(Body.FixtureList[0]);
        var scale = WorldScale.AsVector2();
        Shape shape;
        if (Radius > 0)
        {
            m_Reach = Radius * scale.X;
            shape = new CircleShape(m_Reach, 1);
        }
        else
        {
            m_Corners = Array.ConvertAll(m_Outline ?? Box(Size), corner => corner * scale);
            m_Reach = m_Corners.Max(corner => corner.Length());
            var corners = new Vertices(m_Corners.Select(corner => corner.ToAether()));
            // A ring of edges needs no splitting into convex parts, and so bears any outline that cutting leaves.
            shape = Solid && Mover is null ? new ChainShape(corners, createLoop: true) : new PolygonShape(corners, 1);
        }
        Body.Add(new Fixture(shape) { IsSensor = !Solid, Friction = 0 });
        Mover?.Attach(this);
    }
}
