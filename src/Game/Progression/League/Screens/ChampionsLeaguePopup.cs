/*
 * Runs one coroutine, started on opening, that draws the ranking from the place last shown, syncs
 * if the first place is unconfirmed, plays the climb and then acknowledges a waiting promotion.
 * Input stays blocked during all of this. The manager holds the standing, and this popup moves its
 * last shown standing forward. The cache must hold the player's entry before it opens.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Shows the player whom he has overtaken. If that makes him first, it fetches his promotion, and after its page shows his new league.</summary>
public sealed class ChampionsLeaguePopup : UIScreen
{
    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private EventPopup m_Popup = null!;
    private LeagueBadge m_Badge = null!;
    private LeagueClimb m_Climb = null!;
    private Button m_Continue = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            "league",
            "",
            c => c.Use(out m_Climb).ActionButton(out m_Continue, "League_Continue"),
            head: h => h.Piece(out m_Badge, x => x.Scale = new(0.85f), at: new(0, 126), pin: Align.Bottom)
        );

    protected override void OnCreated() => m_Continue.OnClick(UI_Close);

    protected override void OnOpening() => Run(Present());

    private IEnumerator<Wait> Present()
    {
        bool isConfirmed;
        m_Frame.RequestUIInteractionBlock();
        m_Popup.CloseButton.Active = m_Continue.Interactable = false;
        try
        {
            // Draws the old standing first, so that something is on screen while the server is
            // asked.
            RefreshView();
            if (m_League.IsSyncRequired())
            {
                yield return Wait.For(Await(m_League.SyncResults()));
                RefreshView();
            }
            // Must come after the last RefreshView before the climb, which needs the old place as
            // its start. From here on the climb counts as seen.
            m_League.UpdateLastAnimatedPlayerData();
            yield return Wait.For(m_Climb.Climb());
            // Still required here means that the sync brought no answer, because an accepted
            // answer clears the flag. If a promotion waits, the result of its acknowledgement
            // decides instead.
            isConfirmed = !m_League.IsSyncRequired();
            if (m_League.HasPromotionToShow())
            {
                yield return Wait.Seconds(0.5f);
                var promotion = m_League.AckPromotion();
                yield return Wait.For(Await(promotion));
                isConfirmed = promotion.Result;
                if (isConfirmed)
                {
                    m_Frame.Open<ChampionsLeagueRankUpScreen>();
                    RefreshView();
                }
            }
        }
        finally
        {
            // In a finally block, so that a step that throws does not leave the interface blocked.
            m_Popup.CloseButton.Active = m_Continue.Interactable = true;
            m_Frame.RequestUIInteractionUnblock();
        }
        if (!isConfirmed)
            m_Frame.Open<InternetRequiredPopup>();
    }

    /// <summary>
    /// Covers the screen with the loading view while the task runs, and takes it away also when the
    /// wait throws.
    /// </summary>
    private IEnumerator<Wait> Await(Task answer)
    {
        m_Frame.Open<LoadingUI>();
        try
        {
            yield return Wait.For(answer);
        }
        finally
        {
            m_Frame.TryClose<LoadingUI>();
        }
    }

    private void RefreshView()
    {
        m_Badge.Show(m_League.GetLeagueRankConfig(m_League.PlayerLeagueTier), m_Popup);
        m_Climb.Show(m_League.GetOthersAroundPlayer(), m_League.GetPlayerData()!, m_League.GetLastAnimatedPlayerData());
    }
}
