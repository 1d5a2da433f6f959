namespace Tumbrix.Battle;

/// <summary>A piece of the arena's floor. Its origin is where the cannon stands to fight; the road begins behind it and ends ahead.</summary>
public sealed class Platform : Component
{
    /// <summary>Metres of road behind the origin and ahead of it, in whole pieces of 6.</summary>
    public float Behind = 6,
        Ahead = 36;

    /// <summary>Metres that the pad of the neighbour takes, before the road and beyond it.</summary>
    public float Before,
        Beyond;

    /// <summary>The way leaves the piece turned by so many degrees.</summary>
    public float Turn;

    /// <summary>A round pad at the end, on which the cannon turns.</summary>
    public Template<StepBase>? StepBasePrefab;

    /// <summary>Comes from the environment. None: the pier, with nothing beside it.</summary>
    public Dressing? Dressing { get; set; }

    /// <summary>Metres beyond its end that are still dressed: the last piece closes the view.</summary>
    public float View;

    private Node m_Start = null!,
        m_End = null!;
    private StepBase? m_StepBase;

    /// <summary>The piece before ends here.</summary>
    public Node StartTr => m_Start;

    /// <summary>The next piece begins here, in this direction.</summary>
    public Node EndTr => m_End;

    public Node PlayerPosition => Node;

    public StepBase? StepBase => m_StepBase;

    /// <summary>Where an ultimate that runs ahead of the crowd stops.</summary>
    public Node? UltimateEndTr { get; private set; }

    protected override void Build(Builder b)
    {
        b.Child(out m_Start, c => c.At(0, 0, -Behind - Before)).Child(out m_End, c => c.Turn(Turn));
        if (StepBasePrefab is { } prefab)
        {
            b.Use(out StepBase pad, prefab);
            m_StepBase = pad;
            UltimateEndTr = pad.Node;
        }
        PlaceEnd();
    }

    /// <summary>The road is laid when its length is settled.</summary>
    protected override void OnCreate()
    {
        if (Behind + Ahead > 0)
            Create(
                new Template<Road>(road =>
                {
                    road.Behind = Behind;
                    road.Ahead = Ahead;
                    road.Model = Dressing?.Road ?? road.Model;
                }),
                this
            );
        if (Dressing is null)
            return;
        Create<Roadside>(this, side =>
        {
            side.Dressing = Dressing;
            side.From = -Behind;
            side.To = m_End.LocalPosition.Z + View;
            if (m_StepBase is { } pad)
                side.Taken.Add(new(0, pad.LocalPosition.Z, pad.Radius));
        });
    }

    /// <summary>Only before the piece is there.</summary>
    public void ExtendPlatform(float metres)
    {
        Ahead += metres;
        PlaceEnd();
    }

    /// <summary>The ultimate runs on to the next piece.</summary>
    public void ResetUltimateEndTr() => UltimateEndTr = null;

    /// <summary>Puts the piece's start on a point, in a direction.</summary>
    public void PlaceAt(Vector3 start, float angle)
    {
        Euler = new(0, angle, 0);
        Position += start - m_Start.Position;
    }

    private void PlaceEnd()
    {
        float end = Ahead;
        if (m_StepBase is { } pad)
        {
            end += pad.DistanceToRoad;
            pad.LocalPosition = new(0, 0, end);
        }
        m_End.LocalPosition = new Vector3(0, 0, end) + Vector3.Transform(new(0, 0, Beyond), Maths.Euler.Yaw(Turn));
    }
}
