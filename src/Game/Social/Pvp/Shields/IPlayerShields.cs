namespace Tumbrix.Social;

/// <summary>The shields over the player's base: each turns one attack away.</summary>
public interface IPlayerShields
{
    int SavedShieldsCount { get; }

    int MaxShieldsCount { get; }

    /// <summary>The next bar brings one for certain.</summary>
    bool DropShield { get; }

    /// <summary>In this match.</summary>
    int ShieldsCollected { get; }
}
