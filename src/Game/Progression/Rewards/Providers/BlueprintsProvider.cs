/*
 * Credits blueprints to the armory by card id. The location and extra parameters go along, while
 * the sub-placement is dropped here.
 */
namespace Tumbrix.Progression;

public sealed class BlueprintsProvider(ArmoryManager armory) : BaseRewardProvider<BlueprintsDefinition>
{
    protected override void GiveReward(
        BlueprintsDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => armory.AddBlueprints(typeDef.CardId, amount, location, extraParams);
}
