/*
 * Carries the cards' results, fixed once set, to the constructor of UnitData, which joins them
 * with the unit's definition.
 */
namespace Tumbrix.Simulation;

/// <summary>What the cards make of a unit in one round.</summary>
public class UnitParameters
{
    public required int Level { get; init; }
    /// <summary>
    /// The three modifiers multiply the definition's values, so 1 changes nothing.
    /// </summary>
    public required float SpeedModifier { get; init; }
    public required float BoostDurationModifier { get; init; }
    public required float BoostSpeedModifier { get; init; }
    public required int Health { get; init; }
    public required int DamageToUnits { get; init; }
    public required int DamageToStructures { get; init; }
    public required int SpecialDamageToStructures { get; init; }
    public required int PushPower { get; init; }
    /// <summary>
    /// The giant's values may be left out and are then 0: health and damage to units stay normal,
    /// but push power becomes 0.
    /// </summary>
    public int GiantHealthIncrease { get; init; }
    public int GiantDamageIncreaseToUnits { get; init; }
    public int GiantPushPower { get; init; }
    public int GiantDamageToStructures { get; init; }
    public required bool Multiplicable { get; init; }
    public required bool CanBeEatenByBlob { get; init; }
    public required bool StopWhenAttacked { get; init; }
}
