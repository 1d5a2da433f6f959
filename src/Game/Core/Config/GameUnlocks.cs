namespace Tumbrix.Core;

/// <summary>Holds some of the game back until the player has come far enough.</summary>
public sealed class GameUnlocks
{
    public bool IsEnabled;

    /// <summary>From this level on, a win may be multiplied.</summary>
    public int MultiplierMinLevel;
}
