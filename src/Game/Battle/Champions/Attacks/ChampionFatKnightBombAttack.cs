/*
 * Prepares the blast in Init and hands it to a new bomb at each ExecuteAttack; the weapon itself
 * hurts nobody. The skill gives the radius, while the damage comes from this component's fields,
 * two of them scaled by the champion's level. Init has to run before the first throw, or the bomb
 * would get an empty damage and a radius of zero.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Throws a bomb to where this component stands: ahead of the champion.</summary>
public sealed class ChampionFatKnightBombAttack : ChampionAttackController, IReadsChampionSkill
{
    public Link<Template<Bomb>> BombPrefab;
    public DamageSource DamageSource = DamageSource.Mob;
    public DamageType DamageType = DamageType.Normal;
    public NumberProgression ExplosionDamageToUnitsProgression = NumberProgression.Linear(0, 0);
    public int ExplosionDamageToStructures;
    public NumberProgression ExplosionSpecialDamageProgressionToStructures = NumberProgression.Linear(7500, 75.757576f);

    /// <summary>Metres a second, fading over half a second.</summary>
    public float PushIntensity;

    private AreaDamage m_Damage;
    private float m_ExplosionRadius;

    ChampionSkillType IReadsChampionSkill.SkillType => ChampionSkillType.Area;

    public override void Init(ChampionData championData, int teamId)
    {
        base.Init(championData, teamId);
        int level = championData.Level;
        m_ExplosionRadius = championData.StatOf(ChampionSkillType.Area);
        m_Damage = new(
            DamageSource,
            DamageType,
            ExplosionDamageToUnitsProgression.GetIntegerValueAtLevel(level),
            ExplosionDamageToStructures,
            ExplosionSpecialDamageProgressionToStructures.GetIntegerValueAtLevel(level)
        );
    }

    public override void ExecuteAttack() => Create(BombPrefab.Load()!, values: bomb =>
        {
            // Place and turn are those of this component, not of Champion, so moving it moves
            // where the bomb appears.
            bomb.Position = Position;
            bomb.Rotation = Rotation;
            bomb.Init(TeamId, m_ExplosionRadius, m_Damage, PushIntensity);
        });
}
