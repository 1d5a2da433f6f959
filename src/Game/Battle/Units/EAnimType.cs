namespace Tumbrix.Battle;

/// <summary>What a unit shows once.</summary>
public enum EAnimType
{
    PortalIn,
    PortalOut,
    Turbo,
    Attacked,
    BigAttacked,
    BlobedByPlayer,
    BlobedByEnemy,
}

/// <summary>What a unit shows for as long as something acts on it.</summary>
public enum EModifierType
{
    Strength,
    Poison,
    Rage,
}

/// <summary>What a unit shows all the time.</summary>
public enum EUnitAnimationState
{
    Idle,
    Run,
}
