using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Counts an event's time down in the text on its node or below it.</summary>
public abstract class TimerUi : Component
{
    public FormatStyle TimerFormat = FormatStyle.TwoFromDayToSecond;

    private readonly LocalizedTimer m_LocalizedTimer = new();

    protected abstract TimeSpan RemainingTime { get; }

    private Text Label => field ??= Node.Below<Text>(inactive: true)!;

    protected override void OnEnable()
    {
        m_LocalizedTimer.Init(() => RemainingTime, ShowTime, OnTimerFinished, TimerFormat);
        ShowTime();
    }

    protected override void OnUpdate() => m_LocalizedTimer.Update();

    protected override void OnDisable() => m_LocalizedTimer.Dispose();

    protected virtual void OnTimerFinished() => SetLabel(m_LocalizedTimer.GetLocalizedTime(TimeSpan.Zero));

    protected void SetLabel(string text) => Label.Value = text;

    private void ShowTime() => m_LocalizedTimer.ShowIn(Label);
}
