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
    public GenerationalId? LinkedPushableEntityId;
}
