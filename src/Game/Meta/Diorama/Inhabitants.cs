namespace Tumbrix.Meta;

/// <summary>Toys that live on the base: two for each finished building. They stroll about, and all come to look when something is built.</summary>
public sealed class Inhabitants : Component
{
    private const string Usual = "mob-blue", Builder = "mob-pot-blue";
    private const int MostToys = 13;

    public float Speed = 1.1f, Size = 1.5f;
    /// <summary>Where nothing is built: the place before the buildings, and how far from its middle they go.</summary>
    public Vector3 Place = new(0, 0, -3.7f);
    public Vector2 PlaceSize = new(2.9f, 1.7f);
    public float Stroll = 0.45f;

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
            while (m_Toys.Count < value) Add();
        }
    }

    /// <summary>They gather before this place in the world; null sends them back to what they did.</summary>
    public void LookAt(Vector3? place)
    {
        m_Attraction = place is { } p ? ToLocal(p) : null;
        foreach (var toy in m_Toys) toy.Pause = m_Luck.NextFloat(0, 0.4f);
    }

    public void Cheer()
    {
        foreach (var toy in m_Toys) toy.Unit.Jump(0.7f, 3, 1.2f).After(m_Luck.NextFloat(0, 0.4f));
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
            if (m_Attraction is { } look) toy.Turn(look - toy.Unit.LocalPosition, Time.Delta);
            if ((toy.Pause -= Time.Delta) > 0) continue;
            toy.Pause = m_Luck.NextFloat(1, 5);
            toy.Goal = NextGoal(toy.Number);
        }
    }

    private void Add()
    {
        int number = m_Toys.Count;
        var place = NextGoal(number);
        var unit = Create(new Template<CrowdUnit>(u => u.File = m_Toys.Count % 4 == 3 ? Builder : Usual), this, u => (u.LocalPosition, u.Scale) = (place, new(Size)));
        unit.Euler = new(0, m_Luck.NextFloat(120, 240), 0);
        m_Toys.Add(new(unit, number) { Goal = place, Pause = m_Luck.NextFloat(0, 4) });
    }

    /// <summary>Each has a corner of its own, so that they don't stand in each other.</summary>
    private Vector3 NextGoal(int number)
    {
        var (sin, cos) = MathF.SinCos(number * 2.4f);
        var corner = new Vector3(cos * PlaceSize.X, 0, sin * PlaceSize.Y) * MathF.Sqrt((number + 0.5f) / MostToys);
        var place = Place + corner + new Vector3(m_Luck.NextFloat(-Stroll, Stroll), 0, m_Luck.NextFloat(-Stroll, Stroll));
        // Towards what is built, but never into it.
        return m_Attraction is { } look ? place + new Vector3(Math.Clamp(look.X, -1.2f, 1.2f), 0, 0.4f) : place;
    }

    private sealed class Toy(CrowdUnit unit, int number)
    {
        private string m_Clip = "";

        public readonly CrowdUnit Unit = unit;
        public readonly int Number = number;
        public Vector3 Goal;
        public float Pause;

        public void Play(string clip)
        {
            if (m_Clip == clip) return;
            m_Clip = clip;
            Unit.Play(clip);
        }

        public void Turn(Vector3 way, float dt)
        {
            if (way.X == 0 && way.Z == 0) return;
            float angle = Num.TurnTowards(Unit.Euler.Y, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 400 * dt);
            Unit.Euler = new(0, angle, 0);
        }
    }
}
