/*
 * Shows the running loadout challenge in a popup, filled anew from the manager at each opening and
 * closed by its button or by the end of the event. It needs a running mission when it opens, and
 * changes nothing in the manager.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The cards of the loadout challenge, its mission, and how long it lasts.</summary>
public sealed class LoadoutChallengeInfoScreen : UIScreen
{
    [Inject]
    private LoadoutChallengeManager m_Manager = null!;

    private EventPopup m_Popup = null!;
    private Row m_Cards = null!;
    private MissionRow m_Mission = null!;
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "mint", "", c =>
            c.Label("note", "LoadoutChallenge_Info_Cards")
                .Plate("well", w => w.Row(out m_Cards, r => r.Strip(Align.Top, 190), gap: 22))
                .Use(out m_Mission)
                .Label("note", "LoadoutChallenge_Info_Next")
                .ActionButton(out m_Ok, "Kit_GotIt")
        );

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);

    protected override void OnOpening()
    {
        var mission = m_Manager.ChallengeMission!;
        // The count holds claimed challenges, so the running one is the next: after three claims
        // the title says 4.
        m_Popup.Title.Value = Localization.GetFormattedTranslation(
            LoadoutChallengeWidget.LoadoutChallengeTitleCounterKey,
            m_Manager.ChallengeCount + 1
        );
        m_Popup.Timer.CountDown(() => m_Manager.RemainingTime);
        LoadoutCard.ShowAll(m_Cards, m_Manager.ChallengeCardsList, side: 186);
        m_Mission.Show(mission.MissionIcon, mission.Description, mission.CurrentAmount, mission.TargetAmount);
        m_Mission.Reward.Show("icons/star", mission.Reward.Amount);
    }

    protected override void OnUpdate()
    {
        // An event that ends while the screen is still opening is caught by an update in the
        // opened state.
        if (State == ScreenState.Opened && !m_Manager.IsPlayerOnEvent)
            UI_Close();
    }
}
