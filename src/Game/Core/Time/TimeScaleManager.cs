namespace Tumbrix.Core;

/// <summary>
/// Time's speed. Whoever slows or hurries the game holds it, and gives it back by going to 1; of several holders the slowest wins.
/// The physics step shrinks with the time, so that a slow battle is the same battle.
/// </summary>
public sealed class TimeScaleManager : IDisposable
{
    private readonly float m_OriginalStep = Time.Step;
    private readonly Dictionary<object, Hold> m_Holds = [];

    /// <summary>How fast a developer lets everything run. His battles keep their usual physics step.</summary>
    public float Pace
    {
        get;
        set
        {
            field = Math.Max(value, 0);
            Apply();
        }
    } = 1;

    /// <summary>On real time, so that a way back from standstill ends too. The holder's next call drops this one, with its callback.</summary>
    public void AnimateToTimeScale(object holder, float timeScale, float duration, Action? onComplete = null)
    {
        if (!m_Holds.TryGetValue(holder, out var hold))
            m_Holds[holder] = hold = new();
        hold.Blend?.Kill();
        if (duration > 0)
            hold.Blend = Tween.Value(hold.Scale, timeScale, duration, Set).On(Clock.Real).Then(End);
        else
            End();

        void Set(float scale)
        {
            hold.Scale = scale;
            Apply();
        }

        void End()
        {
            if (timeScale == 1)
                m_Holds.Remove(holder);
            Set(timeScale);
            onComplete?.Invoke();
        }
    }

    // What was held ends with the game, and the next one finds time as it was.
    public void Dispose()
    {
        foreach (var hold in m_Holds.Values)
            hold.Blend?.Kill();
        m_Holds.Clear();
        Pace = 1;
    }

    private void Apply()
    {
        float scale = m_Holds.Count == 0 ? 1 : m_Holds.Values.Min(hold => hold.Scale);
        Time.Scale = scale * Pace;
        Time.Step = m_OriginalStep * scale;
    }

    private sealed class Hold
    {
        public float Scale = 1;
        public Tween? Blend;
    }
}
