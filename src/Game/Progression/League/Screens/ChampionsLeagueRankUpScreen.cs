using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The player climbs the list of leagues while his old badge bursts into the new one; then he sees what that pays.</summary>
public sealed class ChampionsLeagueRankUpScreen : UIScreen
{
    private const float RattleSeconds = 0.8f;

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    private FeaturePage m_Page = null!;
    private LeagueBadge m_Badge = null!;
    private Particles m_Confetti = null!;
    private Column m_News = null!;
    private Text m_TopPercentage = null!;
    private StealStatsPopup m_Income = null!;
    private LeagueList m_Leagues = null!;
    private Button m_Continue = null!;
    private int m_OldLeague;

    protected override void Build(Builder b) =>
        b.FeaturePage(out m_Page, this, "league", "", BuildBody, head: h => h.Piece(out m_Badge, at: new(0, 176), pin: Align.Bottom))
            .Child("Confetti", c => c.At(0, 450).Particles(out m_Confetti, "fx/canvas-confetti"));

    protected override void OnCreated() => m_Continue.OnClick(OnContinue);

    protected override void OnOpening()
    {
        int league = m_League.PlayerLeagueTier;
        m_OldLeague = m_League.GetPreviousLeagueId() is >= 0 and var previous ? previous : league - 1;
        m_Income.Initialize();
        m_TopPercentage.Active = m_League.PlayerTopPercentage < 100;
        m_TopPercentage.Value = Localization.GetFormattedTranslation("RankUp_Subtitle_Line2", m_League.PlayerTopPercentage);
        m_Badge.Show(m_League.GetLeagueRankConfig(m_OldLeague), m_Page);
        m_Page.CloseButton.Active = m_Continue.Active = m_News.Active = false;
        m_Leagues.Active = true;
        m_Leagues.UpdateView(m_OldLeague);
        Run(Promote(league));
    }

    private void BuildBody(Builder b) =>
        b.Use(out m_Leagues)
            .Column(
                out m_News,
                c =>
                    c.Flex(1, 1)
                        .Label("ribbon", "RankUp_Title", size: new(900, 170))
                        .Label(out m_TopPercentage, "number", "")
                        .Line(40, _ => { })
                        .Label("heading", "RankUp_Pays")
                        .Use(out m_Income),
                gap: 32
            )
            .Line(190, r => r.ActionButton(out m_Continue, "League_Continue"));

    private IEnumerator<Wait> Promote(int league)
    {
        yield return Wait.Seconds(0.5f);
        Sound.Post("leagueRattle", this);
        m_Badge.PunchRotation(new(0, 0, 14), RattleSeconds, 12, 1);
        m_Badge.ScaleTo(0.7f, RattleSeconds).Ease(Ease.InQuad);
        m_Leagues.RankUpDuration = RattleSeconds;
        yield return Wait.For(m_Leagues.RankUpSequence(league));

        m_Badge.Show(m_League.GetLeagueRankConfig(league), m_Page);
        m_Badge.StopTweens();
        m_Badge.LocalEuler = default;
        m_Badge.Scale = new(1.9f);
        m_Badge.ScaleTo(1.15f, 0.6f).Ease(Ease.OutBounce).Then(() => m_Badge.ScaleTo(1, 0.6f));
        m_Page.Title.PopUp();
        m_Confetti.Play();
        Sound.Post("promotion", this);
        Haptics.Play(Haptic.Success);
        yield return Wait.Seconds(0.5f);
        m_Page.CloseButton.Active = m_Continue.Active = true;
        m_Continue.PopUp();
    }

    private void OnContinue()
    {
        if (m_News.Active)
        {
            UI_Close();
            return;
        }
        m_Leagues.Active = false;
        m_News.Active = true;
        m_News.PopUp();
        Sound.Post("coin", this);
    }
}
