namespace Tumbrix.Simulation;

/// <summary>A shape that units can touch, at the index of the entity that owns it.</summary>
public struct TriggerOpti
{
    public GenerationalId Id;
    public TriggerType TriggerType;
    public GeometryCollision.ICollider Collider;
    public bool IsActive;
    public bool CanInteractWithAlly;
    public bool CanInteractWithEnemy;

    /// <summary>To touch it is to attack its owner.</summary>
    public bool IsLinkedToAttackable;
    public bool IsLinkedToUnit;

    /// <summary>Too thin to be met for sure by a unit that is seen only once a tick: the way that it came counts too.</summary>
    public bool CatchesPassing;
    public GenerationalId? LinkedPushableEntityId;

    public readonly bool IsTouched(Vector2 cameFrom, Vector2 position, float radius) =>
        Collider.Collide(position, radius) || CatchesPassing && GeometryCollision.Passes(cameFrom, position, radius, Collider);
}
