/*
 * Names the kinds of reward, one of which a definition returns as its RewardType. RewardsManager
 * picks the provider by the definition's class, not by this value, so a new member alone makes
 * nothing givable.
 */
namespace Tumbrix.Progression;

public enum ERewardConfigType
{
    None = 0,
    Coins = 1,
    Stars = 2,
    Cards = 3,
    Skipets = 4,
    SeasonPoints = 5,
    PowerUps = 6,
    CardsPack = 7,
    Shields = 8,
    UnlockCard = 9,
    NoAds = 10,
    SeasonPremiumPass = 11,
    Vip = 12,
    Avatar = 13,
    UnlockFeature = 14,
    EndlessIap = 15,
    UnlockItem = 16,
    Chest = 17,
    PresentHunt = 18,
    DailyReward = 19,
    Blueprints = 20,
}

public static class ERewardConfigTypeExtensions
{
    /// <summary>Announced as something new, not as an amount.</summary>
    public static bool UnlocksContent(this ERewardConfigType type) => type is ERewardConfigType.UnlockFeature or ERewardConfigType.UnlockCard;
}
