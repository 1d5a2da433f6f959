/*
 * Wraps another reward definition and adds texts of its own. UnlockItemRewardProvider unwraps it
 * and sends the inner definition through RewardsManager.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>Another reward, announced as something new.</summary>
public sealed class UnlockItemRewardType : RewardTypeDefinition
{
    public RewardTypeDefinition ItemRewardTypeDefinition = null!;
    public string RewardNameKey = "",
        ItemDescriptionKey = "",
        RewardNameWithAmountKey = "";

    public override ERewardConfigType RewardType => ERewardConfigType.UnlockItem;

    public override string RewardAmountText(int amount) => Localization.GetFormattedTranslation(RewardNameWithAmountKey, amount);

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        // RewardsManager.CanGive follows this reference to the inner definition and would throw on
        // null.
        if (ItemRewardTypeDefinition is null)
            yield return "names no ItemRewardTypeDefinition";
        // Each missing text is a problem of its own, so one definition can report all three.
        foreach (string key in new[] { RewardNameKey, ItemDescriptionKey, RewardNameWithAmountKey })
            if (!Localization.KeyExist(key))
                yield return $"there is no text '{key}'";
    }
}
