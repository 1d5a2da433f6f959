using Tumbrix.Battle;
using Tumbrix.Social;

namespace Tumbrix.Minigames;

/// <summary>Makes the next level one of the dig game.</summary>
public sealed class DigCheats(MatchMaker matchMaker, RoundManager rounds, ITruePvp pvp, GameEventsDispatcher events)
{
    /// <summary>Counted from 1.</summary>
    public int DigLevel { get; set; } = 1;

    public void NextLevelIsDig()
    {
        var levels = Content.Get<ExoticLevelConfig>("levels/exotic")!.CastleRaidLevels;
        if (events.CurrentPhase != GamePhase.MAIN_MENU || levels.ElementAtOrDefault(DigLevel - 1) is not { } level)
            return;
        matchMaker.SetupMatchMaker(pvp, GameMode.CastleRaid);
        rounds.CreateRound(new GameplayLevelConfig(level), matchMaker.CurrentMatch);
    }
}
