namespace Tumbrix.Simulation;

/// <summary>What an area does to each unit in it.</summary>
public interface IUnitCommand
{
    void Apply(UnitOpti unit);
}
