/*
 * Adds coins to the wallet and passes on every detail of the gift. IsOwned keeps the base's
 * answer, false.
 */
namespace Tumbrix.Progression;

public sealed class CoinsRewardProvider(CurrencyManager wallet) : BaseRewardProvider<CoinsRewardDefinition>
{
    protected override void GiveReward(
        CoinsRewardDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => wallet.AddCoins(amount, location, subPlacement, extraParams);
}
