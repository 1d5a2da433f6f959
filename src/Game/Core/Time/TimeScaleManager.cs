namespace Tumbrix.Core;

/// <summary>Slow motion. The physics step shrinks with the time, so that a slow battle is the same battle.</summary>
public sealed class TimeScaleManager
{
    private readonly float m_OriginalStep = Time.Step;
    private Tween? m_TimeScaleAnimation;

    /// <summary>On real time, so that a way back from standstill ends too. A new call drops the one before, with its callback: let nothing that must happen depend on it.</summary>
    public void AnimateToTimeScale(float timeScale, float duration, Action? onComplete = null)
    {
        m_TimeScaleAnimation?.Kill();
        m_TimeScaleAnimation = Tween.Value(Time.Scale, timeScale, duration, Apply).On(Clock.Real);
        if (onComplete is not null)
            m_TimeScaleAnimation.Then(onComplete);
    }

    private void Apply(float scale)
    {
        Time.Scale = scale;
        Time.Step = m_OriginalStep * scale;
    }
}
