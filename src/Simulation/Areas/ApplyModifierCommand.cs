/*
 * Offers one shared template to GameController for each unit handed in; the world attaches copies,
 * so a single command serves many units.
 */
namespace Tumbrix.Simulation;

/// <summary>Gives a modifier to all but champions.</summary>
public sealed class ApplyModifierCommand(IUnitModifier unitModifier) : IUnitCommand
{
    private readonly IUnitModifier m_UnitModifier = unitModifier;

    public void Apply(UnitOpti unit)
    {
        if (unit.Type != UnitType.CHAMPION)
            GameController.ApplyModifierToUnit(unit, m_UnitModifier);
    }
}
