using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What a mob card gives to the round.</summary>
public sealed class MobParameters : UnitParameters
{
    public UnitVisualDefinition? VisualDefinition { get; init; }
    public required float CannonFireRateModifier { get; init; }
    public required float EnemyFireRateModifier { get; init; }
}

/// <summary>Both sides' mobs of a round.</summary>
public sealed record GameplayMobsConfiguration(MobParameters AllyMobParameters, MobParameters EnemyMobParameters);
