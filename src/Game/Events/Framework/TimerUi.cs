/*
 * Drives a LocalizedTimer from the component's life: set up when enabled, updated each frame,
 * disposed when disabled. Subclasses supply the remaining time.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Counts an event's time down in the text on its node or below it.</summary>
public abstract class TimerUi : Component
{
    public FormatStyle TimerFormat = FormatStyle.TwoFromDayToSecond;

    protected abstract TimeSpan RemainingTime { get; }

    private LocalizedTimer Timer => field ??= new(this);

    private Text Label => field ??= Node.Below<Text>(inactive: true)!;

    protected override void OnEnable()
    {
        // The same timer is set up again after each Dispose, and takes RemainingTime as a function
        // so that it can read it anew.
        Timer.Init(() => RemainingTime, ShowTime, OnTimerFinished, TimerFormat);
        ShowTime();
    }

    protected override void OnUpdate() => Timer.Update();

    protected override void OnDisable() => Timer.Dispose();

    /// <summary>
    /// Leaves a zero time standing; an override that drops this call must set the text itself.
    /// </summary>
    protected virtual void OnTimerFinished() => SetLabel(Timer.GetLocalizedTime(TimeSpan.Zero));

    protected void SetLabel(string text) => Label.Value = text;

    private void ShowTime() => Timer.ShowIn(Label);
}
