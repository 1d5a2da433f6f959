/*
 * Makes a whole chest a reward: DailyRewardsProvider gives the contents of DailyReward once for
 * each unit of the amount, up to its limit.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>A gold chest that another feature gives.</summary>
public sealed class DailyRewardDefinition : RewardTypeDefinition
{
    public ChestRewardsConfig DailyReward = null!;

    public override ERewardConfigType RewardType => ERewardConfigType.DailyReward;

    /// <summary>
    /// A missing chest is reported alone, without the base checks.
    /// </summary>
    public override IEnumerable<string> Validate() => DailyReward is null ? ["names no DailyReward"] : base.Validate();
}
