using Tumbrix.Progression;

namespace Tumbrix.Social;

/// <summary>A gift from the server, without what the player can't be given or owns already.</summary>
public sealed record Gift(string BackendId, string Message, List<RewardDefinition> RewardDefinitions)
{
    public bool IsEmpty => RewardDefinitions.Count == 0;

    public static Gift Of(BackendHttp.Gift gift, RewardsManager rewards)
    {
        var definitions = new List<RewardDefinition>();
        foreach (var (key, amount) in gift.Items)
        {
            if (!int.TryParse(key, out int id))
                Log.Error("UserGiftingManager.GiveClientReward, the reward id is not an int");
            else if (rewards.GetRewardDefinitionForIdAndAmount(id, amount) is { } reward && !rewards.IsOwned(reward))
                definitions.Add(reward);
        }
        return new(gift.Id ?? "", gift.Message ?? "", definitions);
    }
}
