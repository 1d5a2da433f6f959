/*
 * Plays the promotion from the old league to the current one as a single timed sequence. Opening
 * puts everything into its state before the promotion: old badge, old place in the list, hidden
 * news, no way to close. The coroutine then rattles the badge while the list moves, swaps in the
 * new look, and only at the end lets the player leave. The manager must have accepted the
 * promotion before this opens, because both leagues are read from it then.
 */
using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The player climbs the list of leagues while his old badge bursts into the new one, and below it he sees what that pays.</summary>
public sealed class ChampionsLeagueRankUpScreen : UIScreen
{
    private const float RattleSeconds = 0.8f;

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    private FeaturePage m_Page = null!;
    private LeagueBadge m_Badge = null!;
    private Particles m_Confetti = null!;
    private Column m_News = null!;
    private StealStatsPopup m_Income = null!;
    private LeagueList m_Leagues = null!;
    private Button m_Continue = null!;
    private int m_OldLeague;

    /// <summary>
    /// Tied to the continue button, which appears as the last step of Promote, so the sequence
    /// cannot be dismissed halfway.
    /// </summary>
    public override bool MayBeDismissed => m_Continue.Active;

    protected override void Build(Builder b) =>
        b.FeaturePage(out m_Page, this, "league", "", BuildBody, head: h => h.Piece(out m_Badge, at: new(0, 176), pin: Align.Bottom))
            .Child("Confetti", c => c.At(0, 450).Particles(out m_Confetti, "fx/canvas-confetti"));

    protected override void OnCreated() => m_Continue.OnClick(UI_Close);

    protected override void OnOpening()
    {
        int league = m_League.PlayerLeagueTier;
        // The manager gives -1 when it has recorded no promotion in this run; then the league
        // below is taken, so tier 3 starts from 2.
        m_OldLeague = m_League.GetPreviousLeagueId() is >= 0 and var previous ? previous : league - 1;
        m_Income.Initialize();
        m_Badge.Show(m_League.GetLeagueRankConfig(m_OldLeague), m_Page);
        m_Page.CloseButton.Active = m_Continue.Active = false;
        // It keeps its room, so that the list stays where it is.
        m_News.Scale = default;
        m_Leagues.UpdateView(m_OldLeague);
        // The tier is read once and handed over, so an answer that arrives during the sequence
        // does not change its goal.
        Run(Promote(league));
    }

    private void BuildBody(Builder b) =>
        b.Use(out m_Leagues)
            .Column(out m_News, c => c.Label("heading", "RankUp_Pays").Use(out m_Income), gap: 22, pad: new Edges(0, 0, 0, 16))
            .Line(190, r => r.ActionButton(out m_Continue, "League_Continue"));

    private IEnumerator<Wait> Promote(int league)
    {
        yield return Wait.Seconds(0.5f);
        Sound.Post("leagueRattle", this);
        m_Badge.PunchRotation(new(0, 0, 14), RattleSeconds, 12, 1);
        m_Badge.ScaleTo(0.7f, RattleSeconds).Ease(Ease.InQuad);
        // Set before the sequence is created, and equal to the badge's own time, so that list and
        // badge are meant to finish together.
        m_Leagues.RankUpDuration = RattleSeconds;
        yield return Wait.For(m_Leagues.RankUpSequence(league));

        m_Badge.Show(m_League.GetLeagueRankConfig(league), m_Page);
        // Ends what is left of the punch and the shrinking, which could otherwise overwrite the
        // rotation and scale set next.
        m_Badge.StopTweens();
        m_Badge.LocalEuler = default;
        m_Badge.Scale = new(1.9f);
        // The new badge starts at 1.9, bounces down to 1.15 and then settles at 1.
        m_Badge.ScaleTo(1.15f, 0.6f).Ease(Ease.OutBounce).Then(() => m_Badge.ScaleTo(1, 0.6f));
        m_Page.Title.Value = Localization.GetTranslation("RankUp_Title");
        m_Page.Title.PopUp();
        m_Confetti.Play();
        Sound.Post("promotion", this);
        Haptics.Play(Haptic.Success);
        m_News.PopUp();
        yield return Wait.Seconds(0.5f);
        m_Page.CloseButton.Active = m_Continue.Active = true;
        m_Continue.PopUp();
    }
}
