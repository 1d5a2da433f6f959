using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>For a designer to lay over results that the server has not confirmed. It takes them along when it closes.</summary>
public sealed class PiggyRaceResultScreenOffline : UIScreen
{
    [Inject]
    private UIFrame m_Frame = null!;
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, RaceTheme.Bricks.Look, "Race_Results", headHeight: EventPopup.LowBanner, body: c =>
            c.Label("note", "MSG_No_Internet").ActionButton(out m_Ok, "OK_Button")
        );

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);

    protected override void OnClosed() => m_Frame.TryClose<PiggyRaceResultScreen>();
}
