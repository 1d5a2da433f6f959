/*
 * Works out its damage once in Init, from the champion's primary skill and level, and keeps it for
 * the fight. ExecuteAttack then lays the rectangle anew at the champion's present place and
 * heading, inflicts damage and push on what is inside, and adds shake, effect and sound. Init must
 * come before the first blow, since it sets the damage, the team and the champion.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Strikes all in a rectangle before the champion, and throws them back.</summary>
public sealed class ChampionAttackMech : ChampionAttackController, IReadsChampionSkill
{
    public int AttackDamageToStructures;
    public NumberProgression AttackSpecialDamageProgressionToStructures = NumberProgression.Linear(0, 0);

    /// <summary>Metres a second, fading over half a second.</summary>
    public float AttackBoostIntensity;

    /// <summary>From the champion: to his side, and ahead.</summary>
    public Vector2 AttackOffset,
        AttackSize;
    public string Effect = "",
        SoundEvent = "";

    private static readonly ShakeShape s_Shake = new()
    {
        Strength = 0.12f,
        Sustain = 0.04f,
        Decay = 0.2f,
    };

    [Inject]
    private EffectPools m_Effects = null!;

    private readonly RectangleColliderData m_AttackCollider = new();
    private AreaDamage m_Damage;

    ChampionSkillType IReadsChampionSkill.SkillType => ChampionSkillType.Primary;

    public override void Init(ChampionData championData, int teamId)
    {
        base.Init(championData, teamId);
        m_Damage = PrimaryDamage(championData, AttackDamageToStructures, AttackSpecialDamageProgressionToStructures);
    }

    public override void ExecuteAttack()
    {
        ChampionsColliderHelper.UpdateCollider(m_AttackCollider, Champion, AttackOffset, AttackSize);
        m_Damage.Inflict(
            TeamId,
            m_AttackCollider,
            new BoostAwayFromPositionCommand(AttackBoostIntensity, Champion.Position, MovementOpti.BoostSource.HitBoost)
        );
        Camera.Shake(s_Shake, Champion.Position, Champion.Forward);
        // Half as far ahead as the middle of the rectangle, and 0.6 up: an offset of (0, 3) puts
        // the effect at (0, 0.6, 1.5) from the champion.
        m_Effects.Play(Effect, Champion.ToWorld(new(AttackOffset.X, 0.6f, AttackOffset.Y / 2)));
        Sound.Post(SoundEvent, this);
    }
}
