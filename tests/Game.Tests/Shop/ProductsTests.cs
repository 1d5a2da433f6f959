/*
 * Checks when a product may be bought, what buying it grants and what remains after a restart.
 * Each test builds its own MenuRun and works through ProductsManager, then compares the result
 * with the managers that hold tickets, no-ads reasons and purchase records. Two runs on one data
 * folder act as a restart, and the first has to be disposed before the second opens.
 */
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Tests;

public sealed class ProductsTests
{
    /// <summary>
    /// A purchase or a membership blocks the sale of no_ads, whereas a season's reason leaves it
    /// for sale.
    /// </summary>
    [Theory]
    [InlineData(ENoAdsType.Purchase, false), InlineData(ENoAdsType.Vip, false), InlineData(ENoAdsType.Season, true)]
    public void Whose_ads_have_ended_is_not_sold_their_end(ENoAdsType why, bool isSold)
    {
        using var menu = new MenuRun();
        menu.Services.Resolve<NoAdsManager>().AddNoAds(why, EGameLocation.cheating);
        var products = menu.Services.Resolve<ProductsManager>();
        Assert.Equal(isSold, products.CanBePurchased(products.GetShopProductConfig("no_ads")!));
    }

    [Fact]
    public void A_product_is_granted_once_and_is_there_after_a_restart()
    {
        string folder = Directory.CreateTempSubdirectory("tumbrix").FullName;
        using (var menu = new MenuRun(data: folder))
        {
            var products = menu.Services.Resolve<ProductsManager>();
            var (tickets, noAds) = (products.GetShopProductConfig("tickets_small")!, products.GetShopProductConfig("no_ads")!);
            Assert.Equal("¤1.99", products.GetLocalizedPrice(tickets));
            // The array is filled from left to right, so the third call comes right after
            // tickets_small was bought and is refused. After 60 frames the same product sells
            // again, while no_ads, now owned, does not.
            Assert.Equal([true, true, false], new[] { products.Buy(noAds), products.Buy(tickets), products.Buy(tickets) });
            menu.Run.Frames(60);
            Assert.Equal([false, true], new[] { products.Buy(noAds), products.Buy(tickets) });
        }
        using (var menu = new MenuRun(data: folder))
        {
            var products = menu.Services.Resolve<ProductsManager>();
            // Two purchases of 4 tickets each make 8. The records likewise hold two at 1.99 and
            // the one no_ads at 2.99; the refused calls left none.
            Assert.Equal(8, menu.Services.Resolve<SkipetsManager>().NbSkipetsOwned);
            Assert.False(products.CanBePurchased(products.GetShopProductConfig("no_ads")!));
            Assert.True(menu.Services.Resolve<InventoryManager>().IsProductPurchased("tickets_small"));
            Assert.Equal([1.99, 1.99, 2.99], menu.Services.Resolve<IAPData>().IAPProducts.Values.Select(product => product.Price).Order());
            Assert.True(menu.Services.Resolve<IAds>() is { IsPremium: true, HasPremiumPeriod: true, IsBannerAvailable: false });
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void What_the_player_owns_decides_what_is_sold()
    {
        using var menu = new MenuRun();
        var products = menu.Services.Resolve<ProductsManager>();
        menu.Services.Resolve<NoAdsManager>().AddNoAds(ENoAdsType.Season, EGameLocation.season);
        const string Owned = "no-ads/season",
            Lacking = "no-ads/vip";
        // The cases below fit two rules. An owned Unique reward blocks the whole product.
        // Otherwise, a product with NonConsumable or Unique rewards needs at least one that the
        // player lacks; coins beside an owned NonConsumable do not count towards that.
        const EProductRewardType Once = EProductRewardType.Unique,
            Kept = EProductRewardType.NonConsumable;
        Assert.True(IsSold((Owned, EProductRewardType.Consumable)));
        Assert.True(IsSold((Owned, Kept), (Lacking, Kept)));
        Assert.True(IsSold((Owned, Kept), (Lacking, Once)));
        Assert.False(IsSold((Owned, Kept), ("coins", EProductRewardType.Consumable)));
        Assert.False(IsSold((Owned, Once), (Lacking, Kept)));

        // Builds a product that has nothing but the given rewards, one of each, so the answer
        // depends on their kinds and on what is owned.
        bool IsSold(params (string Reward, EProductRewardType Kind)[] rewards) =>
            products.CanBePurchased(
                new()
                {
                    RewardDefinitions =
                    [
                        .. rewards.Select(x => new ProductRewardDefinition(Content.Get<RewardTypeDefinition>("rewards/" + x.Reward)!, 1)
                        {
                            ProductRewardType = x.Kind,
                        }),
                    ],
                }
            );
    }

    [Fact]
    public void An_unknown_product_gives_nothing_and_a_failing_listener_takes_nothing_back()
    {
        using var menu = new MenuRun();
        // Keeps the log messages of this test, which provokes failures on purpose, from going
        // anywhere.
        Log.Handler = _ => { };
        var products = menu.Services.Resolve<ProductsManager>();
        var noAds = menu.Services.Resolve<NoAdsManager>();
        products.OnProductPurchased.Listen(new(), (_, _) => throw new InvalidOperationException());
        // The id matches no product, yet the transaction is still recorded under t-1, with a price
        // of 0 and no no-ads reason.
        products.GiveProductRewards(new ProductGrantInfo("gone", 3, "XTS", "t-1"));
        Assert.Equal((0, false), (menu.Services.Resolve<IAPData>().IAPProducts["t-1"].Price, noAds.HasTemporalNoAds));

        // The overrides go to a copy: the buyer gets 7 tickets, while the shop's own product must
        // still hold 4 at the end. Buy returns true although the listener throws, so the grant
        // does not hang on the listeners.
        var offer = products.GetShopProductConfig("tickets_small")!.Copy();
        offer.OverrideRewards([(ERewardConfigType.Coins, 1), (ERewardConfigType.Skipets, 7)]);
        noAds.GiveNoAdsOnPurchase = false;
        Assert.True(products.Buy(offer));
        Assert.Equal((7, false), (menu.Services.Resolve<SkipetsManager>().NbSkipetsOwned, noAds.HasTemporalNoAds));
        Assert.Equal(4, products.GetShopProductConfig("tickets_small")!.Rewards[0].Amount);
    }

    [Fact]
    public void Advertisements_return_when_the_last_reason_has_gone()
    {
        using var menu = new MenuRun();
        var noAds = menu.Services.Resolve<NoAdsManager>();
        var changes = new List<bool>();
        noAds.OnTemporalNoAdsChange.Listen(new(), changes.Add);
        // Season is added twice but goes with one removal, so reasons are held by kind and not
        // counted. Vip then still keeps the banner away until it is removed too.
        foreach (var kind in new[] { ENoAdsType.Season, ENoAdsType.Season, ENoAdsType.Vip })
            noAds.AddNoAds(kind, EGameLocation.season);
        noAds.RemoveNoAds(ENoAdsType.Season, EGameLocation.season);
        Assert.False(menu.Services.Resolve<IAds>().IsBannerAvailable);
        noAds.RemoveNoAds(ENoAdsType.Vip, EGameLocation.vip_club);
        Assert.True(menu.Services.Resolve<IAds>().IsBannerAvailable);
        // The signal fires when the first reason comes and when the last one goes; the three steps
        // between them are silent.
        Assert.Equal([true, false], changes);
    }
}
