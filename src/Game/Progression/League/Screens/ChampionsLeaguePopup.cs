using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Shows the player whom he has overtaken. If that makes him first, it fetches his promotion, whose page then takes its place.</summary>
public sealed class ChampionsLeaguePopup : UIScreen
{
    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private EventPopup m_Popup = null!;
    private LeagueBadge m_Badge = null!;
    private LeagueClimb m_Climb = null!;
    private Text m_AboutStars = null!;
    private Button m_Continue = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            "league",
            "",
            c => c.Use(out m_Climb).Label(out m_AboutStars, "note", "Tip_Stars").ActionButton(out m_Continue, "League_Continue"),
            head: h => h.Piece(out m_Badge, x => x.Scale = new(0.85f), at: new(0, 126), pin: Align.Bottom)
        );

    protected override void OnCreated() => m_Continue.OnClick(UI_Close);

    protected override void OnOpening() => Run(Present());

    private IEnumerator<Wait> Present()
    {
        RefreshView();
        bool mayPromote = m_League.IsSyncRequired() || m_League.HasPromotionToShow();
        yield return Wait.For(mayPromote ? Promote() : Climb());
        m_Popup.CloseButton.Active = true;
    }

    private IEnumerator<Wait> Climb()
    {
        m_League.UpdateLastAnimatedPlayerData();
        yield return Wait.For(m_Climb.Climb());
    }

    /// <summary>The way to a promotion can't be left.</summary>
    private IEnumerator<Wait> Promote()
    {
        bool isConfirmed,
            isPromoted = false;
        m_Frame.RequestUIInteractionBlock();
        try
        {
            if (m_League.IsSyncRequired())
            {
                yield return Wait.For(Await(m_League.SyncResults()));
                RefreshView();
            }
            yield return Wait.For(Climb());
            isConfirmed = !m_League.IsSyncRequired();
            if (isConfirmed && m_League.HasPromotionToShow())
            {
                yield return Wait.Seconds(0.5f);
                var promotion = m_League.AckPromotion();
                yield return Wait.For(Await(promotion));
                isPromoted = isConfirmed = promotion.Result;
            }
        }
        finally
        {
            m_Frame.RequestUIInteractionUnblock();
        }
        if (isPromoted)
        {
            // The page begins with the same title: one would show through the other.
            yield return this.FadeTo(0, 0.15f);
            var celebration = m_Frame.Open<ChampionsLeagueRankUpScreen>();
            yield return Wait.Until(() => celebration?.State != ScreenState.Opening);
            UI_Close();
        }
        else if (!isConfirmed)
            m_Frame.Open<InternetRequiredPopup>();
    }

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
        m_Popup.CloseButton.Active = false;
        // Later he knows.
        m_AboutStars.Active = m_League.PlayerLeagueTier == 0;
    }
}
