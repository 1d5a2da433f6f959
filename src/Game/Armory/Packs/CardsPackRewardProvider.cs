using Tumbrix.Progression;

namespace Tumbrix.Armory;

public sealed class CardsPackRewardProvider(ArmoryBoosterPackController packs) : BaseRewardProvider<CardsPackRewardTypeDefinition>
{
    /// <summary>Each pack is stored and opened alone, so a wrong amount from outside must not bring millions.</summary>
    private const int MostAtOnce = 50;

    protected override void GiveReward(
        CardsPackRewardTypeDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    )
    {
        for (int i = 0; i < Math.Min(amount, MostAtOnce); i++)
            packs.GiftBoosterPack(typeDef.BoosterPack ?? packs.BestKind, typeDef.IsPremiumPack, location, extraParams);
    }
}
