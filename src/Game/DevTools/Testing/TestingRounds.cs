/*
 * Turns a level, six chosen cards and a diorama index into a complete round with made-up rivals.
 * Install builds one rival profile, repeats it as often as the game mode asks, hands the round to
 * the RoundManager as its CheatRound and gives the MatchMaker a match with the same rivals. Clear
 * sets the CheatRound back to null.
 */
using Tumbrix.Battle;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.DevTools;

/// <summary>
/// The rival side has just a mob and a champion; Install passes null for the two other places in
/// his set of cards.
/// </summary>
public sealed record TestingCards(CardData Cannon, CardData Mob, CardData Champion, CardData Ultimate, CardData RivalMob, CardData RivalChampion);

/// <summary>Puts a battle that was composed by hand in place of the ordinary one, until it is cleared.</summary>
public sealed class TestingRounds(
    RoundManager rounds,
    MatchMaker matchMaker,
    MobsManager mobs,
    ChampionsManager champions,
    UltimatesManager ultimates,
    DioramaFactory dioramas,
    ProgressionManager progression
)
{
    public void Install(GameplayLevelConfig level, TestingCards cards, int dioramaIndex)
    {
        var rival = new StarRankDioramaProgressPlayerProfile(
            new("", "Testing Robot", UserType.Normal, isPlayer: false, "ProfileAvatars_22", "", "", default),
            LeagueId: 0,
            new(
                dioramas.CreateCompletedDiorama(dioramaIndex, isDamaged: false, shieldsCount: 0),
                new(new Dictionary<EBuildingId, int>(), bricks: 10, maxBricks: 10, shields: 0)
            ),
            new(cards.RivalMob, null, cards.RivalChampion, null)
        );
        // A mode for which RivalsIn gives null gets one rival. All places hold the same profile
        // object, so three rivals are one robot three times over.
        StarRankDioramaProgressPlayerProfile[] rivals = [.. Enumerable.Repeat(rival, MatchMaker.RivalsIn(level.LevelGameMode) ?? 1)];
        rounds.CheatRound = new GameplayRoundConfig
        {
            LevelIndex = progression.Level,
            LevelConfig = level,
            Rivals = rivals,
            MobsConfiguration = new(Mob(cards.Mob), Mob(cards.RivalMob)),
            ChampionsConfig = new(Champion(cards.Champion), Champion(cards.RivalChampion)),
            WavesUntilRivalsCanShootFirstChampions = champions.WavesUntilRivalsCanShootFirstChampions,
            UltimatesConfiguration = new(ultimates.GetUltimateParameters(cards.Ultimate.ReferenceId, cards.Ultimate.Data.Level)),
            CannonInfo = new(cards.Cannon.ReferenceId, cards.Cannon.Data.Level, cards.Cannon.MaxLevel),
            RivalMetaProgress = level.LevelGameMode == GameMode.Normal ? rival.MetaProgress : null,
        };
        // Takes the same array as the round, so that both agree on the rivals. An empty one is
        // passed as null.
        matchMaker.SetMatch(new(level.LevelGameMode, rivals.Length > 0 ? rivals : null));
    }

    public void Clear() => rounds.CheatRound = null;

    // The state's level, because a tester may go beyond the card's last one.
    private MobParameters Mob(CardData card) => mobs.GetMobParameters(card.ReferenceId, card.Data.Level);

    /// <summary>
    /// Like Mob, it takes the level from the card's state and not from its maximum.
    /// </summary>
    private ChampionParameters Champion(CardData card) => champions.GetChampionParameters(card.ReferenceId, card.Data.Level);
}
