namespace Tumbrix.Engine;

/// <summary>Where the player came from, and the milestones that tell how well he was won.</summary>
public interface IAttribution
{
    /// <summary>Null for a player who came by himself.</summary>
    string? Campaign { get; }

    void Event(string name, double amount = 0, string currency = "");
}
