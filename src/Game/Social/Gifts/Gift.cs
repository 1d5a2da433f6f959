using Tumbrix.Progression;

namespace Tumbrix.Social;

public enum GiftStatus
{
    Offered,

    /// <summary>The player has it, and the server doesn't know yet.</summary>
    Unconfirmed,

    /// <summary>Between player and server all is said. A list that was made before may still name it.</summary>
    Settled,
}

/// <summary>A gift from the server, without what the player can't be given or owns already.</summary>
public sealed record Gift(string BackendId, string Message, List<RewardDefinition> RewardDefinitions)
{
    public GiftStatus Status { get; set; }

    /// <summary>As the server sent it. None for one of which only the id is left.</summary>
    public BackendHttp.Gift? Record { get; private init; }

    /// <summary>The game ended while the server was asked for it: its "claimed before" means that time.</summary>
    public bool WasInterrupted { get; init; }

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
        return new(gift.Id ?? "", gift.Message ?? "", definitions) { Record = gift };
    }
}
