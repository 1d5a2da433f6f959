/*
 * Sets up the match, creates the round from the level's config, swaps in the story's champion and
 * only then enters the game. The order matters: the round needs the current match, and the
 * champion can be replaced only once the round exists.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>Starts a story level, in which the story's champion takes the place of the player's own.</summary>
public sealed class StoryLevelLauncher(
    MatchMaker matchMaker,
    ITruePvp pvp,
    RoundManager rounds,
    ChampionsManager champions,
    ArmoryManager armory,
    GameFlowManager flow
)
{
    public void Launch(StoryLevelSettings level, int resources, int tier)
    {
        var config = level.GetLevelConfig(resources, tier);
        matchMaker.SetupMatchMaker(pvp, config.LevelGameMode);
        rounds.CreateRound(config, matchMaker.CurrentMatch);

        // A ChampionLevel of 0 takes the level of the selected champion card, or 1 if none is
        // selected.
        int championLevel = level.ChampionLevel > 0 ? level.ChampionLevel : armory.GetSelectedCard(CardType.Champion)?.Level ?? 1;
        var champion = champions.GetChampionParameters(level.EventChampion.ReferenceId, championLevel);
        var round = rounds.CurrentRound!;
        round.ChampionsConfig = round.ChampionsConfig with { AllyChampionParameters = champion };
        flow.GoGamePlay();
    }
}
