/*
 * On each attack, looks for the closest unit and the closest structure in a rectangle placed
 * relative to the champion, and sends a pooled projectile at the nearer of the two. The damage is
 * worked out once in Init and handed to each projectile with its target, so Init must run before
 * the first attack.
 */
using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Shoots at the nearest target before the champion.</summary>
public sealed class ChampionAttackAlien : ChampionAttackController, IReadsChampionSkill
{
    public PoolDatas ProjectilePool = null!;
    public int ProjectileDamageToStructures;
    public NumberProgression ProjectileSpecialDamageProgressionToStructures = NumberProgression.Linear(2500, 25.252525f);

    /// <summary>Metres a second.</summary>
    public float ProjectileVelocity = 5;
    public float ProjectileAreaOfEffectRadius = 1;
    public Node ProjectileOrigin = null!;

    /// <summary>From the champion: to his side, and ahead.</summary>
    public Vector2 DetectionAreaOffset,
        DetectionAreaSize;
    public string SoundEvent = "";

    private readonly RectangleColliderData m_AttackCollider = new();
    private AreaDamage m_Damage;

    ChampionSkillType IReadsChampionSkill.SkillType => ChampionSkillType.Primary;

    public override void Init(ChampionData championData, int teamId)
    {
        base.Init(championData, teamId);
        m_Damage = PrimaryDamage(championData, ProjectileDamageToStructures, ProjectileSpecialDamageProgressionToStructures);
    }

    public override void ExecuteAttack()
    {
        // The one collider is reused, so it has to be brought to the champion's present place
        // before both searches.
        ChampionsColliderHelper.UpdateCollider(m_AttackCollider, Champion, DetectionAreaOffset, DetectionAreaSize);
        var from = Champion.Position;
        var unit = GameController.GetClosestUnitFromArea(allyUnits: AgainstPlayer, from, m_AttackCollider);
        // What is touched by the player's units belongs to the enemy, and the other way round.
        var structure = GameController.GetClosestTriggerFromAttackableStructureInside(
            canInteractWithAllies: !AgainstPlayer,
            canInteractWithEnemies: AgainstPlayer,
            from,
            m_AttackCollider
        );
        // The pool is asked only once there is a target, so an attack on nothing takes no
        // projectile out of it. When the pool gives none, the attack is dropped without a sound.
        if (unit is null && structure is null || ProjectilePool.Get<Projectile>() is not { } projectile)
            return;

        projectile.Position = ProjectileOrigin.Position;
        // Distances are measured from the champion, not from the muzzle, and squared, which keeps
        // their order. A missing target counts as float.MaxValue and loses to the one that exists,
        // so the value read below is there. A unit 3 m away (9) loses to a structure at 2 m (4);
        // on a tie the unit is chosen.
        float toUnit = unit is { } u ? Vector3.DistanceSquared(from, u.Position) : float.MaxValue;
        float toStructure = structure is { } s ? Vector3.DistanceSquared(from, Projectile.MiddleOf(s)) : float.MaxValue;
        if (toUnit <= toStructure)
            projectile.Init(unit!.Value, TeamId, ProjectileVelocity, ProjectileAreaOfEffectRadius, m_Damage);
        else
            projectile.Init(structure!.Value, TeamId, ProjectileVelocity, ProjectileAreaOfEffectRadius, m_Damage);
        Sound.Post(SoundEvent, this);
    }
}
