namespace Tumbrix.Battle;

/// <summary>Swings between the ends of a path, slowing down at each. What is below it goes along: a gate, a wall.</summary>
public sealed class MoveOnSpline : Component, ICheckedContent
{
    /// <summary>In the parent's space.</summary>
    public Spline Path = null!;
    /// <summary>Metres a second in the mean.</summary>
    public float Speed = 5;
    /// <summary>0 starts at the first end, 0.5 in the middle.</summary>
    public float StartPosition = 0.5f;

    private double m_StartMoveTime, m_LastDuration;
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

    public void MoveToRatio(float ratio)
    {
        LocalPosition = Path.Point(ratio);
        // Its right side points along the path: a gate that slides across the road faces the player.
        LocalRotation = Num.Look(Path.Tangent(ratio), Vector3.UnitY, LocalRotation) * Maths.Euler.Yaw(-90);
    }

    protected override void Build(Builder b) => b.Node.Stepped = true;

    protected override void OnCreate() => m_StartMoveTime = Time.Now;

    protected override void OnStep()
    {
        if (IsMoving) Follow();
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
        if (Path is null || Path.Points.Count < 2) { yield return "needs a Path with two points at least"; yield break; }
        if (Speed <= 0) yield return "the Speed must be above 0";
        if (StartPosition is < 0 or > 2) yield return "the StartPosition goes from 0 to 2";
        float half = this.Below<Gate>()?.Width / 2 ?? 0;
        foreach (var point in Path.Points)
            if (MathF.Abs(point.X) + half > Arena.HalfWidth + 0.01f) yield return $"its Path leaves the arena at {point.X:0.#}, {point.Z:0.#}";
    }
}
