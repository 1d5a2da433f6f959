/*
 * Checks the player's cards: which are usable and selected, how levels, copies and blueprints are
 * paid for, and how all this is saved, merged and read back. PlayerRun supplies the armory,
 * wallet, data and recorded analytics, either for a new player or on top of a given record.
 * Changes go through the Armory, and the tests then read the cards, the events raised or the saved
 * record. The last test needs no armory action and covers the parsing of the economy table.
 */
using Tumbrix.Progression;

namespace Tumbrix.Tests;

public sealed class ArmoryTests
{
    [Fact]
    public void A_new_player_plays_with_the_last_card_that_is_free()
    {
        using var run = new PlayerRun();
        Assert.Equal("1 Usable,2 Locked,3 Usable,11 Usable,21 Usable,31 Locked", string.Join(",", run.Armory.Cards.Select(c => $"{c.Id} {c.State}")));
        // Cards 1 and 3 are both usable in the first deck and the later one wins. The -1 marks a
        // deck that has no usable card.
        Assert.Equal([3, 11, 21, -1], run.Data.GetSelectedCards().Select(c => c?.Id ?? -1));
        run.Data.Persist();
        string saved = Json.Record.Write(run.Record);
        // The saved text is compared literally, so renaming or reordering a saved field fails
        // here, as it would break the records players already have.
        Assert.Contains(
            """{"Key":0,"Value":{"FrontCardId":3,"AmountOfCardsPerId":[{"Key":1,"Value":0},{"Key":2,"Value":0},{"Key":3,"Value":0}]}}""",
            saved
        );
        Assert.Contains(
            """{"Id":2,"State":{"IsUnlocked":false,"RemainingCoinsToLevelUp":100,"Level":1,"Tier":0,"RvsUsedToLevelUp":0,"Blueprints":0,"State":1}}""",
            saved
        );
    }

    /// <summary>
    /// With nothing usable, the first card of each of the first three decks is opened, while card
    /// 31 stays out. Card 1 is also lifted to level 1 and tier 0 and gets the full price of 100, as
    /// a remaining price of 0 would make no sense there.
    /// </summary>
    [Fact]
    public void A_record_with_every_card_locked_and_at_level_zero_can_be_played()
    {
        var record = new SerializableArmory
        {
            Cards =
            [
                .. new[] { 1, 2, 3, 11, 21, 31 }.Select(id => new SerializableCard(id, new(0, false, 0, -1, 0, 0, CardState.ECardState.Locked))),
            ],
        };
        using var run = new PlayerRun(record);
        Assert.Equal([1, 11, 21, -1], run.Data.GetSelectedCards().Select(c => c?.Id ?? -1));
        Assert.Equal((1, 0, 100), (run[1].Level, run[1].Tier, run[1].CurrentPrice));
    }

    [Fact]
    public void The_last_level_is_reached_and_shown_without_an_error()
    {
        using var run = new PlayerRun();
        var errors = new List<string>();
        // Collects each line the handler gets, whatever its kind, so even a mere warning fails the
        // test.
        Log.Handler = line => errors.Add(line.Text);
        var card = run[1];
        while (!card.IsMaxLevel)
            run.Armory.CHEAT_LevelUp(card);
        // At the last level there is no next price, so the card goes on showing 250, the price of
        // the step from 2 to 3. The required copies stay at those of level 2 in the same way.
        Assert.Equal((3, 250), (card.Level, card.LevelPrice));
        Assert.Equal(card.RequiredCardsToLevelUpByLevel(2), card.RequiredCardsToLevelUp);
        Assert.Empty(errors);
    }

    [Fact]
    public void A_level_is_paid_in_parts_and_takes_copies()
    {
        using var run = new PlayerRun();
        var card = run[1];
        var heard = new List<string>();
        run.Armory.OnCardsConsumed.Listen(new(), (id, amount) => heard.Add($"{amount} copies of {id}"));
        run.Armory.OnCoinsSpentOnCardLevelUp.Listen(new(), coins => heard.Add($"{coins} coins"));
        run.Armory.OnCardLevelUp.Listen(new(), c => heard.Add($"level {c.Level}"));
        run.Armory.OnCardTierUp.Listen(new(), tier => heard.Add($"tier {tier}"));

        // The whole price of 100 is offered, but without a copy of the card nothing is taken.
        run.Armory.SpendOnCardLevel(card, 100, shouldConsumeCoins: true);
        Assert.Equal(1500, run.Wallet.Coins);
        run.Armory.AddCards(1, 3, EGameLocation.mission);
        // Lowers the price from 100 to 60 without touching the wallet, which is why no coins are
        // heard for it.
        run.Armory.SpendOnCardLevel(card, 40, shouldConsumeCoins: false);
        run.Armory.SpendOnCardLevel(card, 10, shouldConsumeCoins: true);
        Assert.Equal((1, 50, 0.5f), (card.Level, card.CurrentPrice, card.Progress));
        // Of the 900 offered only the missing 50 are taken. The wallet has then paid 10 + 50 and
        // stands at 1440, one of three copies is used up, and the next price is 250.
        run.Armory.SpendOnCardLevel(card, 900, shouldConsumeCoins: true);
        Assert.Equal(["10 coins", "50 coins", "1 copies of 1", "level 2", "tier 1"], heard);
        Assert.Equal((2, 250, 2, 1440), (card.Level, card.CurrentPrice, run.Armory.GetNumberOfCards(card), run.Wallet.Coins));

        var (name, values) = run.Analytics.Events[^1];
        // The cost is that of the last payment alone, not the sum of all parts.
        Assert.Equal(
            ("unit_upgrade", "coins", 50, 1, 1, "1:2,2:1,3:1,11:1,21:1,31:1"),
            (name, values!["upgrade_type"], values["cost"], values["cost_rvs"], values["cost_cards"], values["armory_sync"])
        );
    }

