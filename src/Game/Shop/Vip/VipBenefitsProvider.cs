/*
 * Carries a tier's effects into other systems. SetVipBenefits sets what follows from the tier
 * alone, and VipClub calls it at start as well as after a change. UpdateRewards belongs to a
 * change only, since it grants things, and GiveDailyReward serves a claim.
 */
using Tumbrix.Events;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>What a tier changes in the rest of the game.</summary>
public sealed class VipBenefitsProvider(
    VipClubSettings settings,
    ISeasonsManager seasons,
    PlayerProfileManager profile,
    NoAdsManager noAds,
    RewardsManager rewards,
    SkipetsManager skipets
)
{
    public void SetVipBenefits(EVipType type)
    {
        // The names are one step apart: a Gold member becomes UserType.Silver, and an Elite one
        // UserType.Gold.
        var (discount, userType) = type switch
        {
            EVipType.Gold => (EDiscountLevel.Discount_1, UserType.Silver),
            EVipType.Elite => (EDiscountLevel.Discount_2, UserType.Gold),
            _ => (EDiscountLevel.Normal, UserType.Normal),
        };
        seasons.SetDiscountLevel(discount);
        profile.SetPlayerType(userType);
        // A tier without a benefits entry logs an error and counts as unable to pause.
        skipets.CanPauseSkipetsUsage = settings.CanPauseSkipetsUsage(type);
        // An older game took it when a member's month was over.
        if (type != EVipType.None)
            noAds.AddNoAds(ENoAdsType.Vip, EGameLocation.vip_club);
    }

    /// <summary>
    /// Each call with a real tier gives the whole list again, whichever tier it is, so it must not
    /// run at every start.
    /// </summary>
    public void UpdateRewards(EVipType type)
    {
        if (type == EVipType.None)
            noAds.RemoveNoAds(ENoAdsType.Vip, EGameLocation.vip_club);
        else
            settings.SubscriptionRewards.ForEach(reward => rewards.GiveReward(reward, EGameLocation.vip_club));
    }

    public void GiveDailyReward(EVipType type) => rewards.GiveReward(settings.GetDailyReward(type), EGameLocation.vip_club);
}
