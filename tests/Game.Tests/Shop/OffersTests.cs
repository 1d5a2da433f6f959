/*
 * Checks the shop's offers and the services around them, from spending segments and trigger counts
 * to ad gates, revenue windows and the outside offer service. Tests that need services call Start,
 * which puts m_Clock, m_Offers and m_Attribution in place of the program's own. They then move the
 * clock or the run's frames forward and read what the two recording doubles have gathered. The
 * headless run is made with the fields and so exists before Start uses it. xUnit builds a new
 * instance of the class for each test case, so these fields carry nothing over.
 */
using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.Shop;

namespace Tumbrix.Tests;

public sealed class OffersTests : IDisposable
{
    /// <summary>
    /// Noon keeps added whole days clear of midnight, and 12 January, used further down, is the
    /// Monday after this date.
    /// </summary>
    private static readonly DateTime s_Wednesday = new(2026, 1, 7, 12, 0, 0);

    private readonly Headless m_Run = Headless.Start(seed: 1);
    private readonly FakeClock m_Clock = new() { Now = s_Wednesday };
    private readonly Attribution m_Attribution = new();
    private readonly Bookkeeper m_Offers = new();

    private static PromotionCycle Cycle => Content.Get<PromotionCycle>("offers/cycle")!;

    public void Dispose() => m_Run.Dispose();

    /// <summary>
    /// Half a cent is enough to leave NonPayer, and a negative sum comes back as AllUsers.
    /// </summary>
    [Theory]
    [InlineData(0, UserSegment.NonPayer)]
    [InlineData(0.005, UserSegment.Minnow)]
    [InlineData(9.99, UserSegment.Minnow)]
    [InlineData(120, UserSegment.Whale)]
    [InlineData(-1, UserSegment.AllUsers)]
    public void Spending_finds_its_segment(double spending, UserSegment segment) =>
        Assert.Equal(segment, Cycle.UserSegmentConfiguration.GetUserSegment(spending));

    /// <summary>
    /// The first segment ends at 9.99. A second one from 10 adjoins it, one from 9 overlaps it, and
    /// one from 12 leaves the sums between them out. Ending at 50 is a fault too, since larger sums
    /// would find no segment.
    /// </summary>
    [Theory]
    [InlineData(10, float.MaxValue, 0)]
    [InlineData(9, float.MaxValue, 1)]
    [InlineData(12, float.MaxValue, 1)]
    [InlineData(10, 50, 1)]
    public void Segments_must_neither_overlap_nor_leave_a_sum_out(float min, float max, int faults) =>
        Assert.Equal(
            faults,
            new UserSegmentConfiguration { Segments = [new() { Max = 9.99f }, new() { Min = min, Max = max }] }
                .Validate()
                .Count()
        );

    [Fact]
    public void Moments_and_purchases_are_counted_by_the_day()
    {
        var trigger = new PopupTriggerConfig { TriggerRate = 3 };
        Assert.False(trigger.IsRecommendationReady(TriggerPlacement.Login, s_Wednesday));
        // At a rate of 3 a moment is ready when the count before it is a multiple of 3: counts 0,
        // 1, 2, 3 give true, false, false, true. The fifth arrival falls on the next day, where
        // the count begins at 0 again; carried on to 4 it would give false.
        Assert.Equal([true, false, false, true, true], [Arrive(0), Arrive(0), Arrive(0), Arrive(0), Arrive(1)]);

        bool Arrive(int day)
        {
            var now = s_Wednesday.AddDays(day);
            // Asking before counting lets the day's first arrival see a count of 0. In the other
            // order the day would begin with two refusals.
            bool isReady = trigger.IsRecommendationReady(TriggerPlacement.EnterMainScreen, now);
            trigger.Count(TriggerPlacement.EnterMainScreen, now);
            return isReady;
        }

        // The purchase takes away the sole recommendation for that date. Seven days later it is
        // there again, and clearing the local data brings it back at once.
        PromotionCycle.TrackProductPurchase(Cycle.GetRecommendations(UserSegment.NonPayer, s_Wednesday).Single().Id, s_Wednesday);
        Assert.Empty(Cycle.GetRecommendations(UserSegment.NonPayer, s_Wednesday));
        Assert.Single(Cycle.GetRecommendations(UserSegment.NonPayer, s_Wednesday.AddDays(7)));
        PromotionCycle.ClearLocalData();
        Assert.Single(Cycle.GetRecommendations(UserSegment.NonPayer, s_Wednesday));
    }

