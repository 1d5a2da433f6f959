using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>The time that is left: red in the last hour, grey when it is over.</summary>
public sealed class TimerChip : Chip
{
    public FormatStyle Format = FormatStyle.TwoFromDayToSecond;

    /// <summary>Zero for a wait that ends in something good.</summary>
    public TimeSpan LateFrom = TimeSpan.FromHours(1);
    public string FinishedKey = "Kit_Finished";

    private Func<TimeSpan>? m_Remaining;
    private Action? m_Finished;
    private bool m_IsOver;

    public TimerChip() => Icon = "icons/clock";

    private LocalizedTimer Timer => field ??= new(this);

    /// <summary>Asks for the time in every frame in which it shows, so it follows a clock that jumps.</summary>
    public void CountDown(Func<TimeSpan> remaining, Action? finished = null)
    {
        m_Remaining = remaining;
        m_Finished = finished;
        m_IsOver = false;
        Timer.Init(remaining, ShowTime, Finish, Format);
        ShowTime();
    }

    /// <summary>A word in place of the time.</summary>
    public void Say(string text, string face = "ink")
    {
        Timer.Dispose();
        m_IsOver = false;
        Text = text;
        Face = face;
    }

    protected override void OnUpdate()
    {
        if (m_IsOver && m_Remaining!() > TimeSpan.Zero)
            CountDown(m_Remaining, m_Finished);
        else
            Timer.UpdateTime();
    }

    private void ShowTime()
    {
        Timer.ShowIn(Label);
        Active = true;
        Face = m_Remaining!() < LateFrom ? "red" : "ink";
    }

    private void Finish()
    {
        Say(Localization.GetTranslation(FinishedKey), "tinDark");
        m_IsOver = true;
        m_Finished?.Invoke();
    }
}
