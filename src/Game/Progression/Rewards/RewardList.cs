namespace Tumbrix.Progression;

/// <summary>Every kind of reward that the game knows.</summary>
public sealed class RewardList : Asset
{
    public List<RewardTypeDefinition> Rewards = [];

    public override IEnumerable<string> Validate()
    {
        foreach (var twins in Rewards.GroupBy(reward => reward.Id).Where(group => group.Count() > 1)) yield return $"{string.Join(" and ", twins)} have the same Id {twins.Key}";
        foreach (var card in Content.All<CardConfig>())
            if (!Rewards.Exists(reward => reward is CardRewardType copies && copies.CardConfig == card)) yield return $"nothing gives copies of {card}";
    }
}
