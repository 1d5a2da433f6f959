/*
 * Flies to a remembered point and damages a circle round it on arrival. Init takes the target's id
 * and a function for its place; each update asks for that place while the target exists, then
 * moves one step or, on arrival, hits, plays effect and sound and clears its pool object. Once the
 * target is gone or dead the function is dropped and the last point stands. Init must run before
 * the updates of each flight, as it sets the flight's state.
 */
using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Follows its target, and hits where that was last seen when it is gone.</summary>
public sealed class Projectile : Component
{
    /// <summary>The effect and the sound of its hit.</summary>
    public string ProjectileOnTargetFx = "",
        HitSound = "";

    [Inject]
    private EffectPools m_Effects = null!;

    private readonly CircleColliderData m_Area = new();
    private GenerationalId m_TargetAttackable = GenerationalId.Invalid;
    private Func<Vector3>? m_GetTargetPosition;
    private Vector3 m_TargetPosition,
        m_TargetOffset;
    private float m_Velocity,
        m_AttackRadius;
    private AreaDamage m_Damage;
    private int m_TeamId;

    public void Init(UnitOpti target, int teamId, float velocity, float attackRadius, AreaDamage projectileDamage)
    {
        var unit = (UnitBridgeBase)target.Bridge!;
        Init(teamId, velocity, attackRadius, projectileDamage, target.Id, () => unit.Position, new(0, unit.WorldScale.Y / 2, 0));
    }

    public void Init(TriggerOpti target, int teamId, float velocity, float attackRadius, AreaDamage projectileDamage) =>
        Init(teamId, velocity, attackRadius, projectileDamage, target.Id, () => MiddleOf(target), new(0, 0.5f, 0));

    public void Init(
        int teamId,
        float velocity,
        float attackRadius,
        AreaDamage projectileDamage,
        GenerationalId attackableGenerationalId,
        Func<Vector3> getTargetPosition,
        Vector3 targetOffset
    )
    {
        m_TeamId = teamId;
        m_Velocity = velocity;
        m_AttackRadius = attackRadius;
        m_Damage = projectileDamage;
        m_TargetAttackable = attackableGenerationalId;
        m_GetTargetPosition = getTargetPosition;
        m_TargetOffset = targetOffset;
        // Taken at once, so that there is a point to fly to even if the target is gone before the
        // first update.
        m_TargetPosition = getTargetPosition() + targetOffset;
    }

    /// <summary>The point on the ground below the middle of a structure.</summary>
    internal static Vector3 MiddleOf(in TriggerOpti structure) => structure.Collider.Center.ToVector3xz();

    protected override void OnUpdate()
    {
        FollowTarget();
        var way = m_TargetPosition - Position;
        Rotation = Num.Look(way, Vector3.UnitY, Rotation);
        float step = m_Velocity * Time.Delta,
            distance = way.Length();
        // Moves by the share of the way that one step covers: at 10 a second and 0.02 seconds the
        // step is 0.2, so from 5 away it goes 0.04 of the way. Within one step it hits instead of
        // flying past.
        if (distance > step)
        {
            Position += way * (step / distance);
            return;
        }
        Hit();
        m_Effects.Play(ProjectileOnTargetFx, m_TargetPosition);
        Sound.Post(HitSound, this);
        m_GetTargetPosition = null;
        Get<PoolObject>()!.Clear();
    }

    /// <summary>
    /// Strikes round the remembered point, not round the projectile, and does not end the flight.
    /// </summary>
    public void Hit()
    {
        m_Area.Refresh(m_TargetPosition.xz(), m_AttackRadius);
        m_Damage.Inflict(m_TeamId, m_Area);
    }

    private void FollowTarget()
    {
        if (m_GetTargetPosition is null)
            return;
        bool exists = GameController.ExistsAttackable(m_TargetAttackable);
        // The scene object of one that is gone may already serve another unit.
        if (exists)
            m_TargetPosition = m_GetTargetPosition() + m_TargetOffset;
        var target = exists ? GameController.GetAttackable(m_TargetAttackable.EntityId) : default;
        // The place was read first, so one who has just died still leaves his last point. At zero
        // life, one who is death-protected or cannot be damaged is still followed.
        if (!exists || target is { CurrentLife: <= 0, CanBeDamaged: true, IsDeathProtected: false })
            m_GetTargetPosition = null;
    }
}
