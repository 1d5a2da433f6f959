/*
 * Holds the designer's settings for a kind of unit and hands them to the simulation through
 * IUnitDefinition, whose explicit members mostly forward the public fields. The speed config and
 * damage modifiers are worked out on each read. Validate checks that the fighting reach fits both
 * the world's search cells and the unit's own body.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What a designer says of a kind of unit; the cards add their numbers.</summary>
public class UnitDefinition : Asset, IUnitDefinition
{
    public float ColliderScale = 1;
    public DamageSource DamageSource = DamageSource.Mob;

    /// <summary>Reach in fights, as a multiple of the unit's scale.</summary>
    public float AttackRadiusMultiplier = 1;
    public float DetectionRadius = 10;
    public Dictionary<DamageSource, float> DamageModifiersBySource = [];
    public UnitSpeedConfigurations SpeedConfigs = null!;
    public bool UseScaler;
    public float InitialScale = 1;
    public float ScalerMinScale;

    float IUnitDefinition.ColliderScale => ColliderScale;
    DamageSource IUnitDefinition.DamageSource => DamageSource;
    float IUnitDefinition.AttackRadiusMultiplier => AttackRadiusMultiplier;
    float IUnitDefinition.DetectionRadius => DetectionRadius;
    bool IUnitDefinition.UseScaler => UseScaler;
    float IUnitDefinition.InitialScale => InitialScale;
    float IUnitDefinition.ScalerMinScale => ScalerMinScale;
    UnitSpeedConfig IUnitDefinition.SpeedConfig => SpeedConfigs.Current;

    /// <summary>
    /// Starts from one for all sources and overwrites those listed, so a source left out keeps its
    /// damage unchanged.
    /// </summary>
    DamageModifiers IUnitDefinition.DamageModifiers
    {
        get
        {
            var all = DamageModifiers.One;
            foreach (var (source, factor) in DamageModifiersBySource)
                all[source] = factor;
            return all;
        }
    }

    public override IEnumerable<string> Validate()
    {
        if (SpeedConfigs is null)
            yield return "names no SpeedConfigs";
        float reach = InitialScale * AttackRadiusMultiplier;
        // An enemy farther off than one cell may not be found, so a longer reach would be lost.
        if (reach > WorldPartitioner.CellSize)
            yield return $"reaches {reach} m in a fight; fights are looked for within {WorldPartitioner.CellSize} m";
        // Two such bodies touch at twice their scaled collider size, and reach must exceed 99% of
        // that. With ColliderScale 0.5 and InitialScale 1 the limit is 0.99, so a reach of 1
        // passes.
        if (reach <= 2 * ColliderScale * InitialScale * 0.99f && DamageSource == DamageSource.Mob)
            yield return "its body keeps enemies out of its reach: they would push and never fight";
    }
}

public sealed class MobDefinition : UnitDefinition
{
    /// <summary>The look of this kind when no card brings another.</summary>
    public UnitVisualDefinition OriginalVisualDefinition = null!;
}
