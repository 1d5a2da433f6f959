namespace Tumbrix.Simulation;

/// <summary>Turns the units that touch it: to a target, or when that is invalid into a direction.</summary>
public interface IUnitGuideBridge
{
    IGeoTriggerBridge? Trigger { get; }

    void OnUnitTouched(int teamId, out Vector3 direction, out GenerationalId targetEntityId);
}
