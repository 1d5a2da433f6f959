namespace Tumbrix.Battle;

public enum TruePvpAttackType
{
    None = 0,

    /// <summary>The opponent that the game proposed.</summary>
    RandomBattle = 1,
    DirectAttack = 2,
    Revenge = 3,
    CounterAttack = 4,
}
