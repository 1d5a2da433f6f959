using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The enemy teams of the chunk in play, taken as one.</summary>
public sealed class ChunkOpponents(
    GamePlayData gamePlayData,
    LevelStage stage,
    OpponentController mainTeam,
    GameControllerBridge driver,
    RoundManager rounds,
    FlowDifficulty flowDifficulty,
    ProgressionManager progression
)
{
    public bool IsAnyActive => Teams.Any(team => team.IsActive);

    private LevelDesignChunk Design => stage.Level.CurrentChunk!.LDChunk!;

    private IEnumerable<OpponentController> Teams => Design.SecondaryOpponentControllers.Prepend(mainTeam);

    public void CountKills(Lifetime fight)
    {
        // Two chunks of a level may have a second team each, which share one crowd.
        foreach (var team in Teams)
            driver.Units.GetCrowdController(team.TeamID)!.onUnitDie.Listen(fight, OnOpponentUnitDie);
    }

    /// <param name="onTeamDown">Called for each team when its last opponent falls.</param>
    public void Activate(Action onTeamDown)
    {
        var round = rounds.CurrentRound!;
        var cannon = stage.Level.PlayerController.Cannon;
        float difficulty = flowDifficulty.GetMultiplier() + cannon.DifficultyAddition;
        var multipliers = new OpponentController.UnitMultipliers(difficulty, round.MobsConfiguration.EnemyMobParameters.EnemyFireRateModifier);
        var champions = new OpponentChampionsFireChance(
            round.ChampionsConfig.RivalChampionParameters is not null,
            round.WavesUntilRivalsCanShootFirstChampions,
            difficulty / 100,
            round.RivalChampionFireChanceProbabilityIncrease
        );
        // Where nobody can lose, an enemy who is ahead holds back: else a full road would stand still for ever.
        var type = Design.Below<SafetyLine>() is null ? OpponentData.EOpponentDataType.EASY : OpponentData.EOpponentDataType.MEDIUM;
        // After a revive, a team that was beaten before stays beaten.
        foreach (var team in Teams.Where(team => team.HasOpponentsLeft).DefaultIfEmpty(mainTeam))
        {
            team.OpponentDataType = type;
            team.ActivateOpponents(multipliers, champions, cannon.ChunkInitialOpponentWaitingTime, onTeamDown, ProtectLastOpponentIfNeeded);
        }
    }

    /// <summary>Where no rival's base stands at the end, the last opponent is what the end sequence storms.</summary>
    public void ProtectLastOpponentIfNeeded()
    {
        var level = stage.Level;
        bool hasRivalBase = !progression.IsFTUE && level.IsNormalLevel;
        if (hasRivalBase || !level.IsEndLevelSequenceChunk || Design.ExtraRounds is { HasRound: true })
            return;
        var alive = Teams.Where(team => team.GetActiveOpponents() > 0).ToArray();
        if (alive.Sum(team => team.GetActiveOpponents()) == 1)
            alive[^1].ProtectLastOpponent();
    }

    public void Disable()
    {
        foreach (var team in Teams)
            team.DisableOpponents();
    }

    public void ClearUnitsAndStop()
    {
        foreach (var team in Teams)
            team.ClearUnitsAndStopBrain();
    }

    private void OnOpponentUnitDie() => gamePlayData.KillCount++;
}
