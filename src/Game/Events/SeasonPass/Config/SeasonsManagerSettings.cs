using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Events;

public enum EDiscountLevel
{
    Normal = 0,
    Discount_1 = 1,
    Discount_2 = 2,
}

public sealed class ProductsByDiscount
{
    public EDiscountLevel Discount;
    public ProductConfig Config = null!;
}

/// <summary>All seasons, and what they have in common.</summary>
public sealed class SeasonsManagerSettings : Asset
{
    /// <summary>The pass is offered once more in a season's last whole days, to those who have come so far.</summary>
    public float RemainingDaysToShowEndPromo;
    public int MinReachedTierToShowEndPromo;
    public EDiscountLevel EndPromoDiscount;

    /// <summary>The machine beyond the track pays the number of its tier, up to this one.</summary>
    public int StarsMachineMaxRewardTier;
    public RewardTypeDefinition? StarsMachineRewardType;

    public List<ProductsByDiscount> Products = [];

    /// <summary>One for each month in which a season starts.</summary>
    public List<SeasonConfig> Seasons = [];

    public SeasonConfig GetSeasonForDate(DateTime startingTime, int variantId, SeasonRemoteConfig remote)
    {
        if (Seasons.Find(x => x.Year == startingTime.Year && x.Month == startingTime.Month)?.GetVariant(variantId) is { } season)
            return remote.SeasonMonth == startingTime.Month ? season.WithRemoteChanges(remote) : season;
        var last = Seasons[^1].GetVariant(variantId);
        Log.Error($"Couldn't find season that match starting date {startingTime}, returning season {last}");
        return last;
    }

    public ProductConfig GetProduct(EDiscountLevel discountLevel) => (Products.Find(x => x.Discount == discountLevel) ?? Products[0]).Config;

    public override IEnumerable<string> Validate()
    {
        if (Seasons.Count == 0 || Products.Count == 0 || StarsMachineRewardType is null)
            yield return "needs a season, a product and a StarsMachineRewardType";
        foreach (var (season, next) in Seasons.Zip(Seasons.Skip(1)))
            if (next.Year * 12 + next.Month != season.Year * 12 + season.Month + 1)
                yield return $"{next} does not follow {season}";
        foreach (var season in Seasons.SelectMany(season => season.Variants.Prepend(season)))
        {
            if (season.VisualConfig is null || season.SeasonConfigMissions is null || season.RewardListConfig is null)
                yield return $"{season} needs a skin, missions and a track";
            else if (season.SeasonStepDefinitions.Count >= StarsMachineMaxRewardTier)
                yield return $"the track of {season} reaches the StarsMachineMaxRewardTier";
        }
    }
}
