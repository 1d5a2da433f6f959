/*
 * Redeems a typed code. RedeemCode asks in turn whether the code is known, unused, within its
 * dates and has a reward, and the first check that fails decides the reason. Only a code that
 * passes them all is rewarded, remembered and tracked.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Gives the reward of a code, once for each account.</summary>
public sealed class PromoCodeManager(
    PromoCodeManagerSettings settings,
    PromoCodeData data,
    RewardsManager rewards,
    TrackingManager tracking,
    IDateTimeProvider clock
)
{
    /// <summary>The reward that was given, or none and the reason in the player's language.</summary>
    public (PromoCodeReward? Reward, string Reason) RedeemCode(string code)
    {
        if (settings.GetCodeSettingsByCode(code) is not { } definition)
            return (null, Localization.GetTranslation("PromoCodes_RedeemPopup_InvalidCode"));
        // This comes before the dates, so a used code that has also run out is reported as used.
        if (data.RedeemedCodes.Contains(code))
            return (null, Localization.GetTranslation("PromoCodes_RedeemPopup_CodeAlreadyUsed"));
        if (!definition.HasValidDate(clock.Now))
            return (null, Localization.GetTranslation("PromoCodes_RedeemPopup_CodeExpired"));
        if (settings.GetRewardFromType(definition.RewardType) is not { } reward)
            return (null, Localization.GetTranslation("PromoCodes_RedeemPopup_NoReward"));
        rewards.GiveReward(reward.RewardDefinition, EGameLocation.promo_code);
        // Remembered only after the reward was given: if giving throws, the code can still be
        // redeemed.
        data.RedeemedCodes.Add(code);
        data.Save();
        tracking.TrackCustomEvent("promo_code_redeem", new Dictionary<string, object?> { ["code"] = code, ["reward_type"] = reward.Type });
        return (reward, "");
    }
}
