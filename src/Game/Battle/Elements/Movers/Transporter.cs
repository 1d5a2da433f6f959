namespace Tumbrix.Battle;

/// <summary>Carries a platform there and back along a path. Where it has left the ground, a barrier stands in the gap.</summary>
public sealed class Transporter : Component, ICheckedContent
{
    public Node Target = null!;

    /// <summary>In the target's parent's space.</summary>
    public Spline Path = null!;
    public float StartPosition;

    /// <summary>Seconds of one way.</summary>
    public float MoveDuration = 3;

    /// <summary>From the part of the time to the part of the path.</summary>
    public Curve MoveCurve = Curve.EaseInOut;
    public List<ScalableCollider> ScalableColliders = [];

    public bool IsMoving { get; set; } = true;

    public void MoveToRatio(float ratio)
    {
        Target.LocalPosition = Path.Point(ratio);
        Target.LocalRotation = Num.Look(Path.Tangent(ratio), Vector3.UnitY, Target.LocalRotation) * Maths.Euler.Yaw(-90);
    }

    protected override void OnCreate() => Target.Stepped = true;

    protected override void OnStep()
    {
        if (!IsMoving)
            return;
        MoveToRatio(MoveCurve.At(Num.PingPong((float)(Time.Now + StartPosition * MoveDuration), MoveDuration) / MoveDuration));
        foreach (var gap in ScalableColliders)
            gap.Follow();
    }

    public IEnumerable<string> Validate()
    {
        if (Target is null)
            yield return "has no Target to carry";
        if (MoveDuration <= 0)
            yield return "the MoveDuration must be above 0";
        foreach (string problem in Arena.CheckPath(Path, Target?.Below<Gate>()?.Width ?? 0))
            yield return problem;
    }
}
