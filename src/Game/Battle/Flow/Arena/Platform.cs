namespace Tumbrix.Battle;

/// <summary>A piece of the arena's floor. Its origin is where the cannon stands to fight; the road begins behind it and ends ahead.</summary>
public sealed class Platform : Component
{
    private const string RoadModel = "road";
    private const float RoadPiece = 6, FirstBanner = 5, BannerEvery = 12, BannerAside = 1.6f;

    /// <summary>Metres of road behind the origin and ahead of it, in whole pieces of 6.</summary>
    public float Behind = 6, Ahead = 42;
    /// <summary>Metres that the pad of the neighbour takes, before the road and beyond it.</summary>
    public float Before, Beyond;
    /// <summary>The way leaves the piece turned by so many degrees.</summary>
    public float Turn;
    /// <summary>A round pad at the end, on which the cannon turns.</summary>
    public Template<StepBase>? StepBasePrefab;

    private readonly List<Visual> m_Floor = [];
    private Node m_Start = null!, m_End = null!;
    private StepBase? m_StepBase;

    /// <summary>The piece before ends here.</summary>
    public Node StartTr => m_Start;

    /// <summary>The next piece begins here, in this direction.</summary>
    public Node EndTr => m_End;

    public Node PlayerPosition => Node;

    /// <summary>What the arena's colours change.</summary>
    public IReadOnlyList<Visual> Floor => m_Floor;

    public StepBase? StepBase => m_StepBase;

    /// <summary>Where an ultimate that runs ahead of the crowd stops.</summary>
    public Node? UltimateEndTr { get; private set; }

    protected override void Build(Builder b)
    {
        var material = Content.Get<Material>("materials/road")!;
        for (float z = -Behind; z < Ahead; z += RoadPiece)
        {
            b.Model(out var road, RoadModel);
            road.LocalPosition = new(0, 0, z);
            road.SetMaterials(material);
            m_Floor.Add(road);
        }
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            b.Use<PlatformEdge>(edge =>
            {
                edge.Length = Behind + Ahead;
                edge.LocalPosition = new(side * Arena.HalfWidth, 0, (Ahead - Behind) / 2);
                edge.LocalRotation = Maths.Euler.Yaw(side < 0 ? 180 : 0);
            });
        // Blue on the player's half of the road, red on the enemy's.
        for (float z = FirstBanner; z < Ahead; z += BannerEvery)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                b.Use<Scenery>(banner => (banner.File, banner.LocalPosition) = (z < Ahead / 2 ? "banner-post-blue" : "banner-post-red", new(side * (Arena.HalfWidth + BannerAside), 0, z)));
        b.Child(out m_Start, c => c.At(0, 0, -Behind - Before));
        float end = Ahead;
        if (StepBasePrefab is { } prefab)
        {
            b.Use(out StepBase pad, prefab);
            pad.LocalPosition = new(0, 0, end += pad.DistanceToRoad);
            UltimateEndTr = (m_StepBase = pad).Node;
            m_Floor.Add(pad.Ground);
            pad.Ground.SetMaterials(material);
        }
        b.Child(out m_End, c => c.At(new Vector3(0, 0, end) + Vector3.Transform(new(0, 0, Beyond), Maths.Euler.Yaw(Turn))).Turn(Turn));
    }

    /// <summary>The ultimate runs on to the next piece.</summary>
    public void ResetUltimateEndTr() => UltimateEndTr = null;

    /// <summary>Puts the piece's start on a point, in a direction.</summary>
    public void PlaceAt(Vector3 start, float angle)
    {
        Euler = new(0, angle, 0);
        Position += start - m_Start.Position;
    }
}
