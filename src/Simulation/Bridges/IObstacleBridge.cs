namespace Tumbrix.Simulation;

public interface IObstacleBridge
{
    IGeoTriggerBridge? Trigger { get; }
    Vector3 Position { get; }

    /// <summary>Answers whether the obstacle is destroyed.</summary>
    bool TakeDamageFromGameController(int damage);

    /// <summary>A unit was lost on it, which nothing can damage.</summary>
    void OnUnitLost() { }
}
