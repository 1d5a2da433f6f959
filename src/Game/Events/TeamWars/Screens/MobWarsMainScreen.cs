/*
 * Shows the running war: team totals, best contributors, time left, and the player's tier with its
 * multiplier. OnOpening draws totals and tier from the data as last seen and only then updates it.
 * OnOpened looks again and moves the display on to the newer values, so the player sees what has
 * changed. The screen closes by itself when the war finishes, and then calls the callback it was
 * given, if there is one.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The running war, from the player's side.</summary>
public sealed class MobWarsMainScreen : UIScreen<MobWarsScreenProperties>
{
    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private MobWarsGround m_Ground = null!;
    private MobWarsTeamsSummary m_TeamsSummary = null!;
    private MobWarsContributors m_Contributors = null!;
    private TimerChip m_Timer = null!;
    private Node m_TierPlate = null!;
    private Text m_Tier = null!,
        m_Multiplier = null!;
    private Button m_Rewards = null!;
    /// <summary>
    /// The tier now on the plate, kept so that OnOpened can tell whether it has risen.
    /// </summary>
    private int m_ShownTier;

    protected override void Build(Builder b) =>
        b.WarPage(this, out m_Ground, c =>
            c.Use(out m_TeamsSummary)
                .Use(out m_Contributors)
                .WarTitle(out _, "MobWars_Title")
                .TimerChip(out m_Timer, at: new(6, -176), pin: Align.Top)
                .WarClose(this)
                .Child(out m_TierPlate, t =>
                    t.Size(480, 132)
                        .Pin(Align.Bottom)
                        .At(-264, 60)
                        .Panel("plate-gold")
                        .Image("icons/bolt", size: new(96), at: new(20, 4), pin: Align.Left)
                        .Label(out m_Multiplier, "paper-heading", "", Align.Left, size: new(330, 54), at: new(56, 26))
                        .Label(out m_Tier, "strong", "", Align.Left, size: new(330, 42), at: new(56, -20))
                )
                .Button(
                    out m_Rewards,
                    caption: Localization.GetTranslation("Kit_Rewards"),
                    icon: "icons/chest",
                    size: new(480, 132),
                    at: new(264, 60),
                    pin: Align.Bottom
                )
        );

    protected override void OnOpening()
    {
        m_Rewards.OnClick(() => m_Frame.Open<MobWarsRewardScreen>());
        m_Ground.Show(m_War.LastSeenData.LeftTeam, m_War.LastSeenData.RightTeam);
        // Summary and tier are drawn before UpdateLastSeenData on purpose. After it, the old
        // values would be gone and OnOpened would have nothing to start its animations from.
        m_TeamsSummary.InitValues();
        ShowTier();
        m_War.UpdateLastSeenData();
        m_Contributors.InitValues();
        m_War.MobWarsTracker.TrackEventImpression();
        // While the result is awaited a countdown has no use, so an icon and a message take its
        // place.
        if (m_War.State != EEventState.WaitForFinish)
        {
            m_Timer.CountDown(m_War.GetEventRemainingTime);
            return;
        }
        m_Timer.SetIcon("icons/offline");
        m_Timer.Say(Localization.GetTranslation("MobWars_WaitingForResult"));
    }

    protected override void OnOpened()
    {
        // Comes before the rest, as everything below reads LastSeenData.
        m_War.LookAgain();
        m_Contributors.InitValues();
        // Must be compared before ShowTier, which overwrites m_ShownTier. With 2 on the plate and
        // 3 in the data the plate jumps; an equal or lower tier changes without it.
        if (m_War.LastSeenData.Tier > m_ShownTier)
            m_TierPlate.PunchScale(new(0.15f), 0.6f, vibrato: 3);
        ShowTier();
        m_TeamsSummary.UpdateValues();
    }

    /// <summary>The war has ended before his eyes: the duel widget shows the results once the home page is free.</summary>
    protected override void OnUpdate()
    {
        // Being the top popup is part of the test so that the screen does not close beneath the
        // rewards or another popup. The test is repeated on later updates, so it closes once it is
        // on top again.
        if (m_War.State == EEventState.Finished && State == ScreenState.Opened && m_Frame.IsInteractable && m_Frame.GetTopPopup() == this)
            UI_Close();
    }

    protected override void OnClosed() => Properties?.OnScreenClosed?.Invoke();

    private void ShowTier()
    {
        m_ShownTier = m_War.LastSeenData.Tier;
        m_Tier.Value = Localization.GetFormattedTranslation("MobWars_Main_Tier", m_War.LastSeenData.PlayerWins);
        // The tier itself is the multiplier shown, so tier 3 puts a 3 in the phrase, while the
        // line beneath is filled with the player's wins.
        m_Multiplier.Value = Localization.GetFormattedTranslation("MobWars_Main_PointsMult", m_ShownTier);
    }
}
