using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The gun of a conquered tower. A volley goes first at the nearest structure in reach, then at the units in reach, in turn.</summary>
public sealed class RangedTowerShooter : Component
{
    public float AttackRadius = 5,
        ProjectileExplosionRadius = 1;
    public int AttackDamageToStructures;
    public NumberProgression AttackSpecialDamageProgressionToStructures;

    /// <summary>Seconds from the end of one volley to the next.</summary>
    public float FireRate = 4;

    /// <summary>At the structure, and as many again at units.</summary>
    public int ProjectilesPerShoot = 10;
    public float ProjectileSpeed = 20,
        WaitTimeBetweenProjectiles = 0.2f,
        DurationToAimAtTarget = 0.25f;
    public PoolDatas AllyProjectilePool = null!,
        EnemiesProjectilePool = null!;

    [Inject]
    private GameControllerBridge m_Driver = null!;

    [Inject]
    private EffectPools m_Effects = null!;

    private readonly CircleColliderData m_AttackCollider = new();
    private Routine? m_Volleys;
    private AreaDamage m_Damage;
    private int m_TeamId;

    /// <summary>It turns; its child is the muzzle.</summary>
    public Node Gun { get; set; } = null!;

    /// <summary>A shot hits a unit as hard as one of the holder's mobs would.</summary>
    public void StartShooting(int teamId)
    {
        m_TeamId = teamId;
        var mob = m_Driver.GetUnitData(teamId, UnitType.NORMAL)!;
        int special = AttackSpecialDamageProgressionToStructures.GetIntegerValueAtLevel(mob.Level);
        m_Damage = new(DamageSource.Mob, DamageType.Normal, mob.DamageToUnits, AttackDamageToStructures, special);
        m_Volleys = Run(Shoot());
    }

    public void StopShooting() => m_Volleys?.Stop();

    private IEnumerator<Wait> Shoot()
    {
        while (true)
        {
            yield return Wait.Seconds(FireRate);
            m_AttackCollider.Refresh(Position.xz(), AttackRadius);
            yield return Wait.For(ShootAtStructure());
            yield return Wait.For(ShootAtUnits());
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> ShootAtStructure()
    {
        // What the player's units touch belongs to the enemy, and the other way round.
        if (GameController.GetClosestTriggerFromAttackableStructureInside(m_TeamId == 0, m_TeamId != 0, Position, m_AttackCollider) is not { } target)
            yield break;
        for (int i = 0; i < ProjectilesPerShoot && GameController.ExistsAttackable(target.Id); i++)
        {
            yield return AimAt(Projectile.MiddleOf(target));
            Fire()?.Init(target, m_TeamId, ProjectileSpeed, ProjectileExplosionRadius, m_Damage);
            yield return Wait.Seconds(WaitTimeBetweenProjectiles);
        }
    }

    private IEnumerator<Wait> ShootAtUnits()
    {
        var targets = GameController.UnitsInside(allyUnits: m_TeamId != 0, m_AttackCollider);
        for (int i = 0; i < ProjectilesPerShoot && targets.Count > 0; i++)
        {
            var id = targets[i % targets.Count];
            if (GameController.GetUnit(id) is not { } target)
                continue;
            yield return AimAt(target.Position);
            // One who fell meanwhile is shot at where he stood: his scene object may already serve another.
            if (GameController.GetUnit(id) is not null)
                Fire()?.Init(target, m_TeamId, ProjectileSpeed, ProjectileExplosionRadius, m_Damage);
            else
                Fire()?.Init(m_TeamId, ProjectileSpeed, ProjectileExplosionRadius, m_Damage, id, () => target.Position, default);
            yield return Wait.Seconds(WaitTimeBetweenProjectiles);
        }
    }

    private Tween AimAt(Vector3 target) => Gun.TurnTo(Num.Look((target - Gun.Position) with { Y = 0 }, Gun.Rotation), DurationToAimAtTarget);

    private Projectile? Fire()
    {
        var muzzle = Gun.Children[0].Position;
        var projectile = (m_TeamId == 0 ? AllyProjectilePool : EnemiesProjectilePool).Get<Projectile>();
        projectile?.Position = muzzle;
        m_Effects.Play("puff", muzzle);
        Sound.Post("turretShot", this);
        return projectile;
    }
}
