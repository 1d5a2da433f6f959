using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>One of a champion's weapons. The timeline of his attack sets it off.</summary>
public abstract class ChampionAttackController : Component
{
    public int TeamId { get; private set; }

    /// <summary>The player's champion fights the enemy's units and structures, all others the player's.</summary>
    protected bool AgainstPlayer => TeamId != 0;

    /// <summary>The champion himself: a weapon may stand beside him.</summary>
    protected Thing Champion { get; private set; } = null!;

    public virtual void Init(ChampionData championData, int teamId)
    {
        TeamId = teamId;
        Champion = Above<ChampionBridge>()!;
    }

    public abstract void ExecuteAttack();

    /// <summary>What the primary skill does to units, together with the weapon's own damage to structures.</summary>
    protected static AreaDamage PrimaryDamage(ChampionData champion, int toStructures, NumberProgression specialToStructures) =>
        new(
            DamageSource.Champion,
            DamageType.ChampionAttack,
            Num.Round(champion.StatOf(ChampionSkillType.Primary)),
            toStructures,
            specialToStructures.GetIntegerValueAtLevel(champion.Level)
        );
}
