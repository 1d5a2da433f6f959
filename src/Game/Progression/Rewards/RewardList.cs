namespace Tumbrix.Progression;

/// <summary>Every kind of reward that the game knows. One that has a file is known.</summary>
public sealed class RewardList : Asset
{
    private IReadOnlyList<RewardTypeDefinition>? m_Rewards;

    /// <summary>By their ids.</summary>
    public IReadOnlyList<RewardTypeDefinition> Rewards
    {
        get => m_Rewards ??= [.. Content.All<RewardTypeDefinition>().OrderBy(reward => reward.Id)];
        init => m_Rewards = value;
    }

    public override IEnumerable<string> Validate()
    {
        foreach (var twins in Rewards.GroupBy(reward => reward.Id).Where(group => group.Count() > 1))
            yield return $"{string.Join(" and ", twins)} have the same Id {twins.Key}";
        foreach (var card in Content.All<CardConfig>())
            if (!Rewards.Any(reward => reward is CardRewardType copies && copies.CardConfig == card))
                yield return $"nothing gives copies of {card}";
    }
}
