/*
 * Builds a canvas with a row and two buttons, then in OnStart has WinStreakManager create the
 * streak's widget inside that row. The buttons call WinStreakCheats to fake a win or a loss. Build
 * must have run first, as it fills the fields that OnStart uses.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The streak's widget, with a button for each way in which it changes.</summary>
[PlayerShowcase("win-streak", "day-14")]
internal sealed class WinStreakShowcase : Component
{
    [Inject]
    private WinStreakManager m_Streak = null!;

    private Row m_Stand = null!;
    private Button m_Win = null!,
        m_Lose = null!;

    protected override void Build(Builder b) =>
        b.Canvas(c =>
            c.Child("Ground", g => g.Fill().Panel("well"))
                .Column(
                    w => w.Row(out m_Stand, _ => { }, size: new(480, 120)).Button(out m_Win, caption: "Win").Button(out m_Lose, caption: "Lose"),
                    gap: 70
                )
        );

    protected override void OnStart()
    {
        m_Streak.CreateWidget(m_Stand);
        var cheats = Instantiator.New<WinStreakCheats>();
        m_Win.OnClick(cheats.FakeWin);
        m_Lose.OnClick(cheats.FakeLoss);
    }
}