    [Fact]
    public void Blueprints_gathered_before_count_and_make_a_card_usable()
    {
        using var run = new PlayerRun();
        var card = run[31];
        run.Armory.AddBlueprints(31, 4, EGameLocation.gift);
        run.Armory.DiscoverCard(31, EGameLocation.diorama);
        Assert.True(card.IsDiscovered);
        run.Armory.AddBlueprints(31, 6, EGameLocation.gift);
        // The card needs 10 blueprints, and 4 + 6 have already reached that. These 6 are surplus
        // and leave the count at 10.
        run.Armory.AddBlueprints(31, 6, EGameLocation.gift);
        Assert.Equal((true, 10), (card.IsUsable, card.Blueprints));
        // The card is listed twice, once for being discovered and once for becoming usable. It
        // still isn't selected on its own.
        Assert.Equal([card, card], run.Armory.CardsToPresent);
        Assert.Null(run.Armory.GetSelectedCard(CardType.Ultimate));
    }

    /// <summary>
    /// For card 1 the higher level wins together with its price, but the larger number of copies,
    /// 3, is kept from the other side. For card 2 the levels are equal, so the lower remaining
    /// price of 70 and the usable state win.
    /// </summary>
    [Fact]
    public void Two_devices_lose_nothing()
    {
        SerializableArmory Copy(params (int Id, int Level, int Remaining, CardState.ECardState State, int Copies)[] cards) =>
            new()
            {
                Cards = [.. cards.Select(c => new SerializableCard(c.Id, new(c.Level, false, c.Remaining, 0, 0, 0, c.State)))],
                Decks = [new(CardType.Cannon, new(cards[0].Id, [.. cards.Select(c => new KeyValuePair<int, int>(c.Id, c.Copies))]))],
            };
        // Card 9 is one that this version of the game doesn't have.
        var other = Copy(
            (2, 1, 70, CardState.ECardState.Usable, 4),
            (1, 2, 250, CardState.ECardState.Usable, 1),
            (9, 7, 5, CardState.ECardState.Usable, 2)
        );
        var own = Copy((1, 1, 40, CardState.ECardState.Usable, 3), (2, 1, 90, CardState.ECardState.Locked, 0));
        own.MergeWith(other);
        // Opens and saves the merged record once, to prove that the game's own saving doesn't drop
        // card 9.
        using (var run = new PlayerRun(own))
            run.Data.Persist();

        using var next = Reload(own);
        Assert.Equal((2, 250, 3), (next[1].Level, next[1].CurrentPrice, next.Armory.GetNumberOfCards(next[1])));
        Assert.Equal((true, 70, 4), (next[2].IsUsable, next[2].CurrentPrice, next.Armory.GetNumberOfCards(next[2])));
        Assert.Equal((7, 2), (next.Record.Find(9)!.Level, next.Record.GetDeck(CardType.Cannon).GetAmountOfCards(9)));

        // Goes through the text form into an empty record, so only what is really written can come
        // back.
        static PlayerRun Reload(SerializableArmory record)
        {
            string text = Json.Record.Write(record);
            var read = new SerializableArmory();
            Json.Record.Fill(read, text);
            return new(read);
        }
    }

    /// <summary>
    /// Id 77 belongs to no card. The calls must neither throw nor add a card, and must record no
    /// transaction.
    /// </summary>
    [Fact]
    public void A_card_that_no_longer_exists_is_left_alone()
    {
        using var run = new PlayerRun();
        run.Armory.AddCards(77, 5, EGameLocation.gift);
        run.Armory.DiscoverCard(77, EGameLocation.gift);
        run.Armory.AddBlueprints(77, 5, EGameLocation.gift);
        Assert.Equal(6, run.Armory.Cards.Count);
        Assert.Empty(run.Analytics.Transactions);
    }

    /// <summary>
    /// A line holds the id, the unlock level, the blueprints and then the cost of each level.
    /// Spaces are allowed, and a bad line is reported by its number while the lines after it are
    /// still read.
    /// </summary>
    [Fact]
    public void The_economy_table_is_read_line_by_line()
    {
        using var run = new PlayerRun();
        var economy = new CardsEconomyConfig();
        Assert.Equal(["line 3 is no line of numbers: 'x,1'"], economy.Read("1,2,3\n 5 , 0,0,100,250\r\nx,1\n7,3,10\n"));
        Assert.Equal([100, 250], economy.GetUpgradeLevelCosts(5));
        Assert.Equal((0, 3, 10), (economy.GetUpgradeLevelCosts(7).Count, economy.GetUnlockLevel(7), economy.GetBlueprints(7)));
        var card = new CardProgressionConfig(economy.GetUpgradeLevelCosts(5), economy.UpgradeLevelCards, 0);
        // Two costs make three levels, and asking for the cost at the last level gives the last
        // one again.
        Assert.Equal((3, 100, 250, 250, 3), (card.MaxLevel, card.GetCost(1), card.GetCost(2), card.GetCost(3), card.GetCardsToLevelUp(4)));
    }
}
