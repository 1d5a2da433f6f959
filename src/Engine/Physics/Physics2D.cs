using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using AetherVector = nkast.Aether.Physics2D.Common.Vector2;

namespace Tumbrix.Engine;

public readonly record struct Hit2D(Collider2D Collider, Vector2 Point, float Distance);

/// <summary>The bodies and colliders that live in x and y. While there is none, it costs nothing.</summary>
public static class Physics2D
{
    /// <summary>A body's middle keeps this far from a wall, so that it is still outside when a cut has rounded the wall's corners anew.</summary>
    private const float Margin = 0.03f;

    private static readonly List<Collider2D> s_Colliders = [];
    private static readonly List<Body2D> s_Bodies = [],
        s_Crossing = [];
    private static readonly List<(Collider2D A, Collider2D B)> s_Begun = [];
    private static World? s_World;

    /// <summary>Fills the list with every collider that a circle meets on its way, those at its start too, the nearest first.</summary>
    public static void Sweep(Vector2 from, Vector2 to, float radius, int layers, List<Hit2D> hits)
    {
        hits.Clear();
        foreach (var collider in s_Colliders)
            if (IsIn(collider, layers) && collider.Meets(from, to, radius, out var point))
                hits.Add(new(collider, point, Vector2.Distance(from, point)));
        hits.StableSort(static (a, b) => a.Distance.CompareTo(b.Distance));
    }

    /// <summary>Fills the list with every collider that overlaps the box.</summary>
    public static void InBox(Vector2 centre, Vector2 size, float angle, int layers, List<Collider2D> list)
    {
        var place = Matrix3x2.CreateRotation(float.DegreesToRadians(angle)) * Matrix3x2.CreateTranslation(centre);
        var box = Array.ConvertAll(Collider2D.Box(size), corner => Vector2.Transform(corner, place));
        list.Clear();
        foreach (var collider in s_Colliders)
            if (IsIn(collider, layers) && collider.Overlaps(box))
                list.Add(collider);
    }

    internal static void Add(Collider2D collider)
    {
        if (s_World is null)
        {
            s_World = new World(AetherVector.Zero);
            s_World.ContactManager.BeginContact = NoteContact;
            s_World.ContactManager.ContactFilter = static (a, b) => !Physics.IsIgnored(Of(a).Layer, Of(b).Layer);
        }
        s_World.Add(collider.Body);
        s_Colliders.Add(collider);
        if (collider.Mover is { } body)
            s_Bodies.Add(body);
    }

    internal static void Remove(Collider2D collider)
    {
        if (!s_Colliders.Remove(collider))
            return;
        s_World!.Remove(collider.Body);
        if (collider.Mover is { } body)
            s_Bodies.Remove(body);
        if (s_Colliders.Count == 0)
            s_World = null;
    }

    internal static void BeginStep()
    {
        foreach (var body in s_Bodies)
            if (body.IsOn)
                body.BeginStep();
    }

    internal static void Step(float seconds)
    {
        if (s_World is null)
            return;
        foreach (var body in s_Bodies)
            if (body.IsOn)
                body.BeforeMove(seconds);
        var passes = new SolverIterations { VelocityIterations = Quality.SolverIterations, PositionIterations = Quality.SolverIterations };
        s_World.Step(seconds, ref passes);
        HoldBackAtWalls(s_World);
        foreach (var body in s_Bodies)
            if (body.IsOn)
                body.AfterMove();
        foreach (var (a, b) in s_Begun)
        {
            Report(a, b);
            Report(b, a);
        }
        s_Begun.Clear();
    }

    internal static void EndStep()
    {
        foreach (var body in s_Bodies)
            if (body.IsOn)
                body.EndStep();
    }

    internal static void Reset()
    {
        s_Colliders.Clear();
        s_Bodies.Clear();
        s_Begun.Clear();
        s_World = null;
    }

    internal static AetherVector ToAether(this Vector2 v) => new(v.X, v.Y);

    internal static Vector2 ToOurs(this AetherVector v) => new(v.X, v.Y);

    /// <summary>
    /// Speed or the weight of a crowd can carry a body through a wall. The library keeps a contact for every edge near a body's way, so these are
    /// the only edges to ask.
    /// </summary>
    private static void HoldBackAtWalls(World world)
    {
        for (var contact = world.ContactList.Next; contact != world.ContactList; contact = contact.Next)
        {
            if (contact.FixtureA.Shape is not ChainShape wall || contact.FixtureB.IsSensor || Of(contact.FixtureB).Mover is not { } body)
                continue;
            Vector2 a = contact.FixtureA.Body.GetWorldPoint(wall.Vertices[contact.ChildIndexA]).ToOurs(),
                b = contact.FixtureA.Body.GetWorldPoint(wall.Vertices[contact.ChildIndexA + 1]).ToOurs(),
                to = contact.FixtureB.Body.Position.ToOurs(),
                way = to - body.From;
            bool goesIn = Outline.Cross(b - a, way) > 0;
            if (goesIn && Outline.Crosses(body.From, to + Num.Unit(way) * Margin, a, b))
                s_Crossing.Add(body);
        }
        foreach (var body in s_Crossing)
            body.HoldBack();
        s_Crossing.Clear();
    }

    /// <summary>Inside its step the library's world must not change, so the listeners hear of it afterwards.</summary>
    private static bool NoteContact(Contact contact)
    {
        s_Begun.Add((Of(contact.FixtureA), Of(contact.FixtureB)));
        return true;
    }

    private static void Report(Collider2D to, Collider2D other)
    {
        if (!to.IsOn || !other.Alive)
            return;
        try
        {
            if (to.Solid && other.Solid)
                foreach (var listener in to.Touched)
                    listener.OnTouch(other);
            else
                foreach (var trigger in to.Triggers)
                    trigger.OnEnter(other);
        }
        catch (Exception e)
        {
            Log.Exception(e, to);
        }
    }

    private static bool IsIn(Collider2D collider, int layers) => (layers & 1 << collider.Layer) != 0 && collider.IsOn;

    private static Collider2D Of(Fixture fixture) => (Collider2D)fixture.Body.Tag;
}
