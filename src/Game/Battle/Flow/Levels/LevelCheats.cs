/*
 * Debug tools that put a level of the developer's choosing in place of the one the progression
 * would give. The chunk names, the revive cheat and the two-team cheat all end in Prepare, which
 * builds a level config and creates a round from it at once. The bonus cheat only raises a flag,
 * which is read when the next level is chosen. Prepared rounds work from the main menu only.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Decides what the next level is.</summary>
public sealed class LevelCheats(
    CheatsManager cheats,
    LevelProgressionProvider levels,
    BonusLevelManager bonusLevels,
    MatchMaker matchMaker,
    RoundManager rounds,
    ITruePvp pvp,
    GameEventsDispatcher events
) : IInitialize, IDisposable
{
    /// <summary>Names of chunk files, with blanks between them.</summary>
    public string NextLevelChunks
    {
        get;
        set
        {
            // The text is kept even when a name has no file, but then no level is prepared.
            field = value;
            string[] chunks = [.. value.Split(' ').Select(name => $"chunks/{name}")];
            if (chunks.All(chunk => Content.Exists($"{chunk}.json")))
                Prepare([.. chunks.Select(chunk => new ChunkLink(chunk))]);
        }
    } = "";

    /// <summary>The next level offers a revive, as story levels do.</summary>
    public void NextLevelCanBeRevived() => Prepare(levels.GetCurrentLevelConfig().LevelChunks, canRevive: true);

    public void NextLevelHasTwoTeamsAndRevives() => Prepare([new("chunks/two-teams")], canRevive: true);

    public void NextLevelIsBonus() => bonusLevels.BonusLevelFlag = true;

    void IInitialize.Initialize()
    {
        cheats.AddDebugPanelOption(this);
        cheats.AddShortcut(Key.E, NextLevelCanBeRevived);
    }

    void IDisposable.Dispose() => cheats.RemoveDebugPanelOption(this);

    private void Prepare(IReadOnlyList<ChunkLink> chunks, bool canRevive = false)
    {
        // A dig has no chunks, and stays as it is.
        if (events.CurrentPhase != GamePhase.MAIN_MENU || chunks.Count == 0)
            return;
        var level = new GameplayLevelConfig(
            chunks,
            null,
            null,
            canRevive,
            canShowPowerUps: true,
            enhanceGates: true,
            resourcesCollection: true,
            supportWinStreak: false,
            null
        );
        // The round takes its rivals from CurrentMatch, so the match must be made for this level's
        // mode first.
        matchMaker.SetupMatchMaker(pvp, level.LevelGameMode);
        rounds.CreateRound(level, matchMaker.CurrentMatch);
    }
}
