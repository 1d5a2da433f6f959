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

public sealed class NullPlayerShields : IPlayerShields
{
    public int SavedShieldsCount => 0;
    public int MaxShieldsCount => 3;
    public bool DropShield => false;
    public int ShieldsCollected => 0;
}
