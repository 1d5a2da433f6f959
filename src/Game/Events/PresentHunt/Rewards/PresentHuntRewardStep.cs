using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>A line of the table of boxes.</summary>
public sealed record PresentHuntRewardConfig(bool IsPremium, int RequiredPoints, int TimeToOpenInSeconds, int[] RewardsAmounts);

/// <summary>A box, with what it holds in the player's league.</summary>
public sealed class PresentHuntRewardStep(int step, PresentHuntRewardConfig row, RewardDefinition[] rewardDefinitions)
{
    public int Step => step;
    public bool IsPremium => row.IsPremium;
    public int RequiredPoints => row.RequiredPoints;
    public int TimeToOpenInSeconds => row.TimeToOpenInSeconds;

    /// <summary>None of them has the amount 0.</summary>
    public IReadOnlyList<RewardDefinition> RewardDefinitions => rewardDefinitions;
}
