/*
 * Keeps the time that is left and calls back when its text changes or it runs out. Init starts a
 * run, and Dispose ends it along with its listeners. The owner ticks either Update, which
 * subtracts game time, or UpdateTime, which asks the delegate; both end in SetTime, which decides
 * on the callbacks.
 */
using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>A countdown that its owner ticks, and that speaks up only when the player would read something else. It ends with its owner.</summary>
public sealed class LocalizedTimer(Lifetime owner)
{
    private Action? m_OnRemainingTimeUpdated,
        m_OnTimerFinished;
    private Func<TimeSpan>? m_RemainingTimeDelegate;
    /// <summary>
    /// Holds the listeners of one run, so a restart drops them without touching the owner. The
    /// first one is there for the Dispose at the start of Init.
    /// </summary>
    private Lifetime m_Run = new();
    private TimeSpan m_TimeSpan;
    private FormatStyle m_FormatStyle;
    private bool m_Enabled;

    public void Init(TimeSpan timeSpan, Action? onRemainingTimeUpdated, Action? onTimerFinished, FormatStyle formatStyle)
    {
        // Has to come first, as it clears the callbacks and the delegate that are set afterwards.
        // A time of zero doesn't finish here but at the next tick.
        Dispose();
        m_TimeSpan = AtLeastZero(timeSpan);
        m_OnRemainingTimeUpdated = onRemainingTimeUpdated;
        m_OnTimerFinished = onTimerFinished;
        m_FormatStyle = formatStyle;
        m_Run = new(owner);
        m_Enabled = true;
        Localization.LanguageChanged.Listen(m_Run, OnLanguageChanged);
    }

    /// <summary>Asks for the time anew when the player comes back to the game.</summary>
    public void Init(Func<TimeSpan> remainingTimeDelegate, Action? onRemainingTimeUpdated, Action? onTimerFinished, FormatStyle timerFormat)
    {
        Init(remainingTimeDelegate(), onRemainingTimeUpdated, onTimerFinished, timerFormat);
        // Set only now, because the Init above clears it.
        m_RemainingTimeDelegate = remainingTimeDelegate;
        App.FocusChanged.Listen(m_Run, OnFocusChanged);
    }

    /// <summary>Once a frame, in game time.</summary>
    public void Update()
    {
        if (m_Enabled)
            SetTime(m_TimeSpan - TimeSpan.FromSeconds(Engine.Time.Delta));
    }

    public void UpdateTime()
    {
        if (m_Enabled && m_RemainingTimeDelegate is { } ask)
            SetTime(AtLeastZero(ask()));
    }

    public void ShowIn(Text label) => LocalizedRemainingTime.Write(label, m_TimeSpan, m_FormatStyle);

    public string GetLocalizedTime(TimeSpan timeSpan) => LocalizedRemainingTime.GetLocalizedTimeFor(timeSpan, m_FormatStyle);

    public void Dispose()
    {
        m_Enabled = false;
        m_OnRemainingTimeUpdated = m_OnTimerFinished = null;
        m_RemainingTimeDelegate = null;
        m_Run.Dispose();
    }

    private void OnLanguageChanged() => m_OnRemainingTimeUpdated?.Invoke();

    private void OnFocusChanged(bool focus)
    {
        if (focus)
            UpdateTime();
    }

    private void SetTime(TimeSpan time)
    {
        var previous = m_TimeSpan;
        m_TimeSpan = AtLeastZero(time);
        if (m_TimeSpan > TimeSpan.Zero)
        {
            // In days and hours, a step from 2 d 4 h 13 min to 2 d 4 h 12 min is silent.
            if (LocalizedRemainingTime.AreDifferent(previous, m_TimeSpan, m_FormatStyle))
                m_OnRemainingTimeUpdated?.Invoke();
            return;
        }
        // Dispose clears the callback, so it is taken out before. It is called last, so that it
        // may call Init without the new run being ended.
        var finished = m_OnTimerFinished;
        Dispose();
        finished?.Invoke();
    }

    private static TimeSpan AtLeastZero(TimeSpan time) => time > TimeSpan.Zero ? time : TimeSpan.Zero;
}
