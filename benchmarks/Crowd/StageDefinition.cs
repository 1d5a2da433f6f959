/*
 * Describes a made-up kind of unit whose numbers stand in code, so a crowd can be built from it.
 * The init properties hold defaults that a caller may replace while creating the record. Data then
 * ties the definition to one set of level stats, and the resulting UnitData is what carries both.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Bench.Crowd;

/// <summary>A kind of unit with numbers of a real one.</summary>
public sealed record StageDefinition : IUnitDefinition
{
    public float ColliderScale { get; init; } = 0.25f;
    public DamageSource DamageSource { get; init; } = DamageSource.Mob;
    public float AttackRadiusMultiplier { get; init; } = 0.6f;
    public float DetectionRadius { get; init; } = 10;
    public DamageModifiers DamageModifiers { get; init; } = DamageModifiers.One;
    public UnitSpeedConfig SpeedConfig { get; init; } =
        new()
        {
            Name = "",
            BaseSpeed = 4,
            UnitLaunchSpeed = 8,
            UnitLaunchDuration = 0.4f,
        };
    public bool UseScaler { get; init; }
    public float InitialScale { get; init; } = 1;
    public float ScalerMinScale { get; init; }

    /// <summary>
    /// Derives the stats of special and giant units from the plain ones. With the defaults, life
    /// 100 gives a giant health increase of 400, push 100 a giant push of 500, and toStructures 100
    /// gives 200 for special and 500 for giant damage. The products are ints, so arguments must
    /// stay well below int.MaxValue / 5.
    /// </summary>
    public UnitData Data(
        UnitType type = UnitType.NORMAL,
        int life = 100,
        int strength = 100,
        int toStructures = 100,
        int push = 100,
        bool stops = false
    ) =>
        new(
            this,
            new()
            {
                Level = 1,
                SpeedModifier = 1,
                BoostDurationModifier = 1,
                BoostSpeedModifier = 1,
                Health = life,
                DamageToUnits = strength,
                DamageToStructures = toStructures,
                SpecialDamageToStructures = toStructures * 2,
                PushPower = push,
                GiantHealthIncrease = life * 4,
                GiantDamageIncreaseToUnits = strength * 4,
                GiantPushPower = push * 5,
                GiantDamageToStructures = toStructures * 5,
                Multiplicable = true,
                CanBeEatenByBlob = true,
                StopWhenAttacked = stops,
            },
            type,
            true
        );
}
