/*
 * Checks the shop against whole player states: products, coin tiers, daily cards, the VIP club and
 * the no-ads popup. Each test starts a MenuRun, some from a prepared player, and acts through the
 * resolved managers. Tests about saved data open further runs on the same folder after disposing
 * the one before. Holdings takes a snapshot of coins, tickets and packs, so that a purchase can be
 * compared with what its product promises.
 */
using Tumbrix.Armory;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Tests;

public sealed class ShopTests
{
    [Fact]
    public void Every_product_gives_what_it_holds_once_and_for_good()
    {
        string folder = Directory.CreateTempSubdirectory("tumbrix").FullName;
        Holdings bought;
        using (var menu = new MenuRun(data: folder, player: "day-14"))
        {
            var products = menu.Services.Resolve<ProductsManager>();
            // The cheap ones first: a dear one may hold what a cheap one sells only once.
            foreach (var product in products.Products.OrderBy(product => product.TierPrice).ToArray())
            {
                if (!products.CanBePurchased(product))
                {
                    // A refusal is accepted only if the player already owns one of the product's
                    // rewards.
                    Assert.Contains(product.Rewards, reward => menu.Services.Resolve<RewardsManager>().IsOwned(reward));
                    continue;
                }
                var before = Holdings.Of(menu);
                // The second Buy follows at once and must be refused, or the holdings compared
                // below would be raised twice. The id is in both tuples so that a failure names
                // the product.
                Assert.Equal((product.Id, true, false), (product.Id, products.Buy(product), products.Buy(product)));
                // An event's product may bring rewards beyond those that it names.
                if (product.Rewards.All(reward => reward.RewardTypeDef!.Id < 10000 || reward.RewardTypeDef is CardsPackRewardTypeDefinition))
                    Assert.Equal((product.Id, before.With(product)), (product.Id, Holdings.Of(menu)));
            }
            bought = Holdings.Of(menu);
        }
        using (var menu = new MenuRun(data: folder, waitsForHome: false))
        {
            Assert.Equal(bought, Holdings.Of(menu));
            var products = menu.Services.Resolve<ProductsManager>();
            Assert.All(["no_ads", "special_cannon", "starter_small", "starter_large"], id =>
                Assert.False(products.Buy(products.GetShopProductConfig(id)!))
            );
            var listed = menu.Services.Resolve<ShopInAppProductsManager>().GetShopProducts().ConvertAll(product => product.Id);
            // After the restart no_ads and special_cannon have left the list, while the coin
            // product, which can be bought again, stays.
            Assert.Equal(["coins_small_0"], listed.Intersect(["no_ads", "special_cannon", "coins_small_0"]));
            Assert.Equal(EVipType.Elite, menu.Services.Resolve<IVipClub>().VipType);
            Assert.True(menu.Services.Resolve<ArmoryManager>().GetCard(Content.Get<CardConfig>("cards/brass")!.Id)!.IsUsable);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Coin_products_grow_with_the_highest_card_tier()
    {
        using var menu = new MenuRun();
        var armory = menu.Services.Resolve<ArmoryManager>();
        var income = menu.Services.Resolve<CoinsIncomeManager>();
        Assert.False(income.ShouldPresentShopLevelUp());
        // A tier can take several levels, hence the inner loop. With the cards at tier 1 the coin
        // products change to those ending in _1.
        foreach (var card in armory.GetUnlockedCards())
            while (card.Tier < 1)
                armory.CHEAT_LevelUp(card);
        Assert.Equal(
            ["coins_small_1", "coins_medium_1", "coins_large_1"],
            menu.Services.Resolve<ShopInAppProductsManager>().GetProductsBySection(EShopSection.Coins).Select(product => product.Id)
        );
        Assert.True(income.ShouldPresentShopLevelUp());
        // The call returns the two amounts to present and also clears the notice, so the check
        // after it is false.
        Assert.Equal(new(11000, 5000), income.MarkShopLevelUpAsPresented());
        Assert.False(income.ShouldPresentShopLevelUp());
    }

    [Fact]
    public void Daily_cards_are_sold_once_and_none_returns_before_the_others_have_come()
    {
        using var menu = new MenuRun(player: "day-3");
        var offers = menu.Services.Resolve<ShopCardsOfferManager>();
        var armory = menu.Services.Resolve<ArmoryManager>();
        var wallet = menu.Services.Resolve<CurrencyManager>();
        var (first, second) = (offers.CardOffers[0], offers.CardOffers[1]);
        wallet.RemoveCoins(wallet.Coins, EGameLocation.cheating);
        // One coin short of two cards at the first one's price. At a price of 100 that is 199: the
        // first purchase leaves 99 and the second fails. The coin added next makes 100, so the
        // repeated purchase is refused for being sold and not for lack of money.
        wallet.AddCoins(2 * first.Price - 1, EGameLocation.cheating);
        int copies = armory.GetNumberOfCards(first.CardData!);
        Assert.Equal([true, false], new[] { offers.BuyCard(first), offers.BuyCard(second) });
        wallet.AddCoins(1, EGameLocation.cheating);
        Assert.False(offers.BuyCard(first));
        Assert.Equal((copies + first.Amount, first.Price), (armory.GetNumberOfCards(first.CardData!), wallet.Coins));

        // Forgetting the cards offered so far starts a full round. Each offer has three, so a
        // third of the unlocked cards' number, rounded down, is how many offers can go by without
        // a repeat.
        menu.Services.Resolve<ShopCardsOfferData>().OfferedCardIds.Clear();
        var seen = new HashSet<int>();
        for (int day = 0; day < armory.GetUnlockedCards().Count / 3; day++)
        {
            offers.GenerateNewOffer();
            // Add returns false for a card already seen in this round, which fails the check.
            Assert.All(offers.CardOffers, offer => Assert.True(seen.Add(offer.CardData!.Id) && !offer.Purchased));
        }
        // Here the round is used up, and the offer must still be filled with cards.
        offers.GenerateNewOffer();
        Assert.All(offers.CardOffers, offer => Assert.NotNull(offer.CardData));
        Assert.Equal(TimeSpan.Zero, menu.Services.Resolve<ShopCardsOfferData>().OfferTime.TimeOfDay);

        // Cards at their last level come only where too few others are left.
        foreach (var card in armory.GetUnlockedCards().Skip(1))
            while (!card.IsMaxLevel)
                armory.CHEAT_LevelUp(card);
        offers.GenerateNewOffer();
        // One card was left below its last level; it takes the first place and the other two are
        // filled with cards at their last level.
        Assert.Equal([false, true, true], offers.CardOffers.Select(offer => offer.CardData!.IsMaxLevel));
    }

    [Fact]
    public void A_membership_for_life_is_granted_within_a_month()
    {
        using var menu = new MenuRun();
        var club = menu.Services.Resolve<VipClub>();
        club.SetSubscription(EVipType.Elite, EDuration.Month1);
        // The tier is Elite already, so the current tier does not change here; the lifetime tier
        // still has to be recorded.
        club.SetSubscription(EVipType.Elite, EDuration.Lifetime);
        Assert.Equal((EVipType.Elite, EVipType.Elite), (club.VipType, club.LifeTimeVipType));
    }

    [Fact]
    public void The_tier_never_falls_below_the_one_for_life_and_brings_its_benefits()
    {
        using var menu = new MenuRun();
        var club = menu.Services.Resolve<VipClub>();
        var cheats = menu.Services.New<VipCheats>();
        int changes = 0;
        club.OnSubscriptionChange.Listen(new(), () => changes++);
        Assert.Equal((EVipType.None, UserType.Normal, false, false, false), Now());
        Give("gold-lifetime");
        // The user type does not share the tier's name: Gold membership gives Silver, and Elite
        // gives Gold. Gold does not bring the right to pause tickets.
        Assert.Equal((EVipType.Gold, UserType.Silver, false, true, true), Now());
        Give("elite-month");
        // A lower tier given during a higher one changes nothing.
        Give("gold-month");
        Assert.Equal((EVipType.Elite, UserType.Gold, true, true, true), Now());
        cheats.CancelSubscription();
        // The first cancellation falls back to the Gold held for life and uses up that record, so
        // the second one ends at None.
        Assert.Equal((EVipType.Gold, EVipType.None), (club.VipType, club.LifeTimeVipType));
        cheats.CancelSubscription();
        Assert.Equal((EVipType.None, UserType.Normal, false, false, false), Now());
        // None to Gold, Elite, Gold and None makes four changes; the month of Gold given during
        // Elite adds no fifth.
        Assert.Equal(4, changes);

        void Give(string reward) =>
            menu.Services.Resolve<RewardsManager>().GiveReward(new(Content.Get<RewardTypeDefinition>("rewards/vip/" + reward), 1), EGameLocation.iap);

        (EVipType, UserType, bool MayPause, bool HasNoAds, bool IsInShop) Now() =>
            (
                club.VipType,
                menu.Services.Resolve<PlayerProfileManager>().PlayerProfile.UserType,
                menu.Services.Resolve<SkipetsManager>().CanPauseSkipetsUsage,
                menu.Services.Resolve<NoAdsManager>().HasTemporalNoAds,
                menu.Services.Resolve<ShopManager>().GetShopElements().OfType<VipShopElement>().Any()
            );
    }

    [Fact]
    public void An_elite_member_of_old_hears_once_that_he_may_keep_his_tickets()
    {
        string folder = Directory.CreateTempSubdirectory("tumbrix").FullName;
        using (var menu = new MenuRun(data: folder))
        {
            // Writes the saved record directly, past the club, with the announcement flag left
            // null. The next start then shows the popup, and the start after that is expected to
            // reach the daily reward screen.
            var record = menu.Services.Resolve<VIPData>();
            record.VipType = EVipType.Elite;
            record.CanShowSkipetsSelectorBenefitAnnouncement = null;
            record.Save();
        }
        using (var menu = new MenuRun(data: folder, waitsForHome: false))
            menu.Until(() => menu.Frame.IsVisible<VipClubSkipetsSelectorBenefitPopup>());
        using (var menu = new MenuRun(data: folder, waitsForHome: false))
            menu.Until(() => menu.Frame.IsVisible<VipDailyRewardScreen>());
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Time_goes_on_however_the_no_ads_popup_is_closed()
    {
        using var menu = new MenuRun();
        menu.Frame.Open<NoAdsPopup>();
        menu.Run.Frames(40);
        Assert.Equal(0, Time.Scale);
        // Closes the popup from outside, through its layer, so the time scale must be restored
        // without any press on the popup itself.
        menu.Frame.TryCloseAllScreens(UI.ELayerId.Popups);
        menu.Run.Frames(2);
        Assert.Equal(1, Time.Scale);
    }

    /// <summary>
    /// A record compares by value, so two snapshots are equal when the three numbers are.
    /// </summary>
    private sealed record Holdings(int Coins, int Tickets, int Packs)
    {
        public static Holdings Of(MenuRun menu) =>
            new(
                menu.Services.Resolve<CurrencyManager>().Coins,
                menu.Services.Resolve<SkipetsManager>().NbSkipetsOwned,
                menu.Services.Resolve<ArmoryBoosterPackController>().CollectedBoosterPacksAmount
            );

        /// <summary>
        /// Adds what the product names to this snapshot without changing it: 100 coins and a
        /// product with 50 give 150. Rewards of other kinds leave the three sums as they are.
        /// </summary>
        public Holdings With(ProductConfig product)
        {
            return new(Coins + Sum(ERewardConfigType.Coins), Tickets + Sum(ERewardConfigType.Skipets), Packs + Sum(ERewardConfigType.CardsPack));

            int Sum(ERewardConfigType kind) => product.Rewards.Where(reward => reward.RewardTypeDef!.RewardType == kind).Sum(reward => reward.Amount);
        }
    }
}
