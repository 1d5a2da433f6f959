namespace Tumbrix.Simulation;

/// <summary>The line that the player defends.</summary>
public interface IPlayerLineBridge
{
    IGeoTriggerBridge? Trigger { get; }

    void ShowDeathEffect(Vector3 deathPosition);

    /// <summary>Once a tick, however many units reached the line.</summary>
    void OnUnitTouch();
}
