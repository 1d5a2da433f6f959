using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>What the club gives, and what it costs.</summary>
public sealed class VipClubSettings : Asset
{
    /// <summary>Given whenever the player reaches a tier.</summary>
    public List<RewardDefinition> SubscriptionRewards = [];
    public List<RewardsByType> DailyRewards = [];
    public List<VipBenefitsByType> BenefitsByTypes = [];
    public List<ProductsByDuration> GoldProducts = [],
        EliteProducts = [];

    /// <summary>Elite for life, for those who have Gold for life.</summary>
    public ProductConfig UpgradeToEliteLFProduct = null!;
    public ITemplate<Component> ShopElement = null!;
    public ShopProductModifier ShopProductsModifier = null!;

    /// <summary>The rewards that are cards which only members have.</summary>
    public IEnumerable<UnlockCardRewardType> Cards => SubscriptionRewards.Select(reward => reward.RewardTypeDef).OfType<UnlockCardRewardType>();

    public RewardDefinition GetDailyReward(EVipType type) => (DailyRewards.Find(x => x.Type == type) ?? DailyRewards[0]).RewardDefinition;

    public VipBenefitsByType? GetBenefitsByType(EVipType type)
    {
        var benefits = BenefitsByTypes.Find(x => x.Type == type);
        if (benefits is null)
            ZorvicLogger.LogError($"VipClubSettings::GetBenefitsByType - There is no benefits defined for {type}");
        return benefits;
    }

    public bool CanPauseSkipetsUsage(EVipType type) => GetBenefitsByType(type) is { CanPauseSkipetUsage: true };

    public ProductConfig? GetProduct(EVipType requiredType, EDuration duration) =>
        (requiredType == EVipType.Gold ? GoldProducts : EliteProducts).Find(x => x.Duration == duration)?.Product;

    public override IEnumerable<string> Validate() =>
        DailyRewards.Count == 0
            ? ["has no daily reward"]
            : SubscriptionRewards.Concat(DailyRewards.Select(x => x.RewardDefinition)).SelectMany(reward => reward.Validate());
}

public sealed class RewardsByType
{
    public EVipType Type;
    public RewardDefinition RewardDefinition = new();
}

public sealed class VipBenefitsByType
{
    public EVipType Type;
    public bool CanPauseSkipetUsage;

    /// <summary>The season's pass at this tier's price, which the club's screen names also between seasons.</summary>
    public ProductConfig SeasonPass = null!;
}

public sealed class ProductsByDuration
{
    public EDuration Duration;
    public ProductConfig Product = null!;
}
