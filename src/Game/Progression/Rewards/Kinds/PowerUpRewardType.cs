/*
 * Describes a power-up reward, whose PowerUpType tells PowerUpsRewardProvider what to add.
 */
using Tumbrix.Battle;

namespace Tumbrix.Progression;

public sealed class PowerUpRewardType : RewardTypeDefinition
{
    public EPowerUpType PowerUpType;

    public override ERewardConfigType RewardType => ERewardConfigType.PowerUps;
}
