/*
 * Keeps one movement record per unit, in an array indexed by EntityId. AddMovementComponent
 * prepares a slot, the target, direction and boost methods change it, and ComputeUnitsVelocity
 * turns it into m_Velocity and Direction once a tick. Free slots carry an invalid id and are
 * passed over. GetMovementComponent hands out a copy of the struct, so a change to its fields
 * counts only after SetMovementComponent, while At refers to the slot itself.
 */
namespace Tumbrix.Simulation;

/// <summary>Turns each unit's heading, running speed and boosts into a velocity, once a tick. The scene's physics then moves the bodies.</summary>
public static class MovementController
{
    public const float DefaultMaxVelocity = 25;

    private const float MinDistance = 1e-5f;
    private const float MinSqrDirection = 1e-10f;

    private static MovementOpti[] s_Movements = new MovementOpti[GameController.INITIAL_UNIT_POOL_CAPACITY];

    /// <summary>One past the highest index ever stored.</summary>
    private static int s_End;

    /// <summary>
    /// Leaves no slot as a zeroed record, whose Boosts would be null.
    /// </summary>
    static MovementController() => Reset();

    /// <summary>How much of a boost is left after a fraction of its time.</summary>
    public static Func<float, float> BoostDepleteCurve { get; set; } = LinearDepletion;

    public static float MaxVelocity { get; set; } = DefaultMaxVelocity;

    /// <summary>Seconds of game time. Boosts last by it: longer in slow motion, and for ever in a pause.</summary>
    public static Func<double> Clock { get; set; } = static () => 0;

    /// <summary>
    /// The copy still shares the slot's boost list. The generation of the id is not compared, so
    /// the caller must hold a current one.
    /// </summary>
    public static MovementOpti GetMovementComponent(GenerationalId id) => s_Movements[id.EntityId];

    public static void SetMovementComponent(GenerationalId id, MovementOpti movement) => s_Movements[id.EntityId] = movement;

    public static MovementOpti AddMovementComponent(GenerationalId id)
    {
        int old = s_Movements.Length;
        // Doubles until the index fits: a length of 100 and index 250 lead to 200, then 400. The
        // resize replaces the array, so references into the old one no longer reach the records.
        while (id.EntityId >= s_Movements.Length)
            Array.Resize(ref s_Movements, s_Movements.Length * 2);
        for (int i = old; i < s_Movements.Length; i++)
            Free(i);
        // Clears what a former unit may have left in the slot, before the new id goes in.
        Free(id.EntityId);
        s_Movements[id.EntityId].Id = id;
        s_End = Math.Max(s_End, id.EntityId + 1);
        return s_Movements[id.EntityId];
    }

    public static void RemoveMovementComponent(GenerationalId id) => Free(id.EntityId);

    public static void Reset()
    {
        for (int i = 0; i < s_Movements.Length; i++)
            Free(i);
    }

    public static void ComputeUnitsVelocity()
    {
        // Read once, so that all units of a tick are reckoned at the same moment.
        double now = Clock();
        for (int i = 0; i < s_End; i++)
        {
            ref MovementOpti movement = ref s_Movements[i];
            if (!movement.Id.IsValid())
                continue;
            // The stop lasts one tick, as the flag is cleared and must be set again by the next
            // attack. Boosts do not move the unit meanwhile, but their time runs on.
            if (movement.StopWhenAttacked && movement.IsBeingAttacked)
            {
                movement.m_Velocity = Vector3.Zero;
                movement.IsBeingAttacked = false;
            }
            else
                ComputeVelocity(ref movement, now);
        }
    }

    /// <summary>At once, for a unit whose motion changed between two ticks.</summary>
    public static void ComputeUnitVelocity(GenerationalId id) => ComputeVelocity(ref s_Movements[id.EntityId], Clock());

    /// <param name="ignoreUnitBaseSpeed">Otherwise <paramref name="boostSpeed"/> multiplies the unit's running speed.</param>
    public static void BoostUnit(
        GenerationalId id,
        float boostSpeed,
        float duration,
        Vector3 direction,
        MovementOpti.BoostSource boostSource,
        bool ignoreUnitBaseSpeed
    )
    {
        // An outdated id is passed over in silence, so a boost never reaches the next unit in the
        // slot.
        if (!IsCurrent(id))
            return;
        ref MovementOpti movement = ref s_Movements[id.EntityId];
        var velocity = direction * boostSpeed;
        // A boostSpeed of 2 at a BaseSpeed of 4 gives 8. The product is fixed now; later changes
        // of speed do not touch a running boost.
        if (!ignoreUnitBaseSpeed)
            velocity *= movement.BaseSpeed;
        movement.Boosts.Add(new(duration, Clock(), velocity, boostSource));
    }

    /// <summary>The push that the cannon gives.</summary>
    public static void ShootBoost(GenerationalId id, Vector3 direction)
    {
        if (!IsCurrent(id))
        {
            WorldLog.Error("MovementController::ShootBoost used over invalid entityId");
            return;
        }
        ref MovementOpti movement = ref s_Movements[id.EntityId];
        BoostUnit(id, movement.ShootBoostSpeed, movement.ShootBoostDuration, direction, MovementOpti.BoostSource.Shoot, ignoreUnitBaseSpeed: true);
    }

