/*
 * Describes a reward made of other rewards: it reports itself as a chest, shows its translated
 * name whatever the amount, and passes on the complaints of each reward inside when validated.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>A chest of the journey with several rewards in it.</summary>
public sealed class BundleRewardDefinition : RewardTypeDefinition
{
    public string DisplayNameKey = "";
    public List<RewardDefinition> Rewards = [];

    public override ERewardConfigType RewardType => ERewardConfigType.Chest;

    public override string RewardAmountText(int amount) => Localization.GetTranslation(DisplayNameKey);

    public override IEnumerable<string> Validate() => base.Validate().Concat(Rewards.SelectMany(reward => reward.Validate()));
}
