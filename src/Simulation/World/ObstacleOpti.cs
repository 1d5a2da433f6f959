/*
 * Ties an obstacle's entity id and scene bridge, both fixed at construction, to flags that may
 * change later.
 */
namespace Tumbrix.Simulation;

public sealed class ObstacleOpti(GenerationalId id, IObstacleBridge bridge)
{
    public readonly GenerationalId Id = id;
    public readonly IObstacleBridge Bridge = bridge;
    public ObstacleType Type;
    public bool CanBeDamaged;
    public bool CanInteractWithAlly;
    public bool CanInteractWithEnemy;
    public bool IsTarget;
}
