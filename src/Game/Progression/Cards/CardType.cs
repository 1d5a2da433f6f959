namespace Tumbrix.Progression;

/// <summary>Saved and compared as its number.</summary>
public enum CardType
{
    None = -1,
    Cannon = 0,
    Mob = 1,
    Champion = 2,
    Ultimate = 3,
}
