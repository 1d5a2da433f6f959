using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What a mob card gives to the round.</summary>
public sealed class MobParameters(
    UnitVisualDefinition? visualDefinition,
    int level,
    int health,
    int damageToUnits,
    int damageToStructures,
    int specialDamageToStructures,
    int pushPower,
    float cannonFireRateModifier,
    float enemyFireRateModifier,
    float speedModifier,
    float boostDurationModifier,
    float boostSpeedModifier,
    int giantHealthIncrease,
    int giantDamageIncreaseToUnits,
    int giantPushPower,
    int giantDamageToStructures,
    bool multiplicable,
    bool canBeEatenByBlob,
    bool stopWhenAttacked
)
    : UnitParameters(
        level,
        health,
        damageToUnits,
        damageToStructures,
        specialDamageToStructures,
        pushPower,
        giantHealthIncrease,
        speedModifier,
        boostDurationModifier,
        boostSpeedModifier,
        giantDamageIncreaseToUnits,
        giantPushPower,
        giantDamageToStructures,
        multiplicable,
        canBeEatenByBlob,
        stopWhenAttacked
    )
{
    public UnitVisualDefinition? VisualDefinition { get; } = visualDefinition;
    public float CannonFireRateModifier { get; } = cannonFireRateModifier;
    public float EnemyFireRateModifier { get; } = enemyFireRateModifier;
}

/// <summary>Both sides' mobs of a round.</summary>
public sealed record GameplayMobsConfiguration(MobParameters AllyMobParameters, MobParameters EnemyMobParameters);
