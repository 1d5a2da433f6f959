using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What a champion card gives to the round.</summary>
public sealed class ChampionParameters(
    Link<Template<ChampionBridge>> playerPrefabLink,
    Link<Template<ChampionBridge>> rivalPrefabLink,
    IReadOnlyList<ChampionSkillVisualDefinition> skills,
    int level,
    float speedModifier,
    float boostDurationModifier,
    float boostSpeedModifier,
    int health,
    int damageToUnits,
    int damageToStructures,
    int specialDamageToStructures,
    int pushPower,
    int giantHealthIncrease,
    int giantDamageIncreaseToUnits,
    int giantPushPower,
    int giantDamageToStructures,
    bool multiplicable,
    bool canBeEatenByBlob,
    bool stopWhenAttacked,
    int cannonRequiredChargeToShootChampion,
    float opponentChampionFireChanceProbabilityIncrease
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
    public Link<Template<ChampionBridge>> PlayerPrefabLink { get; } = playerPrefabLink;
    public Link<Template<ChampionBridge>> RivalPrefabLink { get; } = rivalPrefabLink;
    public IReadOnlyList<ChampionSkillVisualDefinition> Skills { get; } = skills;
    public int CannonRequiredChargeToShootChampion { get; } = cannonRequiredChargeToShootChampion;
    public float OpponentChampionFireChanceProbabilityIncrease { get; } = opponentChampionFireChanceProbabilityIncrease;

    /// <summary>A picture's name; empty for none.</summary>
    public string Portrait { get; init; } = "";
}

/// <summary>Both sides' champions of a match. A rival may have none.</summary>
public sealed record GameplayChampionsConfiguration(ChampionParameters AllyChampionParameters, ChampionParameters? RivalChampionParameters);
