namespace Tumbrix.Battle;

/// <summary>Swings between the ends of a path, slowing down at each. What is below it goes along: a gate, a wall.</summary>
public class MoveOnSpline : Component, ICheckedContent
{
    /// <summary>In the parent's space.</summary>
    public Spline Path = null!;

    /// <summary>Metres a second in the mean.</summary>
    public float Speed = 5;

    /// <summary>0 starts at the first end, 0.5 in the middle.</summary>
    public float StartPosition = 0.5f;

    /// <summary>The model of a metre of the track that shows where it goes; none: no track.</summary>
    public string Rail = "gate-rail";

    private double m_StartMoveTime,
        m_LastDuration;
    private Routine? m_Restart;

    public bool IsMoving { get; set; } = true;

    public void Stop()
    {
        IsMoving = false;
        m_LastDuration = Time.Now - m_StartMoveTime;
    }

    /// <summary>Goes on where it stopped.</summary>
    public void Restart()
    {
        IsMoving = true;
        m_StartMoveTime = Time.Now - m_LastDuration;
        Follow();
    }

    public void Restart(float delay)
    {
        m_Restart?.Stop();
        m_Restart = Run(RestartLater(delay));
    }

    public virtual void MoveToRatio(float ratio)
    {
        LocalPosition = Path.Point(ratio);
        // Its right side points along the path: a gate that slides across the road faces the player.
        LocalRotation = Num.Look(Path.Tangent(ratio), Vector3.UnitY, LocalRotation) * Maths.Euler.Yaw(-90);
    }

    protected override void Build(Builder b) => b.Node.Stepped = true;

    protected override void OnCreate()
    {
        m_StartMoveTime = Time.Now;
        if (Rail.Length > 0)
            LayRail();
    }

    protected override void OnStep()
    {
        if (IsMoving)
            Follow();
    }

    /// <summary>From point to point, and on below what it carries.</summary>
    private void LayRail()
    {
        float half = Node.Children.Select(x => MathF.Abs(x.LocalPosition.X)).Append(this.Below<Gate>()?.Width / 2 ?? 0).Max();
        for (int i = 1; i < Path.Points.Count; i++)
        {
            Vector3 from = Path.Points[i - 1],
                to = Path.Points[i],
                way = Vector3.Normalize(to - from);
            if (i == 1)
                from -= half * way;
            if (i == Path.Points.Count - 1)
                to += half * way;
            Create(new Template<Model>(m => m.File = Rail), Parent, rail =>
            {
                rail.LocalPosition = (from + to) / 2;
                rail.LocalRotation = Num.Look(way, Vector3.UnitY, Quaternion.Identity) * Maths.Euler.Yaw(-90);
                rail.Scale = new(Vector3.Distance(from, to), 1, 1);
            });
        }
    }

    private void Follow()
    {
        double way = StartPosition + Speed * (Time.Now - m_StartMoveTime) / Path.Length;
        MoveToRatio((float)(1 - Math.Cos(Math.PI * way)) / 2);
    }

    private IEnumerator<Wait> RestartLater(float delay)
    {
        yield return Wait.Seconds(delay);
        Restart();
    }

    public IEnumerable<string> Validate()
    {
        if (Speed <= 0)
            yield return "the Speed must be above 0";
        if (StartPosition is < 0 or > 2)
            yield return "the StartPosition goes from 0 to 2";
        foreach (string problem in CheckPath())
            yield return problem;
    }

    protected virtual IEnumerable<string> CheckPath() => Arena.CheckPath(Path, this.Below<Gate>()?.Width ?? 0);
}
