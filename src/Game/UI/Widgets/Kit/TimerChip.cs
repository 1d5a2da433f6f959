using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>The time that is left: red in the last hour, grey when it is over.</summary>
public sealed class TimerChip : Chip
{
    public FormatStyle Format = FormatStyle.TwoFromDayToSecond;

    /// <summary>Zero for a wait that ends in something good.</summary>
    public TimeSpan LateFrom = TimeSpan.FromHours(1);
    public string FinishedKey = "Kit_Finished";

    private readonly LocalizedTimer m_Timer = new();
    private Func<TimeSpan>? m_Remaining;
    private Action? m_Finished;

    public TimerChip() => Icon = "icons/clock";

    /// <summary>Asks for the time in every frame in which it shows, so it follows a clock that jumps.</summary>
    public void CountDown(Func<TimeSpan> remaining, Action? finished = null)
    {
        m_Remaining = remaining;
        m_Finished = finished;
        m_Timer.Init(remaining, ShowTime, Finish, Format);
        ShowTime();
    }

    /// <summary>A word in place of the time.</summary>
    public void Say(string text, string face = "ink")
    {
        m_Timer.Dispose();
        Text = text;
        Face = face;
    }

    protected override void OnUpdate() => m_Timer.UpdateTime();

    protected override void OnDestroy() => m_Timer.Dispose();

    private void ShowTime()
    {
        m_Timer.ShowIn(Label);
        Active = true;
        Face = m_Remaining!() < LateFrom ? "red" : "ink";
    }

    private void Finish()
    {
        Say(Localization.GetTranslation(FinishedKey), "tinDark");
        m_Finished?.Invoke();
    }
}
