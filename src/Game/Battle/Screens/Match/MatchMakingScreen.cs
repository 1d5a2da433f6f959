/*
 * Plays one of two presentations before a fight: a search with faces running by, or the rival at
 * once. Build lays the search and the rival in the same place and lets the clips switch between
 * them. OnOpening takes the mode and the rivals from the current round, fills in the texts and
 * cards, and chooses the clip. When that clip ends, Present reports it to the level through the
 * properties.
 */
using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>Looks for a rival, and shows him with his cards over the player's own.</summary>
public class MatchMakingScreen : MatchMakingScreenBase
{
    private const string ShowRivalAfterSearchAnimationTrigger = "ShowRivalAfterSearch",
        ShowRivalInstantlyAnimationTrigger = "ShowRivalInstantly";
    private const string SearchingForOpponentKey = "MatchMaker_Title1",
        VsKey = "MatchMaker_Title3",
        LiveBattleKey = "MatchMaker_Title4";
    /// <summary>
    /// Both are added to Slam: with a search the rival appears at 1.01 seconds and the clip ends at
    /// 2.11; without one it is 0.26 and 1.36.
    /// </summary>
    private const float SearchSeconds = 0.75f,
        ReadSeconds = 1.1f;

    [Inject]
    private BonusLevelManager m_BonusLevelManager = null!;

    private RivalConfigurator m_Rivals = null!;
    private DifficultyIndicatorController m_DifficultyIndicatorController = null!;
    private MatchmakingAnimatedDecksContainer m_DecksContainer = null!;
    private Text m_TextSearchOpponent = null!;

    protected MatchmakingAnimatedDecksContainer DecksContainer => m_DecksContainer;

    public bool IsBonus => m_BonusLevelManager.BonusLevelFlag;

    protected override void Build(Builder b)
    {
        // Comes first, and already calls BuildRivalsWall below, so m_DifficultyIndicatorController
        // is set before the rest is built.
        base.Build(b);
        b.Child("Search", s =>
                s.Size(1000, 580)
                    .At(0, RivalHeight)
                    .Text(out m_TextSearchOpponent, "heading", size: new(900, 80), at: new(0, -150))
                    .Use<OpponentRoulette>(r => r.Rect.Pin(Align.Top))
            )
            .Child("Rival", r => r.Size(1000, 580).At(0, RivalHeight).Use(out m_Rivals))
            .Use(out m_DecksContainer)
            .Clip(ShowRivalAfterSearchAnimationTrigger, Slam + SearchSeconds + ReadSeconds, k =>
                Find(Come(k).Active("Rival", false).Active("Search", false).Active("Search", true, Slam), Slam + SearchSeconds)
            )
            .Clip(ShowRivalInstantlyAnimationTrigger, Slam + ReadSeconds, k => Find(Come(k).Active("Rival", false).Active("Search", false), Slam));

        // The moment of finding, shared by both clips: the search goes and the rival pops up in
        // its place, with the sound at the same time.
        void Find(ClipBuilder k, float at) =>
            k.Active("Search", false, at)
                .Active("Rival", true, at)
                .ScaleTo("Rival", 1, Ease.OutBack, from: 0.6f, at: at, seconds: 0.3f)
                .At(at, () => Sound.Post("rivalFound", this));
    }

    /// <summary>
    /// Takes the place of the plain panel of the base class, which is not called; the template has
    /// to draw the wall itself.
    /// </summary>
    protected override void BuildRivalsWall(Builder b) => b.Use(out m_DifficultyIndicatorController, MakeDifficultyIndicator(), x => x.Rect.Fill());

    protected virtual ITemplate<DifficultyIndicatorController> MakeDifficultyIndicator() => new Template<RivalWall>();

    protected override void OnOpening()
    {
        var round = Round;
        var mode = round.LevelConfig.LevelGameMode;
        m_Rivals.ShowCards(round.Rivals);
        // This goes by the flag of the bonus manager, while the choice of clip below goes by the
        // mode of the round.
        m_TextSearchOpponent.Value = IsBonus ? "" : Localization.GetTranslation(SearchingForOpponentKey);
        Versus.Value = Localization.GetTranslation(mode == GameMode.AI ? LiveBattleKey : VsKey);
        // A hoard is nobody's rival.
        Versus.Active = mode != GameMode.Bonus;
        m_DifficultyIndicatorController.RefreshByGameMode(mode);
        ShowPlayer();
        m_DecksContainer.TriggerAnimation(PlayerRankDisplay.Cards, Slam);
        // Bosses, hoards and castles are not searched for; every other mode, GameMode.AI included,
        // gets the search.
        Run(
            Present(
                mode is GameMode.Bonus or GameMode.Boss or GameMode.CastleRaid
                    ? ShowRivalInstantlyAnimationTrigger
                    : ShowRivalAfterSearchAnimationTrigger
            )
        );
    }

    private IEnumerator<Wait> Present(string trigger)
    {
        yield return Anim.Play(trigger);
        Properties!.NotifyFinished();
    }
}