    public static void UpdateTargetPosition(GenerationalId targetId, Vector3 position)
    {
        // Records do not know who steers towards them, so all slots in use are searched.
        for (int i = 0; i < s_End; i++)
        {
            if (s_Movements[i].TargetEntityId == targetId)
                s_Movements[i].TargetPosition = position;
        }
    }

    public static void RemoveTarget(GenerationalId targetId)
    {
        for (int i = 0; i < s_End; i++)
        {
            ref MovementOpti movement = ref s_Movements[i];
            if (movement.TargetEntityId != targetId)
                continue;
            movement.TargetEntityId = GenerationalId.Invalid;
            movement.TargetPosition = Vector3.Zero;
            // Set at once, so that the heading is right even before the next velocity is reckoned.
            movement.Direction = movement.DefaultDirection;
        }
    }

    public static void SetTarget(UnitOpti unit, TargetOpti target)
    {
        // Only the aim changes here; Direction and velocity follow at the next computation.
        ref MovementOpti movement = ref s_Movements[unit.Id.EntityId];
        movement.TargetEntityId = target.Id;
        movement.TargetPosition = target.Position;
    }

    /// <summary>The unit runs there from now on, whatever it steered to before. A zero direction changes nothing.</summary>
    public static void SetDirection(UnitOpti unit, Vector3 direction)
    {
        ref MovementOpti movement = ref s_Movements[unit.Id.EntityId];
        // Lengths under 1e-5 count as zero, and then the target stays. A direction is kept as
        // given, without normalising, so one of length 2 doubles the running speed.
        if (direction.LengthSquared() >= MinSqrDirection)
        {
            movement.TargetEntityId = GenerationalId.Invalid;
            movement.TargetPosition = Vector3.Zero;
            movement.DefaultDirection = direction;
        }
        movement.Direction = movement.DefaultDirection;
    }

    internal static void StartOver()
    {
        // Only the bound and the settings go back to their start here; clearing the records is the
        // work of Reset.
        s_End = 0;
        BoostDepleteCurve = LinearDepletion;
        MaxVelocity = DefaultMaxVelocity;
        Clock = static () => 0;
    }

    /// <summary>Good until a unit is created.</summary>
    internal static ref MovementOpti At(int index) => ref s_Movements[index];

    /// <summary>
    /// As uint a negative index becomes huge and fails the same bound check. The comparison then
    /// refuses an id whose slot has passed to another unit.
    /// </summary>
    private static bool IsCurrent(GenerationalId id) => (uint)id.EntityId < (uint)s_Movements.Length && s_Movements[id.EntityId].Id == id;

    private static void ComputeVelocity(ref MovementOpti movement, double now)
    {
        // A unit within 1e-5 of its target gets a zero heading and stands still, apart from
        // boosts.
        var heading = movement.HasTarget ? Towards(movement.Position, movement.TargetPosition) : movement.DefaultDirection;
        var velocity = movement.IsUsingBaseSpeed ? heading * movement.BaseSpeed : Vector3.Zero;
        velocity += CurrentBoostVelocity(movement.Boosts, now);
        float sqrSpeed = velocity.LengthSquared();
        // The cap covers running and boosts together and keeps the direction: a speed of 50 under
        // a maximum of 25 is halved on each axis.
        if (sqrSpeed > MaxVelocity * MaxVelocity)
            velocity = MaxVelocity * velocity / MathF.Sqrt(sqrSpeed);
        movement.m_Velocity = velocity;
        // The heading alone, so a unit thrown backwards still faces where it runs.
        movement.Direction = heading;
    }

    private static Vector3 CurrentBoostVelocity(List<MovementOpti.Boost> boosts, double now)
    {
        var sum = Vector3.Zero;
        // Goes backwards, because RemoveAt shifts the later entries down.
        for (int i = boosts.Count - 1; i >= 0; i--)
        {
            var boost = boosts[i];
            // A boost of 0.5 seconds begun at 10 has used half its time at 10.25, and the linear
            // curve leaves half its velocity. At its end it fails the test and is removed, so a
            // duration of 0 does not reach the division.
            if (now < boost.BoostStartTime + boost.BoostDuration)
                sum += boost.BoostVelocity * BoostDepleteCurve((float)((now - boost.BoostStartTime) / boost.BoostDuration));
            else
                boosts.RemoveAt(i);
        }
        return sum;
    }

    private static Vector3 Towards(Vector3 from, Vector3 to)
    {
        var way = to - from;
        float distance = way.Length();
        return distance > MinDistance ? way / distance : Vector3.Zero;
    }

    /// <summary>As a new record, but with the boost list that the slot already has.</summary>
    private static void Free(int index)
    {
        // Keeping the list spares an allocation for each new unit. It must be emptied, or the next
        // unit in the slot would inherit the boosts.
        var boosts = s_Movements[index].Boosts;
        if (boosts is null)
            s_Movements[index] = new(GenerationalId.Invalid);
        else
        {
            boosts.Clear();
            s_Movements[index] = new(GenerationalId.Invalid, boosts);
        }
    }

    /// <summary>
    /// Full strength at t = 0, nothing at t = 1.
    /// </summary>
    private static float LinearDepletion(float t) => 1 - t;
}