    [Fact]
    public void The_endless_offer_gives_each_step_once_and_nothing_beyond_its_end()
    {
        var services = Start();
        var offer = services.Resolve<IEndlessIapManager>();
        var wallet = services.Resolve<CurrencyManager>();
        int before = wallet.Coins,
            claims = 0;
        // The loop runs past the end on purpose: 20 calls report a claim and the last five must
        // neither call back nor pay coins. Four of the claims leave a record in IAPProducts.
        for (int i = 0; i < 25; i++)
            offer.ClaimRewards(() => claims++);
        var rewards = offer.EndlessIapRewardSteps.SelectMany(step => step.RewardDefinition);
        Assert.Equal(rewards.Where(reward => reward.RewardTypeDef is CoinsRewardDefinition).Sum(reward => reward.Amount), wallet.Coins - before);
        Assert.Equal((20, 4, EndlessIapVariantsType.InfiniteBounty), (claims, services.Resolve<IAPData>().IAPProducts.Count, offer.VariantType));

        // Moving the clock is not enough by itself; the frames let the manager take in the new
        // date. The variant has then changed and the index stands at 0, while the claim made there
        // leaves the count at 20.
        m_Clock.Now = new(2026, 1, 12, 0, 0, 0);
        m_Run.Frames(3);
        offer.ClaimRewards(() => claims++);
        Assert.Equal((20, 0, EndlessIapVariantsType.EndlessIap), (claims, offer.RewardIndex, offer.VariantType));
    }

    [Fact]
    public void A_campaign_spares_the_advertisements_once_for_its_days()
    {
        var services = Start();
        var campaigns = services.Resolve<NoAdsCampaignsManager>();
        bool IsSparedAtStart(string campaign, int day)
        {
            m_Attribution.Campaign = campaign;
            m_Clock.Now = s_Wednesday.AddDays(day);
            campaigns.Initialize();
            return services.Resolve<NoAdsManager>().HasTemporalNoAds;
        }
        // The calls share one set of services, so their order matters. The tag is matched by exact
        // case, which is why the first call grants nothing. The grant of day 0 still holds on day
        // 13 and has ended by day 15, when a second tagged campaign does not renew it.
        Assert.False(IsSparedAtStart("spring [IAP-only]", 0));
        Assert.True(IsSparedAtStart("spring [iap-ONLY]", 0));
        Assert.True(IsSparedAtStart("spring [iap-ONLY]", 13));
        Assert.False(IsSparedAtStart("summer [iap-ONLY]", 15));
    }

    [Fact]
    public void Interstitials_wait_for_their_explanation_and_a_level_for_the_network()
    {
        Files.Replace("remote/OfflineModeConfiguration.json", """{ "IsPlayerAllowedToPlayOffline": false }""");
        var services = Start();
        var explanation = services.Resolve<FirstAdExplanationManager>();
        var detector = services.Resolve<OfflineModeDetector>();
        (bool, bool) Gates() => (explanation.ShouldShowFirstAdExplanationPopup(FirstAdExplanationPlacement.BeforeFirstAd), detector.IsPlayerOnline());
        // Being offline does not count against the player at first: IsPlayerOnline answers true
        // until an interstitial has been shown, and true again once a no-ads reason is added. The
        // explanation becomes due and lapses at the same two points, and while it is due
        // CanShowFsAd refuses.
        Device.ForceOffline = true;
        Assert.Equal((false, true), Gates());
        services.Resolve<IAds>().ReportInterstitialShown();
        Assert.Equal((true, false), Gates());
        Assert.False(explanation.CanShowFsAd());
        services.Resolve<NoAdsManager>().AddNoAds(ENoAdsType.Season, EGameLocation.cheating);
        Assert.Equal((false, true), Gates());
    }

