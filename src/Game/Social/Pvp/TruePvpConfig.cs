namespace Tumbrix.Social;

/// <summary>Remote record of what attacks on chosen players cost and bring.</summary>
public sealed class TruePvpConfig
{
    /// <summary>Coins in the first league; every further one adds as much again.</summary>
    public int RevengeCost = 700,
        CounterAttackCost = 500,
        DirectAttackCost = 1000;

    /// <summary>These multiply the bricks of a won battle.</summary>
    public int RevengeRewardMultiplier = 3,
        CounterAttackRewardMultiplier = 2;

    /// <summary>How far an opponent's card levels may lie from the player's.</summary>
    public int MaxCardLevelDifferenceRange = 3;

    /// <summary>From this league on a touch hurries the presentation of received attacks.</summary>
    public int ReceivedAttacksSkipMinLeague = 99;
}
