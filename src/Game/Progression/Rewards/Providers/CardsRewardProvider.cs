/*
 * Adds copies of a card to the armory by its id, passing on the location but neither sub-placement
 * nor extra parameters.
 */
namespace Tumbrix.Progression;

public sealed class CardsRewardProvider(ArmoryManager armory) : BaseRewardProvider<CardRewardType>
{
    protected override void GiveReward(
        CardRewardType typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => armory.AddCards(typeDef.CardConfig.Id, amount, location);
}
