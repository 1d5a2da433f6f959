namespace Tumbrix.Simulation;

/// <summary>How a unit moves.</summary>
public struct MovementOpti(GenerationalId id, List<MovementOpti.Boost> boosts)
{
    /// <summary>Room that a list has from the start, so that it does not grow in the middle of a fight.</summary>
    private const int UsualBoosts = 8;

    internal Vector3 m_Velocity;

    /// <summary>Copied from the scene object before each tick.</summary>
    public Vector3 Position;

    /// <summary>Where the unit looks: the heading of the last tick.</summary>
    public Vector3 Direction;

    /// <summary>The running speed of its kind.</summary>
    public float DefaultBaseSpeed;
    public float BaseSpeed;

    /// <summary>Where it runs without a target. Not normalised: a longer one makes it faster.</summary>
    public Vector3 DefaultDirection;

    /// <summary>Off, only boosts move the unit.</summary>
    public bool IsUsingBaseSpeed = true;
    public GenerationalId Id = id;
    public GenerationalId TargetEntityId = GenerationalId.Invalid;
    public Vector3 TargetPosition;

    /// <summary>It may be given a target on its way.</summary>
    public bool ShouldTarget;
    public bool StopWhenAttacked;
    public bool IsBeingAttacked;
    public float ShootBoostSpeed;
    public float ShootBoostDuration;

    /// <summary>The newest last. Every copy of the record shares the list.</summary>
    public List<Boost> Boosts = boosts;

    public MovementOpti(GenerationalId id)
        : this(id, new(UsualBoosts)) { }

    public readonly Vector3 Velocity => m_Velocity;
    public readonly bool HasTarget => TargetEntityId.IsValid();

    public void SetVelocity(Vector3 velocity) => m_Velocity = velocity;

    /// <param name="BoostStartTime">On the game clock.</param>
    /// <param name="BoostVelocity">At full strength; it fades along the store's curve.</param>
    public readonly record struct Boost(float BoostDuration, double BoostStartTime, Vector3 BoostVelocity, BoostSource BoostSource);

    public enum BoostSource
    {
        Shoot,
        HitBoost,
        Turbo,
        Cannon,
        Portal,
        SpawnAtPosition,
    }
}
