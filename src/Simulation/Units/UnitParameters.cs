namespace Tumbrix.Simulation;

/// <summary>What the cards make of a unit in one round.</summary>
public class UnitParameters(
    int level,
    int health,
    int damageToUnits,
    int damageToStructures,
    int specialDamageToStructures,
    int pushPower,
    int giantHealthIncrease,
    float speedModifier,
    float boostDurationModifier,
    float boostSpeedModifier,
    int giantDamageIncreaseToUnits,
    int giantPushPower,
    int giantDamageToStructures,
    bool multiplicable,
    bool canBeEatenByBlob,
    bool stopWhenAttacked
)
{
    public int Level { get; } = level;
    public float SpeedModifier { get; } = speedModifier;
    public float BoostDurationModifier { get; } = boostDurationModifier;
    public float BoostSpeedModifier { get; } = boostSpeedModifier;
    public int Health { get; } = health;
    public int DamageToUnits { get; } = damageToUnits;
    public int DamageToStructures { get; } = damageToStructures;
    public int SpecialDamageToStructures { get; } = specialDamageToStructures;
    public int PushPower { get; } = pushPower;
    public int GiantHealthIncrease { get; } = giantHealthIncrease;
    public int GiantDamageIncreaseToUnits { get; } = giantDamageIncreaseToUnits;
    public int GiantPushPower { get; } = giantPushPower;
    public int GiantDamageToStructures { get; } = giantDamageToStructures;
    public bool Multiplicable { get; } = multiplicable;
    public bool CanBeEatenByBlob { get; } = canBeEatenByBlob;
    public bool StopWhenAttacked { get; } = stopWhenAttacked;
}
