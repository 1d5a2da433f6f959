namespace Tumbrix.Meta;

/// <summary>Toys that live on the base: two for each finished building. They stroll about, and all come to look when something is built.</summary>
public sealed class Inhabitants : Component
{
    private static readonly ShaderValue s_Foot = new("_Foot");

    /// <summary>Each has a corner of its own between trees and walls, so that they don't stand in each other.</summary>
    private static readonly Vector2[] s_Corners =
    [
        new(0.9f, -2.8f),
        new(-0.9f, -3),
        new(0, -4),
        new(-2.1f, -4.9f),
        new(2, -5),
        new(0.9f, -4.7f),
        new(-0.9f, -4.9f),
        new(3.2f, -4.2f),
        new(-3.2f, -4.2f),
        new(0, -2.1f),
        new(0, -5.6f),
        new(2.8f, -5.2f),
        new(-2.9f, -5.1f),
    ];

    /// <summary>Their models, taken in turn.</summary>
    public IReadOnlyList<string> Kinds = ["toy"];
    public float Speed = 1.1f,
        Size = 1.5f;

    /// <summary>Nothing stands further back than this on the way to them.</summary>
    public float BackMost = -2;
    public float Stroll = 0.28f;

    // Their own luck: what only strolls about must not change what a seed gives the game.
    private readonly Rng m_Luck = new(1);
    private readonly List<Toy> m_Toys = [];
    private Vector3? m_Attraction;

    public int Count
    {
        get => m_Toys.Count;
        set
        {
            while (m_Toys.Count > value)
            {
                m_Toys[^1].Unit.Destroy();
                m_Toys.RemoveAt(m_Toys.Count - 1);
            }
            while (m_Toys.Count < value)
                Add();
        }
    }

    /// <summary>They gather before this place in the world; null sends them back to what they did.</summary>
    public void LookAt(Vector3? place)
    {
        m_Attraction = place is { } p ? ToLocal(p) : null;
        foreach (var toy in m_Toys)
            toy.Pause = m_Luck.NextFloat(0, 0.4f);
    }

    public void Cheer()
    {
        foreach (var toy in m_Toys)
            toy.Unit.Jump(0.7f, 3, 1.2f).After(m_Luck.NextFloat(0, 0.4f));
    }

    protected override void OnUpdate()
    {
        foreach (var toy in m_Toys)
        {
            var way = toy.Goal - toy.Unit.LocalPosition;
            way.Y = 0;
            float distance = way.Length();
            if (distance > 0.05f)
            {
                float step = MathF.Min(distance, Speed * (m_Attraction is null ? 1 : 2.2f) * Time.Delta);
                toy.Unit.LocalPosition += way / distance * step;
                toy.Turn(way, Time.Delta);
                toy.Play("run");
                continue;
            }
            toy.Play("idle");
            // Towards what is built, or else more or less towards the player.
            toy.Turn(m_Attraction is { } look ? look - toy.Unit.LocalPosition : new(toy.Glance, 0, -1), Time.Delta);
            toy.Pause -= Time.Delta;
            if (toy.Pause > 0)
                continue;
            toy.Pause = m_Luck.NextFloat(1, 5);
            toy.Glance = m_Luck.NextFloat(-1, 1);
            toy.Goal = NextGoal(toy.Number);
        }
    }

    private void Add()
    {
        int number = m_Toys.Count;
        var place = NextGoal(number);
        var unit = Create(new Template<CrowdUnit>(u => u.File = Kinds[number % Kinds.Count]), this, u =>
            (u.LocalPosition, u.Scale) = (place, new(Size))
        );
        // They stand apart, and need none of the shade that parts the toys of a crowd.
        unit.Set(s_Foot, 0f);
        unit.Euler = new(0, m_Luck.NextFloat(120, 240), 0);
        m_Toys.Add(new(unit, number) { Goal = place, Pause = m_Luck.NextFloat(0, 4) });
    }

    private Vector3 NextGoal(int number)
    {
        var corner = s_Corners[number % s_Corners.Length];
        var place = new Vector3(corner.X + m_Luck.NextFloat(-Stroll, Stroll), 0, MathF.Min(corner.Y, BackMost) + m_Luck.NextFloat(-Stroll, Stroll));
        return m_Attraction is { } look ? place + new Vector3(Math.Clamp(look.X, -0.5f, 0.5f), 0, 0.2f) : place;
    }

    private sealed class Toy(CrowdUnit unit, int number)
    {
        private string m_Clip = "";

        public readonly CrowdUnit Unit = unit;
        public readonly int Number = number;
        public Vector3 Goal;
        public float Pause,
            Glance;

        public void Play(string clip)
        {
            if (m_Clip == clip)
                return;
            m_Clip = clip;
            Unit.Play(clip);
        }

        public void Turn(Vector3 way, float dt)
        {
            if (way.X == 0 && way.Z == 0)
                return;
            float angle = Num.TurnTowards(Unit.Euler.Y, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 400 * dt);
            Unit.Euler = new(0, angle, 0);
        }
    }
}
