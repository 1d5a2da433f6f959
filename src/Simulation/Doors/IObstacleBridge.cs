namespace Tumbrix.Simulation;

public interface IObstacleBridge
{
    IGeoTriggerBridge? Trigger { get; }
    Vector3 Position { get; }

    /// <summary>Answers whether the obstacle is destroyed.</summary>
    bool TakeDamageFromGameController(int damage);
}
