using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Shows the player whom he has overtaken. If that makes him first, it fetches his promotion. It asks nothing of him, so it also goes by itself.</summary>
public sealed class ChampionsLeaguePopup : UIScreen
{
    private const float SecondsToRead = 2;

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private EventPopup m_Popup = null!;
    private LeagueBadge m_Badge = null!;
    private LeagueClimb m_Climb = null!;
    private Text m_Goal = null!;
    private Button m_Continue = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(
            out m_Popup,
            this,
            "league",
            "",
            c => c.Use(out m_Climb).Line(50, r => r.Label(out m_Goal, "paper-heading", "")).ActionButton(out m_Continue, "League_Continue"),
            head: h => h.Piece(out m_Badge, x => x.Scale = new(0.85f), at: new(0, 126), pin: Align.Bottom)
        );

    protected override void OnCreated() => m_Continue.OnClick(UI_Close);

    protected override void OnOpening() => Run(Present());

    private IEnumerator<Wait> Present()
    {
        m_Frame.RequestUIInteractionBlock();
        bool isConfirmed;
        try
        {
            RefreshView(isClimbing: true);
            if (m_League.IsSyncRequired())
            {
                yield return Wait.For(Await(m_League.SyncResults()));
                RefreshView(isClimbing: true);
            }
            m_League.UpdateLastAnimatedPlayerData();
            yield return Wait.For(m_Climb.Climb());
            ShowGoal();
            isConfirmed = !m_League.IsSyncRequired();
            if (isConfirmed && m_League.HasPromotionToShow())
            {
                yield return Wait.Seconds(0.5f);
                var promotion = m_League.AckPromotion();
                yield return Wait.For(Await(promotion));
                isConfirmed = promotion.Result;
                if (isConfirmed)
                    yield return Wait.For(Celebrate());
            }
        }
        finally
        {
            m_Frame.RequestUIInteractionUnblock();
        }
        m_Popup.CloseButton.Active = true;
        if (isConfirmed)
            yield return Wait.For(CloseOnceRead());
        else
            m_Frame.Open<InternetRequiredPopup>();
    }

    /// <summary>Who touches it wants to look around, and closes it himself.</summary>
    private IEnumerator<Wait> CloseOnceRead()
    {
        yield return m_Frame.UntilClosed<ChampionsLeagueRankUpScreen>();
        // The tap that ended the climb is none of these.
        yield return Wait.Frame;
        double end = Time.RealNow + SecondsToRead;
        yield return Wait.Until(() => Input.Pointer.Pressed || Time.RealNow >= end);
        if (!Input.Pointer.Pressed)
            UI_CloseUnasked();
    }

    /// <summary>The new rivals take their places once the celebration hides them.</summary>
    private IEnumerator<Wait> Celebrate()
    {
        var screen = m_Frame.Open<ChampionsLeagueRankUpScreen>();
        yield return Wait.Until(() => screen?.State != ScreenState.Opening);
        RefreshView(isClimbing: false);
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

    private void RefreshView(bool isClimbing)
    {
        m_Badge.Show(m_League.GetLeagueRankConfig(m_League.PlayerLeagueTier), m_Popup);
        m_Climb.Show(m_League.GetOthersAroundPlayer(), m_League.GetPlayerData()!, m_League.GetLastAnimatedPlayerData());
        m_Popup.CloseButton.Active = !isClimbing;
        m_Goal.Active = false;
        if (!isClimbing)
            ShowGoal();
    }

    private void ShowGoal()
    {
        var league = m_League.GetCachedData()!.LeagueData!;
        var player = m_League.GetPlayerData()!;
        bool isFirst = player.PositionInRanking == 1;
        m_Goal.Active = isFirst || league.HasPromotion;
        m_Goal.Value = isFirst
            ? Localization.GetTranslation("League_First")
            : Localization.GetFormattedTranslation("League_ToPromotion", IconAmount.Format(Math.Max(1, league.PromotionPoints - player.Points)));
        m_Goal.PopUp();
    }
}
