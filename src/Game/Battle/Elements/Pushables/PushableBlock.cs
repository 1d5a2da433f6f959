/*
 * Slides a block along a straight path and measures how far it has come. OnCreate fixes both ends
 * around the starting place; from then on the base class's OnStep drives UpdateMovement and checks
 * GetElapsedPercent. Leaving the path at either end starts Sink, which finishes with Die.
 */
namespace Tumbrix.Battle;

/// <summary>A block that slides ahead or back. Pushed out of its range, it sinks.</summary>
public sealed class PushableBlock : Pushable, ICheckedContent
{
    /// <summary>Metres it can be pushed back and ahead from where it stands.</summary>
    public float Behind = 6,
        Ahead = 10;
    public float DeathYPos = -3;

    /// <summary>Up to so many units more on one side it makes no sound.</summary>
    public int UnitsDifferenceThresholdForSound = 1;
    public string MovementStartedEvent = "blockStart",
        MovementStoppedEvent = "blockStop";

    private Model m_Model = null!;
    private Vector3 m_PathStart,
        m_PathEnd;
    private bool m_WasMoving;

    protected override Visual Block => m_Model;

    protected override Vector3 Body => new(4, 1.35f, 1.2f);

    protected override void Build(Builder b)
    {
        base.Build(b);
        b.Model(out m_Model, "push-block")
            .With<GroundShape>(shape =>
            {
                shape.Size = new(Body.X, Body.Y);
                shape.Height = Body.Z;
            });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        var forward = Vector3.Transform(Vector3.UnitZ, LocalRotation);
        // The ends are in local space because GetElapsedPercent compares them with LocalPosition.
        // By default the path is 16 metres long, and the block starts at 6 / 16 = 0.375.
        m_PathStart = LocalPosition - Behind * forward;
        m_PathEnd = LocalPosition + Ahead * forward;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        SetMoving(false);
    }

    protected override void UpdateMovement(int unitsDifference)
    {
        Position += Forward * (VelocityByPusher * unitsDifference * Time.Delta);
        SetMoving(Math.Abs(unitsDifference) > UnitsDifferenceThresholdForSound);
    }

    protected override float GetElapsedPercent()
    {
        Vector3 way = m_PathEnd - m_PathStart,
            gone = LocalPosition - m_PathStart;
        // A length alone would grow again behind the start, so it takes the sign of the dot
        // product: half a metre behind gives -0.5 / 16, and a value below 0 ends the contest.
        return MathF.CopySign(gone.Length(), Vector3.Dot(gone, way)) / way.Length();
    }

    protected override void StartDeathAnimation()
    {
        // A dying block gets no more calls of UpdateMovement, so the stop event has to be sent
        // from here.
        SetMoving(false);
        DiffText.Active = false;
        Run(Sink());
    }

    private IEnumerator<Wait> Sink()
    {
        Vector3 start = Position,
            end = start with { Y = DeathYPos };
        // With a DeathDuration of 0 the loop is skipped, so nothing is divided by it and Die
        // follows at once.
        for (float t = 0; t < DeathDuration; t += Time.Delta)
        {
            Position = Vector3.Lerp(start, end, Num.Clamp01(t / DeathDuration));
            yield return Wait.Frame;
        }
        Die();
    }

    private void SetMoving(bool moving)
    {
        // UpdateMovement calls this in each step, but only a change posts an event. For the same
        // reason OnDisable adds no second stop after the block has sunk.
        if (moving == m_WasMoving)
            return;
        m_WasMoving = moving;
        Sound.Post(moving ? MovementStartedEvent : MovementStoppedEvent, this);
    }

    public IEnumerable<string> Validate()
    {
        // This also keeps the length of the path, by which GetElapsedPercent divides, above 0.
        if (Behind <= 0 || Ahead <= 0)
            yield return "Behind and Ahead must be above 0";
        if (VelocityByPusher <= 0)
            yield return "the VelocityByPusher must be above 0";
        foreach (string problem in Arena.CheckReach(this, Body.X / 2))
            yield return problem;
    }
}
