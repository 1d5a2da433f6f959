/*
 * Drives a node's uniform scale from a curve, in one routine that PlayAnimation starts. Enabling
 * restores the scale read at creation and may start a run; disabling stops it. Curve values
 * replace that scale, they don't multiply it.
 */
namespace Tumbrix.Core;

/// <summary>Lets a node come and go by its size: it waits, follows a curve, and then is switched off, begins again, or stays.</summary>
public sealed class AppearDisappearTween : Component
{
    /// <summary>Without one: its own node.</summary>
    public Node? Target;
    public float Delay,
        Duration = 1;
    public Curve ScaleCurve = new(new(0, 0), new(0.5f, 1), new(1, 0));
    public bool PlayOnEnable,
        DisableOnEnd,
        Loop;

    private Vector3 m_InitialScale;
    private Routine? m_Playing;

    public bool IsPlaying => m_Playing is { IsRunning: true };

    private Node Scaled => Target ?? Node;

    public void PlayAnimation(float duration)
    {
        // A call during a run, its delay included, is dropped.
        if (!IsPlaying && ActiveInTree)
            m_Playing = Run(Animate(duration));
    }

    protected override void OnCreate() => m_InitialScale = Scaled.Scale;

    protected override void OnEnable()
    {
        Scaled.Scale = m_InitialScale;
        if (PlayOnEnable)
            PlayAnimation(Duration);
    }

    protected override void OnDisable() => m_Playing?.Stop();

    private IEnumerator<Wait> Animate(float duration)
    {
        // Each round waits Delay anew. DisableOnEnd wins over Loop, and a duration of 0 plays one
        // round without dividing by it.
        do
        {
            Scaled.Scale = new(ScaleCurve.At(0));
            yield return Wait.Seconds(Delay);
            for (float time = 0; time < duration; time += Time.Delta)
            {
                Scaled.Scale = new(ScaleCurve.At(time / duration));
                yield return Wait.Frame;
            }
            // Frames rarely land on the end: with duration 1 and steps of 0.4 the last one shown
            // is 0.8.
            Scaled.Scale = new(ScaleCurve.At(1));
        } while (Loop && !DisableOnEnd && duration > 0);
        if (DisableOnEnd)
            Scaled.Active = false;
    }
}