    [Fact]
    public void Revenue_is_reported_for_each_window_that_is_over()
    {
        var ads = Start().Resolve<IAds>();
        void Earn(double amount)
        {
            // The lifetime ends with each call and the tracker is new each time, so a sum can
            // reach the next call only by being kept outside the tracker.
            using var start = new Lifetime();
            var tracker = new AggregatedAdTracker(ads, m_Attribution, start);
            tracker.Initialize();
            tracker.OnImpression(new("video", "", "XTS", amount));
        }
        Earn(1);
        // After 13 hours the 12-hour window is over and reports 1, before the 2 is added. At 25
        // hours the next 12-hour window reports 2 and the 24-hour one reports 1 + 2 = 3. The final
        // 4 lies in windows still open and is not reported.
        m_Run.Frames(1, 13 * 3600);
        Earn(2);
        m_Run.Frames(1, 12 * 3600);
        Earn(4);
        Assert.Equal(["12_accum_ad_revenue 1", "12_accum_ad_revenue 2", "24_accum_ad_revenue 3"], m_Attribution.Events);
    }

    [Fact]
    public void The_outside_service_hears_what_the_player_owns_and_each_change_of_it()
    {
        Files.Replace("remote/InAppOffersConfig.json", """{ "InAppOffersActiveValue": true }""");
        var services = Start();
        var kinds = services.Resolve<OfferEngineConfiguration>();
        var wallet = services.Resolve<CurrencyManager>();
        var products = services.Resolve<ProductsManager>();
        // Entering the menu must come first: it sends the opening balances that the changes below
        // are added to.
        services.Resolve<IDezEvoOffersFacade>().OnEnterMainMenu();
        products.Buy(products.GetShopProductConfig("special_cannon")!);
        products.Buy(products.GetShopProductConfig("tickets_small")!);
        wallet.RemoveCoins(300, EGameLocation.cheating);
        services.Resolve<NoAdsManager>().RemoveNoAds(ENoAdsType.Purchase, EGameLocation.cheating);

        long Known(InAppOfferProduct kind) => m_Offers.Balances[kinds.GetProductInformationFromInAppOfferProduct(kind)!.OfferEngineId];
        var armory = services.Resolve<ArmoryManager>();
        // The expected values stand in the order of the enum's values, whose last one is left out
        // of the comparison.
        Assert.Equal(
            [wallet.Coins, services.Resolve<SkipetsManager>().NbSkipetsOwned, 1, armory.GetUnlockedCards().Sum(armory.GetNumberOfCards), 1, 0, 0],
            Enum.GetValues<InAppOfferProduct>().SkipLast(1).Select(Known)
        );
    }

    /// <summary>
    /// Writes the configuration before the services are built, then swaps in the test's own
    /// instances, so that a test can steer and read the same objects the services use.
    /// </summary>
    private Instantiator Start()
    {
        Files.Replace("remote/EndlessIapConfiguration.json", """{ "IsFeatureEnabled": true, "IsEventEnabled": true, "MinimumDioramaIndex": 0 }""");
        return m_Run.Use(
            new Trial(b =>
            {
                b.Instance<IDateTimeProvider>(m_Clock).Replaces();
                b.Instance<IOffers>(m_Offers).Replaces();
                b.Instance<IAttribution>(m_Attribution).Replaces();
            })
        );
    }

    private sealed class Bookkeeper : IOffers
    {
        public Signal<IReadOnlyList<OfferRecommendation>> RecommendationsReady { get; } = new();

        public Dictionary<long, long> Balances { get; } = [];

        public void Start(Action<bool> done) => done(true);

        public void SetLevel(long level) { }

        public void SetInventoryItem(long id, long quantity) => Balances[id] = quantity;

        public void Track(string name, IReadOnlyDictionary<string, object?>? properties)
        {
            // A change is added to a known balance. For an id that SetInventoryItem has not set
            // before, the dictionary throws, so a change sent too early fails the test.
            if (name == "BalanceUpdate")
                Balances[(long)properties!["id"]!] += (long)properties["change"]!;
        }
    }

    private sealed class Attribution : IAttribution
    {
        public List<string> Events { get; } = [];
        public string? Campaign { get; set; }

        /// <summary>
        /// The currency is dropped; expected events hold the name and the amount alone.
        /// </summary>
        public void Event(string name, double amount, string currency) => Events.Add($"{name} {amount}");
    }
}
