using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The numbers and the look of one kind of mob for one round.</summary>
public sealed class MobData(MobDefinition mobDefinition, MobParameters mobParameters, UnitType unitType, bool useSpecialDamageToStructures)
    : UnitData(mobDefinition, mobParameters, unitType, useSpecialDamageToStructures)
{
    /// <summary>Normal and stronger mobs look as their card says; giants keep the definition's look.</summary>
    public UnitVisualDefinition VisualDefinition { get; private set; } =
        unitType is UnitType.NORMAL or UnitType.STRONGER && mobParameters.VisualDefinition is { } own ? own : mobDefinition.OriginalVisualDefinition;

    /// <summary>For giants that look like the mobs beside them.</summary>
    public void BorrowLook(MobData mob)
    {
        if (VisualDefinition.UseEquippedMob)
            VisualDefinition = VisualDefinition.Borrow(mob.VisualDefinition);
    }

    public void LoadData() => VisualDefinition.LoadData();

    public void UnloadData() => VisualDefinition.UnloadData();
}
