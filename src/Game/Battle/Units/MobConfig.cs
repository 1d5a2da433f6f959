/*
 * Turns a mob card's designer-set numbers into the MobParameters of one level. GetMobParameters
 * sends most numbers through At, which grows a base by a constant factor per level; speed and
 * special structure damage follow their own NumberProgression instead, and the look and the flags
 * pass through unchanged. MobsManager calls it with the card's level, or with level 1 for the
 * default mob. Validate reports settings that would make a mob unusable.
 */
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>What a mob card stands for. Each number has a base, which level 1 gives, and a factor for each further level.</summary>
public sealed class MobConfig : UniqueConfigCardReferenced
{
    /// <summary>
    /// With a factor of 1 a modifier stays at its base on every level, so a card that sets none of
    /// these leaves them at 1.
    /// </summary>
    public float BaseCannonFireRateModifier = 1,
        CannonFireRateModifierMultiplier = 1;
    public float BaseEnemyFireRateModifier = 1,
        EnemyFireRateModifierMultiplier = 1;
    public NumberProgression SpeedProgression = NumberProgression.Linear(1, 0);
    public float BaseBoostDurationModifier = 1,
        BoostDurationModifierMultiplier = 1;
    public float BaseBoostSpeedModifier = 1,
        BoostSpeedModifierMultiplier = 1;

    public int BaseHealth = 100;
    public float HealthMultiplier = 1;
    public int BaseDamageToUnits = 100;
    public float DamageToUnitsMultiplier = 1;

    /// <summary>Structures and pushes count in hundredths: 100 takes one off a tower.</summary>
    public int BaseDamageToStructures = 100;
    public float DamageToStructuresMultiplier = 1;
    public NumberProgression SpecialDamageToStructuresProgression = NumberProgression.Linear(100, 0);
    public int BasePushPower = 100;
    public float PushPowerMultiplier = 1;

    public int BaseGiantHealthIncrease = 900;
    public float GiantHealthIncreaseMultiplier = 1;
    public int BaseGiantDamageIncreaseToUnits = 300;
    public float GiantDamageIncreaseToUnitsMultiplier = 1;
    public int BaseGiantPushPower = 500;
    public float GiantPushPowerMultiplier = 1;
    public int BaseGiantDamageToStructures = 500;
    public float GiantDamageToStructuresMultiplier = 1;

    /// <summary>Gates copy it.</summary>
    public bool Multiplicable = true;
    public bool CanBeEatenByBlob = true;
    public bool StopWhenAttacked = true;

    /// <summary>
    /// MobData takes this look for normal and stronger mobs, and falls back to the definition's
    /// look when it is null.
    /// </summary>
    public UnitVisualDefinition UnitVisualDefinition = null!;

    public override CardType RelatedCardType => CardType.Mob;

    /// <summary>
    /// Builds a new object on each call. Levels count from 1 and are not clamped: level 0 would
    /// divide each base by its factor once.
    /// </summary>
    public MobParameters GetMobParameters(int level) =>
        new()
        {
            VisualDefinition = UnitVisualDefinition,
            Level = level,
            Health = At(BaseHealth, HealthMultiplier, level),
            DamageToUnits = At(BaseDamageToUnits, DamageToUnitsMultiplier, level),
            DamageToStructures = At(BaseDamageToStructures, DamageToStructuresMultiplier, level),
            SpecialDamageToStructures = SpecialDamageToStructuresProgression.GetIntegerValueAtLevel(level),
            PushPower = At(BasePushPower, PushPowerMultiplier, level),
            CannonFireRateModifier = At(BaseCannonFireRateModifier, CannonFireRateModifierMultiplier, level),
            EnemyFireRateModifier = At(BaseEnemyFireRateModifier, EnemyFireRateModifierMultiplier, level),
            SpeedModifier = SpeedProgression.GetValueAtLevel(level),
            BoostDurationModifier = At(BaseBoostDurationModifier, BoostDurationModifierMultiplier, level),
            BoostSpeedModifier = At(BaseBoostSpeedModifier, BoostSpeedModifierMultiplier, level),
            GiantHealthIncrease = At(BaseGiantHealthIncrease, GiantHealthIncreaseMultiplier, level),
            GiantDamageIncreaseToUnits = At(BaseGiantDamageIncreaseToUnits, GiantDamageIncreaseToUnitsMultiplier, level),
            GiantPushPower = At(BaseGiantPushPower, GiantPushPowerMultiplier, level),
            GiantDamageToStructures = At(BaseGiantDamageToStructures, GiantDamageToStructuresMultiplier, level),
            Multiplicable = Multiplicable,
            CanBeEatenByBlob = CanBeEatenByBlob,
            StopWhenAttacked = StopWhenAttacked,
        };

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (UnitVisualDefinition is null)
            yield return "names no UnitVisualDefinition";
        // With a factor of 1.1, a base of 4 gives 4.4 on level 2, which rounds back to 4; a base
        // of 10 gives 11.
        if (BaseHealth < 10 || BaseDamageToUnits < 10)
            yield return "its numbers are so small that rounding hides the levels";
        if (SpeedProgression.GetValueAtLevel(1) <= 0)
            yield return "it doesn't move";
    }

    /// <summary>
    /// A base of 100 with factor 1.1 gives 100 * 1.1 * 1.1 = 121 on level 3.
    /// </summary>
    private static float At(float start, float multiplier, int level) => start * MathF.Pow(multiplier, level - 1);

    /// <summary>
    /// Rounds once, at the end, so rounding errors don't add up over the levels. The cast picks the
    /// float overload; without it this method would call itself forever.
    /// </summary>
    private static int At(int start, float multiplier, int level) => Num.Round(At((float)start, multiplier, level));
}
