namespace Tumbrix.Progression;

/// <summary>Every kind of reward that the game knows.</summary>
public sealed class RewardList : Asset
{
    public List<RewardTypeDefinition> Rewards = [];

    public override IEnumerable<string> Validate() =>
        Rewards.GroupBy(reward => reward.Id).Where(group => group.Count() > 1).Select(twins => $"{string.Join(" and ", twins)} have the same Id {twins.Key}");
}
