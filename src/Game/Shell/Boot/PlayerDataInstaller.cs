using Tumbrix.Data;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.Shell;

/// <summary>Every record of the player, and the services that are made of them alone.</summary>
public sealed class PlayerDataInstaller : Installer
{
    /// <summary>In the order in which they are loaded.</summary>
    public List<BaseData> Records { get; } = [];

    public override void Install(Bindings b)
    {
        // Before the others, whose first values may be there.
        Add<PreferencesData>(b);
        var player = Add<PlayerData>(b);
        Add<DioramaProgressData>(b);
        Add<SerializableArmory>(b);
        Add<PiggyRaceData>(b);
        Add<SeasonsData>(b);
        Add<SkipetsData>(b);
        Add<AchievementsData>(b);
        Add<MobWarsFeatureData>(b);
        Add<PromoCodeData>(b);
        Add<ShopCardsOfferData>(b);
        Add<VIPData>(b);
        Add<PlayerProfileData>(b);
        Add<CustomizationData>(b);
        Add<LoadoutChallengeData>(b);
        Add<DailyBonusData>(b);
        Add<EndlessIapData>(b);
        Add<CollectChallengeData>(b);
        Add<PreludeSeasonData>(b);
        Add<NoAdsCampaignsData>(b);
        Add<IAPData>(b);
        Add<GodTierInviteData>(b);
        Add<PresentHuntData>(b);
        Add<CityData>(b);
        Add<StoryModeEventData>(b);
        Add<InventoryData>(b);
        Add<NoAdsData>(b).Ads = b.Get<IAds>();

        b.Bind<CurrencyManager>();
        b.Bind<CumulativeCurrencyEventTrigger>().Eager();
        b.Bind<InventoryManager>();
        var progression = new ProgressionManager(player, b.Get<IAnalytics>());
        var stars = new StarsManager(player);
        b.Instance(progression).Interfaces().Self();
        b.Instance(stars).Interfaces().Self();
        // Reports begin with the coins of a new player, before anybody asks for a service.
        EconomyTracking.Analytics = b.Get<IAnalytics>();
        EconomyTracking.ProgressionManager = progression;
        EconomyTracking.StartsManager = stars;
    }

    private T Add<T>(Bindings b)
        where T : BaseData, new()
    {
        var record = new T();
        Records.Add(record);
        b.Instance(record).Self();
        return record;
    }
}
