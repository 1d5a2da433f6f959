/*
 * Discovers a card in the armory, whatever the amount.
 */
namespace Tumbrix.Progression;

public sealed class UnlockCardRewardProvider(ArmoryManager armory) : BaseRewardProvider<UnlockCardRewardType>
{
    protected override void GiveReward(
        UnlockCardRewardType typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    )
    {
        // RewardsManager doesn't ask about ownership before it gives, so a second gift of the same
        // card ends here without effect.
        if (!IsOwned(typeDef))
            armory.DiscoverCard(typeDef.CardConfig.Id, location, extraParams);
    }

    /// <summary>
    /// Only a card that is found and locked counts as not owned; a null from GetCard counts as
    /// owned.
    /// </summary>
    protected override bool IsOwned(UnlockCardRewardType typeDef) => armory.GetCard(typeDef.CardConfig.Id) is not { IsLocked: true };
}
