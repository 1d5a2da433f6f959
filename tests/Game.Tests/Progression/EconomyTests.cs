/*
 * Checks how coins, rewards and inventory change and what economy tracking reports about it. All
 * but the inventory test build a PlayerRun, whose new player holds 1500 coins, act through its
 * Wallet, a RewardsManager or the static EconomyTracking, and compare the outcome with the
 * transactions kept by FakeAnalytics. The run has to be built first, since its constructor points
 * EconomyTracking at that fake.
 */
using Tumbrix.Progression;

namespace Tumbrix.Tests;

public sealed class EconomyTests
{
    /// <summary>
    /// A gain is cut to the room left below int.MaxValue: from int.MaxValue - 647 a gain of 1000
    /// adds 647, and both the event and the analytics get 647. Zero and negative gains leave the
    /// balance alone.
    /// </summary>
    [Theory]
    [InlineData(int.MaxValue - 647, 1000, int.MaxValue, 647)]
    [InlineData(int.MaxValue, 1000, int.MaxValue, 0)]
    [InlineData(1500, 0, 1500, 0)]
    [InlineData(1500, -5, 1500, 0)]
    [InlineData(1500, 100, 1600, 100)]
    public void Coins_stop_at_both_ends(int before, int gain, int after, int reported)
    {
        using var run = new PlayerRun();
        run.Player.Coins = before;
        int heard = 0;
        run.Wallet.OnCoinsAdded += coins => heard += coins;
        run.Wallet.AddCoins(gain, EGameLocation.shop);
        Assert.Equal((after, reported), (run.Wallet.Coins, heard));
        Assert.Equal(reported, run.Analytics.Transactions.Sum(t => t.nbUnits));
    }

    [Fact]
    public void Nobody_spends_what_is_not_there()
    {
        using var run = new PlayerRun();
        var heard = new List<int>();
        run.Wallet.OnCoinsRemoved += heard.Add;
        // 1501 is one more than the player owns, so the call is refused whole, without event or
        // report; the 300 after it leaves 1200.
        run.Wallet.RemoveCoins(1501, EGameLocation.shop);
        run.Wallet.RemoveCoins(300, EGameLocation.shop);
        Assert.Equal([300], heard);
        Assert.Equal(
            (1200, -300, TransactionType.Out),
            (run.Wallet.Coins, Assert.Single(run.Analytics.Transactions).nbUnits, run.Analytics.Transactions[0].transactionType)
        );
    }

    /// <summary>
    /// Cut to an int, -0.9 is 0 and has no direction, so the type must follow the sign of the
    /// amount as it was passed in.
    /// </summary>
    [Fact]
    public void A_loss_of_less_than_one_goes_out_too()
    {
        using var run = new PlayerRun();
        EconomyTracking.Track(EGameLocation.shop, Item.coins, -0.9f, 5);
        Assert.Equal(TransactionType.Out, Assert.Single(run.Analytics.Transactions).transactionType);
    }

    [Fact]
    public void A_report_tells_where_the_player_stands_and_what_he_paid()
    {
        using var run = new PlayerRun();
        run.Player.Stars = 30;
        var purchase = EconomyTracking.CreateProductParameters("pack_1", "EUR", "t-1", rewardCost: 0.5f);
        purchase["league_id"] = "mine";
        EconomyTracking.Track(EGameLocation.iap, "corner", Item.stars, 2.9f, 30, purchase);
        // The cheating location, an amount of 0 and an unset item are each skipped, which is why a
        // single report is left below.
        EconomyTracking.Track(EGameLocation.cheating, Item.coins, 5, 5);
        EconomyTracking.Track(EGameLocation.shop, Item.coins, 0, 5);
        EconomyTracking.Track(EGameLocation.shop, Item.NotSet, 1, 5);

        var report = Assert.Single(run.Analytics.Transactions);
        // The fraction is cut off, not rounded: 2.9 stars are reported as 2.
        Assert.Equal(
            (2, TransactionType.In, ItemType.persistent, "0", 0.5f, "EUR", "t-1", null),
            (
                report.nbUnits,
                report.transactionType,
                report.item.Type,
                report.level,
                report.unitCost,
                report.iapLocalCurrency,
                report.placementId,
                report.subPlacement
            )
        );
        Assert.Equal(
            new Dictionary<string, object?>
            {
                ["inapp_pack_id"] = "pack_1",
                ["league_id"] = -1,
                ["league_position"] = -1,
                ["league_starts"] = 30,
                ["diorama_index"] = 0,
                ["diorama_type"] = "normal",
                ["agg_level"] = 0,
                ["armory"] = "1:1,2:1,3:1,11:1,21:1,31:1",
            },
            report.eventContextProperties
        );
        // Track reports its own league_id of -1 but must leave the caller's dictionary as it was.
        Assert.Equal("mine", purchase["league_id"]);
    }

    [Fact]
    public void A_reward_that_nobody_can_give_costs_only_itself()
    {
        using var run = new PlayerRun();
        var gift = new CoinsRewardDefinition { Id = 1 };
        // Declared before it is built because the lambdas capture it: UnlockItemRewardProvider
        // needs the very manager that holds it.
        RewardsManager rewards = null!;
        rewards = new(new() { Rewards = [gift] }, new(() => [new CoinsRewardProvider(run.Wallet), new UnlockItemRewardProvider(new(() => rewards))]));
        foreach (
            RewardTypeDefinition type in new RewardTypeDefinition[]
            {
                new StarsRewardDefinition(),
                new UnlockItemRewardType { ItemRewardTypeDefinition = gift },
                gift,
            }
        )
            rewards.GiveReward(new(type, 100), EGameLocation.mission);
        rewards.GiveReward(new(null, 100), EGameLocation.mission);
        // Two of the four rewards arrive, 1500 + 100 through the unlock wrapper + 100 for the
        // gift. Stars have no provider here and null has no type, yet neither stops the rest.
        Assert.Equal((1700, null), (run.Wallet.Coins, rewards.GetRewardDefinitionForIdAndAmount(5, 1)));

        rewards.GiveRewardFromPurchase(new(gift, 200), 4, new("pack_1", 4, "EUR", "t-1"));
        // The unit cost is the price divided by the amount, 4 / 200 = 0.02.
        Assert.Equal(
            (1900, 0.02f, EGameLocation.iap),
            (run.Wallet.Coins, run.Analytics.Transactions[^1].unitCost, run.Analytics.Transactions[^1].placement)
        );
    }

    [Fact]
    public void The_inventory_keeps_power_ups_and_single_offers()
    {
        InventoryData mine = new(),
            other = new();
        var inventory = new InventoryManager(mine);
        inventory.AddElement(EInventoryID.FireRatePowerUp, 2);
        // Taking 5 of 2 and taking 1 of none both return 0, not a negative number.
        Assert.Equal((0, 0), (inventory.RemoveElement(EInventoryID.FireRatePowerUp, 5), inventory.RemoveElement(EInventoryID.GatesPowerUp, 1)));
        inventory.AddElement(EInventoryID.DoubleShootPowerUp, 1);
        other.AddItem(EInventoryID.DoubleShootPowerUp, 3);
        other.AddProduct("starter");
        // Merging keeps the larger count, so 1 and 3 give 3 and not 4.
        mine.MergeWith(other);
        var read = new InventoryData();
        Json.Record.Fill(read, Json.Record.Write(mine));
        Assert.Equal(
            (3, true, 1),
            (
                read.GetItems(EInventoryID.DoubleShootPowerUp),
                read.HasProduct("starter"),
                new InventoryManager(read).GetPurchasedAmount(["starter", "other"])
            )
        );
    }
}
