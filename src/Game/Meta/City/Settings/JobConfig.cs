using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>What one job takes and gives. Times are seconds; <paramref name="AccTime"/> is what one acceleration takes off.</summary>
public sealed record JobConfig(
    IReadOnlyList<JobCostDefinition> Costs,
    int Time,
    int AccTime,
    IReadOnlyList<JobRewardDefinition> Rewards,
    string TrackingType
)
{
    public const string JobTrackingTypeUpgrade = "upgrade",
        JobTrackingTypeJob = "job";

    /// <summary>None where the job has no such cost.</summary>
    public int? CostOf(JobCostDefinition.EType type)
    {
        for (int i = 0; i < Costs.Count; i++)
            if (Costs[i].Type == type)
                return Costs[i].Amount;
        return null;
    }
}

public readonly record struct JobCostDefinition(JobCostDefinition.EType Type, int Amount)
{
    public enum EType
    {
        Xp = 0,
        Coins = 1,
        Resources = 2,
        TownHallLevel = 3,
        Cards = 4,
    }
}

public readonly record struct JobRewardDefinition(JobRewardDefinition.EType Type, int Amount, RewardDefinition? RewardDefinition = null)
{
    public enum EType
    {
        Xp = 0,
        TownHallXp = 2,
        Reward = 3,
    }

    public Sprite? Icon => RewardDefinition?.RewardTypeDef?.Icon ?? Content.Sprite("icons/city-xp");
}
