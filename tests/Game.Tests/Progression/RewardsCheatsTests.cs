/*
 * Gives rewards inside a whole MenuRun and checks what the player owns afterwards. Owned turns
 * coins, stars, power-ups and cards into one text, so a single comparison covers them together.
 * One test compares that text across two menus that share a data folder, the other feeds in
 * extreme amounts.
 */
using Tumbrix.Progression;

namespace Tumbrix.Tests;

public sealed class RewardsCheatsTests
{
    [Fact]
    public void Every_kind_of_reward_arrives_where_it_belongs_and_outlives_the_game()
    {
        string folder = Directory.CreateTempSubdirectory("tumbrix").FullName;
        string given;
        using (var menu = new MenuRun(data: folder))
        {
            menu.Services.Resolve<RewardsCheats>().GiveEverything();
            given = Owned(menu);
            // 1510 is the 1500 of a new player plus the 10 given.
            Assert.StartsWith("1510 coins, 10 stars, 10 10 10 10 power-ups, popper Usable 10, twin Usable 10", given);
            Assert.DoesNotContain("Locked", given);
            menu.Run.Frames(10);
        }
        // The first menu is disposed by now, so the second knows only what was written to the
        // folder.
        using (var menu = new MenuRun(data: folder))
            Assert.Equal(given, Owned(menu));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Amounts_at_both_ends_leave_nothing_below_zero()
    {
        using var menu = new MenuRun();
        Log.Handler = _ => { };
        var rewards = menu.Services.Resolve<RewardsManager>();
        Assert.All(rewards.Rewards, type => Assert.True(rewards.CanGive(type), $"Nobody gives {type}"));
        // The second int.MaxValue meets amounts that are already full, where a plain addition
        // would overflow to a negative number. False sorts before true, so the card unlocks come
        // last in each round.
        foreach (int amount in new[] { int.MinValue, -1, 0, int.MaxValue, int.MaxValue })
        foreach (var type in rewards.Rewards.OrderBy(type => type is UnlockCardRewardType))
            rewards.GiveReward(new(type, amount), EGameLocation.gift);
        Assert.StartsWith($"{int.MaxValue} coins, {int.MaxValue} stars, {int.MaxValue} ", Owned(menu));
        // The word power-ups has a hyphen of its own; without it, a hyphen left in the text means
        // a negative amount.
        Assert.DoesNotContain("-", Owned(menu).Replace("power-ups", ""));
        Assert.All(menu.Services.Resolve<ArmoryManager>().Cards, card =>
            Assert.True(card.Blueprints >= 0 && card.IsUsable, $"{card.Config} {card.Blueprints}")
        );
    }

    private static string Owned(MenuRun menu)
    {
        var wallet = menu.Services.Resolve<CurrencyManager>();
        var stars = menu.Services.Resolve<StarsManager>();
        var inventory = menu.Services.Resolve<InventoryManager>();
        var armory = menu.Services.Resolve<ArmoryManager>();
        return $"{wallet.Coins} coins, {stars.Stars} stars, {string.Join(" ", Enum.GetValues<EInventoryID>().Select(inventory.GetItems))} power-ups, "
            + string.Join(", ", armory.Cards.Select(card => $"{card.CardTrackingName} {card.State} {armory.GetNumberOfCards(card)}"));
    }
}
