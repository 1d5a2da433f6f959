namespace Tumbrix.Minigames;

/// <summary>The layers of the dig game's colliders.</summary>
public static class LayerNumber
{
    /// <summary>The sand: all that can be cut.</summary>
    public const int Grass = 4;

    /// <summary>Units, and nothing else.</summary>
    public const int Guy = 10;
}
