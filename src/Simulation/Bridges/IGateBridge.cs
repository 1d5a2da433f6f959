namespace Tumbrix.Simulation;

public interface IGateBridge
{
    IGeoTriggerBridge? Trigger { get; }

    void OnUnitTouch(UnitDuplicateParameters parameters);

    /// <summary>Drops the copies of a team that still wait.</summary>
    void CancelSpawning(int teamId);

    void CancelSpawning();
}
