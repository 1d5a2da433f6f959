namespace Tumbrix.Battle;

public sealed class LoseScreenProperties : ResultScreenProperties
{
    /// <summary>In a few words; empty when nothing in the fight brought it about.</summary>
    public string Reason { get; init; } = "";

    /// <summary>What the player can do better in the next try, if it showed.</summary>
    public string Advice { get; init; } = "";
}
