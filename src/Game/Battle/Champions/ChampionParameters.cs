using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What a champion card gives to the round.</summary>
public sealed class ChampionParameters : UnitParameters
{
    public required Link<Template<ChampionBridge>> PlayerPrefabLink { get; init; }
    public required Link<Template<ChampionBridge>> RivalPrefabLink { get; init; }
    public required IReadOnlyList<ChampionSkillVisualDefinition> Skills { get; init; }
    public required int CannonRequiredChargeToShootChampion { get; init; }
    public required float OpponentChampionFireChanceProbabilityIncrease { get; init; }

    /// <summary>A picture's name; empty for none.</summary>
    public string Portrait { get; init; } = "";
}

/// <summary>Both sides' champions of a match. A rival may have none.</summary>
public sealed record GameplayChampionsConfiguration(ChampionParameters AllyChampionParameters, ChampionParameters? RivalChampionParameters);
