using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The wait for rivals on a popup of its own, for a designer to open. The race shows that wait on its launch screen.</summary>
public sealed class PiggyRacePendingScreen : UIScreen
{
    [Inject]
    private PiggyRaceManager m_Manager = null!;
    private EventPopup m_Popup = null!;
    private Button m_Start = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, RaceTheme.Bricks.Look, RaceTheme.Bricks.TitleKey, body: c =>
            c.Label("note", "PiggyRace_PendingScreen").ActionButton(out m_Start, "OK_Button")
        );

    protected override void OnCreated() => m_Start.OnClick(UI_Close);

    protected override void OnOpening()
    {
        m_Popup.Timer.FinishedKey = "PiggyRaceStarted";
        m_Popup.Timer.CountDown(() => m_Manager.PendingMaxTime);
    }
}
