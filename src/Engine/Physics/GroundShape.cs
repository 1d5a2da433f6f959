namespace Tumbrix.Engine;

/// <summary>A disc or box that stands on its node's place, follows its turn and scale, and pushes the bodies at its height.</summary>
public sealed class GroundShape : Component
{
    /// <summary>Above 0: a disc. Else a box.</summary>
    public float Radius;

    /// <summary>Width and depth of the box.</summary>
    public Vector2 Size = Vector2.One;

    /// <summary>From the node upwards.</summary>
    public float Height = 1;

    /// <summary>False: only reports who enters.</summary>
    public bool Solid = true;

    internal readonly int Number = Ground.NextNumber();

    /// <summary>Where it stood in the last step and where it stands in this one: between the two it sweeps.</summary>
    internal Outline From,
        To;

    private int m_Version;
    private bool m_IsPlaced;

    internal bool IsListening { get; private set; }

    /// <summary>Flat, as seen from above. The side is the direction of the box's width.</summary>
    internal record struct Outline(Vector2 At, Vector2 Side, Vector2 Half, float Radius, float Low, float High)
    {
        /// <summary>How far its outermost point lies from its middle.</summary>
        public readonly float Reach => Radius > 0 ? Radius : Half.Length();

        /// <summary>Half of the upright box around it, with a hair's breadth more than rounding can take.</summary>
        public readonly Vector2 Extent =>
            (Radius > 0 ? new(Radius) : Vector2.Abs(Side) * Half.X + Vector2.Abs(new(Side.Y, Side.X)) * Half.Y) + new Vector2(0.001f);

        /// <summary>From a point in a direction to its rim: 0 from inside, infinite for a miss.</summary>
        public readonly float DistanceAlong(Vector2 from, Vector2 direction)
        {
            var away = from - At;
            if (Radius > 0)
            {
                float nearest = -Vector2.Dot(away, direction),
                    half = MathF.Sqrt(nearest * nearest - away.LengthSquared() + Radius * Radius);
                return nearest + half >= 0 ? MathF.Max(0, nearest - half) : float.PositiveInfinity;
            }
            Vector2 deep = new(-Side.Y, Side.X),
                own = new(Vector2.Dot(away, Side), Vector2.Dot(away, deep)),
                way = new(Vector2.Dot(direction, Side), Vector2.Dot(direction, deep));
            Vector2 a = (-Half - own) / way,
                b = (Half - own) / way,
                enters = Vector2.Min(a, b),
                leaves = Vector2.Max(a, b);
            float first = MathF.Max(0, MathF.Max(enters.X, enters.Y));
            return first <= MathF.Min(leaves.X, leaves.Y) ? first : float.PositiveInfinity;
        }

        /// <summary>The way out for a disc that overlaps it, else zero.</summary>
        public readonly Vector2 WayOut(Vector2 disc, float radius)
        {
            var away = disc - At;
            if (Radius > 0)
            {
                float reach = Radius + radius,
                    distance = away.Length();
                if (distance >= reach)
                    return default;
                return distance > 1e-6f ? away * (reach / distance - 1) : new(0, -reach);
            }
            Vector2 deep = new(-Side.Y, Side.X),
                own = new(Vector2.Dot(away, Side), Vector2.Dot(away, deep));
            // Round for whom it meets: a flat end, narrower than he is, would hold him for ever.
            float corner = MathF.Min(radius, MathF.Min(Half.X, Half.Y));
            var core = Half - new Vector2(corner);
            var outside = own - Vector2.Clamp(own, -core, core);
            if (outside != default)
            {
                float reach = corner + radius,
                    distance = outside.Length();
                if (distance >= reach)
                    return default;
                var way = outside * (reach / distance - 1);
                return Side * way.X + deep * way.Y;
            }
            // The middle is inside: out by the nearest side.
            float x = Half.X + radius - MathF.Abs(own.X),
                z = Half.Y + radius - MathF.Abs(own.Y);
            return x < z ? Side * (own.X < 0 ? -x : x) : deep * (own.Y < 0 ? -z : z);
        }
    }

    protected override void OnEnable()
    {
        Node.Stepped = true;
        IsListening = Node.Get<ITrigger>() is not null;
        m_IsPlaced = true;
        Ground.Add(this);
    }

    protected override void OnDisable() => Ground.Remove(this);

    /// <summary>Its outline at a fraction of the way that it moves in this step.</summary>
    internal Outline Between(float part)
    {
        if (part >= 1)
            return To;
        var side = From.Side + (To.Side - From.Side) * part;
        return To with { At = From.At + (To.At - From.At) * part, Side = side == default ? To.Side : Vector2.Normalize(side) };
    }

    internal void LookForJump() => m_IsPlaced |= Node.PlaceVersion != m_Version;

    internal void Begin()
    {
        From = To;
        var world = Node.WorldMatrix;
        Vector2 side = new(world.M11, world.M13);
        float width = new Vector3(world.M11, world.M12, world.M13).Length(),
            height = new Vector3(world.M21, world.M22, world.M23).Length(),
            depth = new Vector3(world.M31, world.M32, world.M33).Length();
        To = new(
            new(world.M41, world.M43),
            side == default ? Vector2.UnitX : Vector2.Normalize(side),
            new Vector2(width * Size.X, depth * Size.Y) / 2,
            Radius * MathF.Max(width, depth),
            world.M42,
            world.M42 + Height * height
        );
        if (m_IsPlaced)
            From = To;
        m_IsPlaced = false;
    }

    /// <summary>What moves it later in the same step is a movement, too.</summary>
    internal void EndStep()
    {
        _ = Node.WorldMatrix;
        m_Version = Node.PlaceVersion;
    }
}
