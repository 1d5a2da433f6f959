using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>For a designer to lay over results that the server has not confirmed. It takes them along when it closes.</summary>
public sealed class PiggyRaceResultScreenOffline : UIScreen
{
    [Inject]
    private UIFrame m_Frame = null!;
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.Notice(out _, this, RaceTheme.Bricks.Look, "Race_Results", "icons/offline", c =>
            c.Label("notice", "MSG_No_Internet").Answer(out m_Ok, "neutral", "OK_Button")
        );

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);

    protected override void OnClosed() => m_Frame.TryClose<PiggyRaceResultScreen>();
}
