namespace Tumbrix.Progression;

public enum CardStatType
{
    Strength = 0,
    Health = 1,
    Speed = 2,
    FireRate = 3,

    /// <summary>What an ultimate does is its own.</summary>
    Dynamic = 4,
}
