using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>What waits at the end of a base whose segments unlock no card.</summary>
public sealed class DioramaJourneySettings : Asset
{
    public List<DioramaReward> DioramaRewards = [];
    public RewardDefinition DefaultReward = new();

    public RewardDefinition GetReward(int dioramaIndex) => DioramaRewards.Find(entry => entry.Diorama == dioramaIndex + 1)?.Reward ?? DefaultReward;

    public override IEnumerable<string> Validate() =>
        DioramaRewards.Select(entry => entry.Reward).Append(DefaultReward).SelectMany(reward => reward.Validate());
}

public sealed class DioramaReward
{
    /// <summary>Its number, counted from 1.</summary>
    public int Diorama;
    public RewardDefinition Reward = new();
}
