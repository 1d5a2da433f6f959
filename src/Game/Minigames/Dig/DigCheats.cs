using Tumbrix.Battle;

namespace Tumbrix.Minigames;

/// <summary>Makes the next level one of the dig game, and ends one that runs.</summary>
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

    /// <summary>The storm begins, wherever the squad is.</summary>
    public void WinLevel() => Running?.OnLastChunkEntered();

    public void LoseLevel() => Running?.LoseLevel();

    private static CastleRaidLevelLifecycle? Running => Scenes.All(new List<CastleRaidMinigameController>()).FirstOrDefault()?.Lifecycle;
}
