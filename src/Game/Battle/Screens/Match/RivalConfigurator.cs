/*
 * Holds four pictures of an opponent in one place and turns on the one that fits the mode of the
 * match. Show does this for the current match on creation, and again whenever the match maker sets
 * up another. ShowCards comes separately from the screen, with the rivals of the round, and
 * changes only what the two rival displays hold, not which picture is seen.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>Whom or what the player meets in the coming match: one rival, two of them, a boss, a castle to dig to, or a hoard without any guard.</summary>
public sealed class RivalConfigurator : Component
{
    [Inject]
    private MatchMaker m_MatchMaker = null!;

    [Inject]
    private ITruePvp m_Pvp = null!;

    private RivalUISetup m_RivalVsOne = null!,
        m_RivalVsTwo = null!;
    private Node m_RivalBonus = null!,
        m_RivalBoss = null!;
    private Text m_BossTitle = null!;

    protected override void Build(Builder b) =>
        b.Size(1000, 580)
            .Use(out m_RivalVsOne)
            .Use(out m_RivalVsTwo, x => (x.Players, x.ShowsCards) = (2, false))
            .Child(out m_RivalBonus, c =>
                c.Size(1000, 580)
                    .Image("icons/chest", size: new(330, 330), at: new(0, 60))
                    .Text("title", Localization.GetTranslation("Battle_Bonus"), size: new(900, 110), at: new(0, -170))
            )
            .Child(out m_RivalBoss, c =>
                c.Size(1000, 580)
                    .Image("pictures/boss", size: new(560, 473), at: new(0, 60))
                    .Text(out m_BossTitle, "title", size: new(900, 110), at: new(0, -210))
            );

    protected override void OnCreate()
    {
        // Listening alone would miss a match that was set up before this component existed, so the
        // current one is shown too. With none, it hides until the event comes.
        m_MatchMaker.OnMatchMakerSetup.Listen(this, Show);
        if (m_MatchMaker.CurrentMatch is { } match)
            Show(match);
        else
            Active = false;
    }

    /// <summary>Those that the round lets them fight with.</summary>
    public void ShowCards(IReadOnlyList<StarRankDioramaProgressPlayerProfile> rivals)
    {
        m_RivalVsOne.RefreshRivalWithRankUI(rivals);
        m_RivalVsTwo.RefreshRivalWithRankUI(rivals);
    }

    private void Show(Match match)
    {
        Active = true;
        // No mode is named twice in these four lines, so two pictures never overlap.
        m_RivalVsOne.Active = match.GameMode is GameMode.Normal or GameMode.AI;
        m_RivalVsTwo.Active = match.GameMode == GameMode.MultiFaction;
        m_RivalBonus.Active = match.GameMode == GameMode.Bonus;
        m_RivalBoss.Active = match.GameMode is GameMode.Boss or GameMode.CastleRaid;
        // A castle raid borrows the boss picture and differs only in its title.
        m_BossTitle.Value = Localization.GetTranslation(match.GameMode == GameMode.CastleRaid ? "Dig_Title" : "Battle_Boss");
        // A shield counts only where players attack each other's bases.
        m_RivalVsOne.ShowsShields = m_Pvp.IsFeatureEnabled && match.GameMode == GameMode.Normal;
        // Both displays are filled, even the hidden one; a match without rivals gives them an
        // empty list.
        m_RivalVsOne.RefreshRivalUI(match.Rivals ?? []);
        m_RivalVsTwo.RefreshRivalUI(match.Rivals ?? []);
    }
}
