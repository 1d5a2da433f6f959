/*
 * Adds power-ups of the definition's type, passing on the location but neither the sub-placement
 * nor the extra parameters.
 */
using Tumbrix.Battle;

namespace Tumbrix.Progression;

public sealed class PowerUpsRewardProvider(PowerUpsManager powerUps) : BaseRewardProvider<PowerUpRewardType>
{
    protected override void GiveReward(
        PowerUpRewardType typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => powerUps.AddPowerUp(typeDef.PowerUpType, amount, location);
}
