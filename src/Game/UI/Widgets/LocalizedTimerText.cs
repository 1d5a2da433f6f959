/*
 * Shows the time from a provider and is ticked through TimedElementsManager. StartTimer registers
 * it and StopTimer takes it out again, with m_IsRunning telling which holds. Each tick goes to
 * UpdateForTime, which writes the label or, at zero, stops and reports the finish.
 */
using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>Counts down in the text beside it, once a second.</summary>
public sealed class LocalizedTimerText : Component, ITimedElement
{
    public FormatStyle TimerFormat = FormatStyle.ThreeFromWeekToSecond;

    [Inject]
    private TimedElementsManager m_TimeManager = null!;

    private Text m_TimerLabel = null!;
    private Func<TimeSpan>? m_TimeProvider;
    private Action? m_RefreshCallback,
        m_OnTimerFinished;
    private bool m_IsRunning;

    public string Text
    {
        get => Label.Value;
        set => Label.Value = value;
    }

    private Text Label => m_TimerLabel ??= Get<Text>()!;

    /// <summary>
    /// Starts nothing, and leaves the refresh callback of an earlier start in place.
    /// </summary>
    public void Init(Func<TimeSpan> provider, Action? finishCallback) => (m_TimeProvider, m_OnTimerFinished) = (provider, finishCallback);

    public void InitAndStart(Func<TimeSpan> provider, Action? finishCallback) => InitAndStart(provider, null, finishCallback);

    public void InitAndStart(Func<TimeSpan> remainingTimeDelegate, Action? refreshCallback, Action? finishCallback)
    {
        Init(remainingTimeDelegate, finishCallback);
        m_RefreshCallback = refreshCallback;
        StartTimer();
        refreshCallback?.Invoke();
    }

    public void StartTimer()
    {
        // Registers once; another start while it runs only rewrites the label. The provider must
        // have been set by then.
        if (!m_IsRunning)
            m_TimeManager.AddForSeconds(this, 1);
        m_IsRunning = true;
        Show(m_TimeProvider!());
    }

    public void StopTimer()
    {
        if (!m_IsRunning)
            return;
        m_IsRunning = false;
        // The label is left at zero, even when stopped early. The finish callback is not called
        // from here.
        Show(TimeSpan.Zero);
        m_TimeManager.RemoveFromSeconds(this, 1);
    }

    public bool UpdateForTime(float deltaTime)
    {
        var left = m_TimeProvider!();
        if (left <= TimeSpan.Zero)
        {
            // Stops before the callback, or a StartTimer in there would find it running and not
            // register again.
            StopTimer();
            m_OnTimerFinished?.Invoke();
            // The finish may have started it anew.
            return m_IsRunning;
        }
        Show(left);
        m_RefreshCallback?.Invoke();
        return true;
    }

    protected override void OnDestroy() => StopTimer();

    private void Show(TimeSpan time) => Text = LocalizedRemainingTime.GetLocalizedTimeFor(time, TimerFormat);
}
