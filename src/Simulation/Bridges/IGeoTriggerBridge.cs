namespace Tumbrix.Simulation;

/// <summary>The shape in the scene that units touch. The world copies it, so a change arrives only with <see cref="GameController.UpdateTrigger"/>.</summary>
public interface IGeoTriggerBridge
{
    GeometryCollision.ICollider Shape { get; }
    bool CanInteractWithAlly { get; }
    bool CanInteractWithEnemy { get; }
    bool IsActive { get; }

    void SetActive(bool active);
}
