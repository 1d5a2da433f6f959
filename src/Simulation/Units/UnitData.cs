/*
 * Works out a unit kind's final numbers once, in the constructor, and offers them read-only
 * afterwards. Looks and ranges come straight from the definition, speeds are the definition's
 * values times the cards' factors, and life, damage and push power depend on the unit type. A
 * change to the definition or the cards therefore needs a new UnitData.
 */
namespace Tumbrix.Simulation;

/// <summary>The numbers of one kind of unit in one round: the designer's definition, the cards and the type joined.</summary>
public class UnitData
{
    /// <param name="useSpecialDamageToStructures">Attacks on structures that are already at zero life count with the cards' special damage.</param>
    public UnitData(IUnitDefinition unitDefinition, UnitParameters unitParameters, UnitType unitType, bool useSpecialDamageToStructures)
    {
        Level = unitParameters.Level;
        ColliderScale = unitDefinition.ColliderScale;
        DamageSource = unitDefinition.DamageSource;
        AttackRadiusMultiplier = unitDefinition.AttackRadiusMultiplier;
        DetectionRadius = unitDefinition.DetectionRadius;
        DamageModifiers = unitDefinition.DamageModifiers;
        UseScaler = unitDefinition.UseScaler;
        InitialScale = unitDefinition.InitialScale;
        ScalerMinScale = unitDefinition.ScalerMinScale;

        var speed = unitDefinition.SpeedConfig;
        // The modifiers are factors, not additions: a base speed of 5 with a modifier of 1.2 gives
        // 6.
        Speed = speed.BaseSpeed * unitParameters.SpeedModifier;
        BoostDuration = speed.UnitLaunchDuration * unitParameters.BoostDurationModifier;
        BoostSpeed = speed.UnitLaunchSpeed * unitParameters.BoostSpeedModifier;

        Multiplicable = unitParameters.Multiplicable;
        CanBeEatenByBlob = unitParameters.CanBeEatenByBlob;
        StopWhenAttacked = unitParameters.StopWhenAttacked;

        // Without the flag, special damage equals the normal one, so readers of
        // SpecialDamageToStructures need not know the flag.
        int special = useSpecialDamageToStructures ? unitParameters.SpecialDamageToStructures : unitParameters.DamageToStructures;
        switch (unitType)
        {
            case UnitType.NORMAL or UnitType.CHAMPION:
                DefaultMaxLife = unitParameters.Health;
                DamageToUnits = unitParameters.DamageToUnits;
                DamageToStructures = unitParameters.DamageToStructures;
                SpecialDamageToStructures = special;
                PushPower = unitParameters.PushPower;
                break;
            // For a giant the cards add to health and to damage against units, but replace damage
            // to structures and push power: health 100 with an increase of 400 makes 500.
            case UnitType.GIANT:
                DefaultMaxLife = unitParameters.Health + unitParameters.GiantHealthIncrease;
                DamageToUnits = unitParameters.DamageToUnits + unitParameters.GiantDamageIncreaseToUnits;
                DamageToStructures = unitParameters.GiantDamageToStructures;
                // Must follow the line above, as it reads the property just set. With the flag,
                // damage of 10 to structures, 30 for the giant and special damage of 20 make 30 /
                // 10 * 20 = 60.
                SpecialDamageToStructures = useSpecialDamageToStructures ? GiantSpecialDamage(unitParameters) : DamageToStructures;
                PushPower = unitParameters.GiantPushPower;
                break;
            // Three times a normal unit in life, damage and push; speed and boosts stay the same.
            case UnitType.STRONGER:
                DefaultMaxLife = 3 * unitParameters.Health;
                DamageToUnits = 3 * unitParameters.DamageToUnits;
                DamageToStructures = 3 * unitParameters.DamageToStructures;
                SpecialDamageToStructures = 3 * special;
                PushPower = 3 * unitParameters.PushPower;
                break;
            // A new UnitType needs its own case, or building its data throws.
            default:
                throw new ArgumentOutOfRangeException(nameof(unitType), unitType, "Unit type is not supported");
        }
    }

    public int Level { get; }
    public float ColliderScale { get; }
    public float AttackRadiusMultiplier { get; }
    public float DetectionRadius { get; }
    public bool UseScaler { get; }
    public float InitialScale { get; }
    public float ScalerMinScale { get; }
    public float Speed { get; }
    public float BoostDuration { get; }
    public float BoostSpeed { get; }
    public int DefaultMaxLife { get; }
    public int DamageToUnits { get; }
    public int DamageToStructures { get; }
    public int SpecialDamageToStructures { get; }
    public int PushPower { get; }
    public DamageSource DamageSource { get; }
    public bool Multiplicable { get; }
    public bool CanBeEatenByBlob { get; }
    public bool StopWhenAttacked { get; }
    /// <summary>
    /// A struct, so each read hands out a copy, and changing that leaves the kind's own factors
    /// alone.
    /// </summary>
    public DamageModifiers DamageModifiers { get; }

    /// <summary>A giant's special damage grows like its normal damage does. A mob without damage to structures gives no ratio to grow by.</summary>
    private static int GiantSpecialDamage(UnitParameters p) =>
        p.DamageToStructures == 0
            ? p.GiantDamageToStructures
            : Num.Round((float)p.GiantDamageToStructures / p.DamageToStructures * p.SpecialDamageToStructures);
}
