namespace Tumbrix.Simulation;

/// <summary>The life of a unit, an obstacle or an enemy base.</summary>
public struct AttackableOpti(GenerationalId id)
{
    public GenerationalId Id = id;

    /// <summary>Damage counts only when this is above 0.</summary>
    public int DefaultMaxLife;
    public int CurrentLife;
    public bool CanBeDamaged;

    /// <summary>It may stand at zero life, and still hears of every hit.</summary>
    public bool IsDeathProtected;
    public bool IsLinkedToUnit;
    public bool IsLinkedToOpponent;
    public bool IsLinkedToObstacle;

    /// <summary>At zero life it takes the attackers' special damage.</summary>
    public bool ShouldReceiveSpecialDamageOnDeath;
    public DamageModifiers DamageModifiersBySource;
}
