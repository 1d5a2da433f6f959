/*
 * Marks a reward as coins; its class leads RewardsManager to CoinsRewardProvider.
 */
namespace Tumbrix.Progression;

public sealed class CoinsRewardDefinition : RewardTypeDefinition
{
    public override ERewardConfigType RewardType => ERewardConfigType.Coins;
}
