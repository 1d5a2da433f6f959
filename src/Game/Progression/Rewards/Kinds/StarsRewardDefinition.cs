/*
 * Marks a reward as stars; its class leads RewardsManager to StarsRewardProvider.
 */
namespace Tumbrix.Progression;

public sealed class StarsRewardDefinition : RewardTypeDefinition
{
    public override ERewardConfigType RewardType => ERewardConfigType.Stars;
}
