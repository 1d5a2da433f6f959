namespace Tumbrix.Simulation;

/// <summary>Any other element that wants to hear of units: portals, pads, edges, towers.</summary>
public interface IUnitTouchListener
{
    void OnUnitTouch(UnitOpti unit);

    IGeoTriggerBridge Trigger { get; }
}
