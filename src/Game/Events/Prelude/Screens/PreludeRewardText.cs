/*
 * Words a reward for the chapter screens: a single pack by its own text, content to unlock inside
 * a sentence, and the rest by its amount alone.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>What is written beside the picture of a chapter's reward.</summary>
internal static class PreludeRewardText
{
    private const string UnlockKey = "PreludeSeason_Unlocks",
        PackKey = "Prelude_Pack";

    public static string Of(RewardDefinition reward)
    {
        var type = reward.RewardTypeDef!;
        // Two packs or more fall through to the amount text.
        if (type.RewardType == ERewardConfigType.CardsPack && reward.Amount == 1)
            return Localization.GetTranslation(PackKey);
        string amount = type.RewardAmountText(reward.Amount);
        return type.RewardType.UnlocksContent() ? Localization.GetFormattedTranslation(UnlockKey, amount) : amount;
    }
}
