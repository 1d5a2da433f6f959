/*
 * Swings an arm between two angles while it is enabled. OnEnable runs Swing, which waits for one
 * SwingTo after the other, and the beam that Build hangs on the arm carries the ground shape round
 * with it.
 */
namespace Tumbrix.Battle;

/// <summary>An arm that swings there and back for ever, and takes along what is in its way.</summary>
public sealed class Sweeper : Component, ICheckedContent
{
    /// <summary>Seconds of one swing.</summary>
    public float Duration = 1.4f;
    /// <summary>
    /// The angle that the arm turns to, not the size of the turn; the way back leads to the angle
    /// it had when Swing began.
    /// </summary>
    public float EndRotation = 180;

    /// <summary>Seconds before each swing, and before the first.</summary>
    public float Delay = 0.5f,
        InitialDelay;
    public string MovementSound = "sweep";

    private Node m_Arm = null!;

    protected override void Build(Builder b)
    {
        b.Model(out var model, "sweeper").Child(out var beam, c => c.With<GroundShape>(shape => shape.Size = new(3.7f, 0.5f)));
        m_Arm = model.Node.Find("sweeper/arm")!;
        m_Arm.Stepped = true;
        beam.SetParent(m_Arm);
        // The beam is 3.7 metres long, so with its middle at 1.9 it reaches from 0.05 to 3.75
        // along the arm.
        beam.LocalPosition = new(1.9f, 0, 0);
    }

    protected override void OnEnable() => Run(Swing());

    private IEnumerator<Wait> Swing()
    {
        float start = m_Arm.LocalEuler.Y;
        yield return Wait.Seconds(InitialDelay);
        while (Enabled)
        {
            // By default there and back takes 2 * (0.5 + 1.4) = 3.8 seconds. The first swing waits
            // for InitialDelay and Delay together.
            yield return Wait.For(SwingTo(EndRotation));
            yield return Wait.For(SwingTo(start));
        }
    }

    private IEnumerator<Wait> SwingTo(float angle)
    {
        yield return Wait.Seconds(Delay);
        Sound.Post(MovementSound, this);
        yield return m_Arm.LocalTurnTo(angle, Duration).On(Clock.Step);
    }

    public IEnumerable<string> Validate()
    {
        if (Duration <= 0)
            yield return "the Duration must be above 0";
        if (Delay < 0 || InitialDelay < 0)
            yield return "a sweeper cannot wait for less than no time";
        foreach (string problem in Arena.CheckReach(this, 3.7f))
            yield return problem;
    }
}
