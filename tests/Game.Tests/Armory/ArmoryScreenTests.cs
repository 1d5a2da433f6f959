/*
 * Plays the armory page through a running menu: cards are pressed, frames are stepped, and card
 * data, wallet and labels are compared. xUnit builds a new instance of the class for a test, so a
 * test starts with its own MenuRun, from which the managers are resolved. The private helpers at
 * the end find controls afresh in the page's tree, and Open has to come before those that look for
 * a card. A press changes the data at once while the page catches up over later frames, which is
 * why many checks stand before and after a run of frames. Some tests leave the page alone and
 * compare card numbers with the round that is built from them.
 */
using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class ArmoryScreenTests : IDisposable
{
    private readonly MenuRun m_Menu = new();
    private readonly ArmoryManager m_Armory;
    private readonly CurrencyManager m_Wallet;

    public ArmoryScreenTests()
    {
        m_Armory = m_Menu.Services.Resolve<ArmoryManager>();
        m_Wallet = m_Menu.Services.Resolve<CurrencyManager>();
    }

    public void Dispose() => m_Menu.Dispose();

    /// <summary>
    /// Payment and display are checked apart: level, coins and stars change with the press, while
    /// the label keeps the old level until the animation has run.
    /// </summary>
    [Fact]
    public void What_is_paid_is_paid_once_however_the_coins_fly()
    {
        var (card, other) = (m_Armory.GetSelectedCard(CardType.Cannon)!, m_Armory.GetSelectedCard(CardType.Mob)!);
        var stars = m_Menu.Services.Resolve<StarsManager>();
        foreach (var one in new[] { card, other })
            m_Armory.AddCards(one.Id, 10, EGameLocation.cheating);
        // Adding the difference sets the wallet to exactly 3000, whatever the player starts with.
        m_Wallet.AddCoins(3000 - m_Wallet.Coins, EGameLocation.cheating);
        int first = card.CurrentPrice;
        Open();

        Press(card, "UpgradeButton");
        Assert.Equal((2, 3000 - first, 2), (card.Level, m_Wallet.Coins, stars.Stars));
        // The data already says level 2 here; the label still says 1 because the coins are in the
        // air.
        Assert.Equal("1", Level(card));

        // The next level waits until this one has been shown.
        int second = card.CurrentPrice;
        // This press must do nothing, neither pay nor level up, since the first upgrade is still
        // being shown.
        Press(card, "UpgradeButton");
        Assert.Equal((2, 3000 - first), (card.Level, m_Wallet.Coins));
        m_Menu.Run.Frames(200);
        // The finished upgrade has opened the detail popup, which has to go before the card can be
        // pressed again.
        CloseDetail();
        Press(card, "UpgradeButton");
        Assert.Equal((3, 3000 - first - second, 5, "2"), (card.Level, m_Wallet.Coins, stars.Stars, Level(card)));

        // He leaves before they land.
        m_Menu.Menu.NavBarScreensController.SelectHomeScreen(false);
        // Sixty frames are spent away from the page, so the animation is cut off; on return the
        // label must show level 3 without a further payment.
        m_Menu.Run.Frames(60);
        Open();
        Assert.Equal(("3", 3000 - first - second, 5), (Level(card), m_Wallet.Coins, stars.Stars));
        Press(other, "UpgradeButton");
        // Something else refreshes all cards meanwhile.
        m_Menu.Run.Frames(5);
        // A refresh in mid-flight must not spoil the end result: the label reaches 2 and the coin
        // display agrees with the wallet.
        Upgrader(other).Refresh();
        m_Menu.Run.Frames(200);
        Assert.Equal(("2", m_Wallet.Coins), (Level(other), Page.Below<CoinsDisplay>()!.Amount));
    }

    [Fact]
    public void Who_leaves_in_the_flash_of_a_new_level_finds_the_card_in_its_colours()
    {
        var card = m_Armory.GetSelectedCard(CardType.Mob)!;
        m_Armory.AddCards(card.Id, 10, EGameLocation.cheating);
        m_Wallet.AddCoins(3000, EGameLocation.cheating);
        Open();
        var flash = Upgrader(card).Find("Figure/Flash")!.Get<Panel>()!;
        Press(card, "UpgradeButton");
        // Stops in the middle of the fade, where a flash that is merely abandoned would keep a
        // partial alpha and tint the card.
        m_Menu.Until(() => flash is { ActiveInTree: true, Alpha: > 0 and < 1 });
        // Switching the whole menu off interrupts the animation; the same panel is looked at again
        // after switching it on.
        m_Menu.Menu.Active = false;
        m_Menu.Run.Frames();
        m_Menu.Menu.Active = true;
        Open();
        Assert.Equal(0, flash.Alpha);
    }

    [Fact]
    public void A_payment_leaves_other_cards_to_videos_which_pay_in_parts()
    {
        // Videos of zero seconds let the reward come within the frames that the test steps.
        Files.Replace("services.json", """{ "ads": { "videoSeconds": 0 } }""");
        var (card, other) = (m_Armory.GetSelectedCard(CardType.Cannon)!, m_Armory.GetSelectedCard(CardType.Mob)!);
        while (card.Level < 90)
            m_Armory.CHEAT_LevelUp(card);
        foreach (var one in new[] { card, other })
            m_Armory.AddCards(one.Id, 1000, EGameLocation.cheating);
        m_Armory.MarkCardTierFeatureAsPresented();
        // Leaves one coin less than both prices together. With prices of 100 and 50 the wallet
        // holds 149: either card can be paid, but after the first 49 remain and the second needs a
        // video.
        m_Wallet.AddCoins(card.CurrentPrice + other.CurrentPrice - 1 - m_Wallet.Coins, EGameLocation.cheating);
        Open();
        Assert.True(Upgrader(other).Below<UbUnlockedState>()!.Find("UpgradeButton")!.Active);
        Press(card, "UpgradeButton");
        // The other card was not touched, so its button has to change because of the payment for
        // the first one.
        Assert.True(Upgrader(other).Below<UbUnlockedState>()!.Find("UpgradeWithRvButton")!.Active);
        Press(other, "UpgradeWithRvButton");
        m_Menu.Run.Frames(200);
        Assert.Equal((91, 2), (card.Level, other.Level));

        // Where a video pays less than the price, it takes two.
        int coins = m_Wallet.Coins;
        // Pays all but 10,000 of the price without taking coins. CurrentPrice is what remains to
        // be paid: the first video brings it from 10,000 to 1000 with the level unchanged, the
        // second covers the rest and gives level 92.
        m_Armory.SpendOnCardLevel(card, card.CurrentPrice - 10_000, shouldConsumeCoins: false);
        // The payment went past the page, so the card has to be told to show the button that fits.
        Upgrader(card).Refresh();
        Press(card, "UpgradeWithRvButton");
        m_Menu.Run.Frames(200);
        Assert.Equal((91, 1000, coins), (card.Level, card.CurrentPrice, m_Wallet.Coins));
        Press(card, "UpgradeWithRvButton");
        m_Menu.Run.Frames(200);
        Assert.Equal((92, coins), (card.Level, m_Wallet.Coins));
    }

    [Fact]
    public void New_cards_are_shown_once_and_their_page_takes_them_into_battle()
    {
        // One locked card is discovered and the other is left as it is, to compare what their
        // detail pages offer.
        var locked = m_Armory.GetCards(CardType.Champion).First(card => card.IsLocked);
        var still = m_Armory.GetCards(CardType.Mob).First(card => card.IsLocked);
        m_Armory.DiscoverCard(locked.Id, EGameLocation.diorama);
        Open();
        Assert.True(Upgrader(locked).Below<NotificationBadge>()!.ActiveInTree);
        // Opening the page scrolls down to the new card by itself; once the card has been
        // presented, the same call leaves the page at the top.
        Assert.True(Page.Below<Scroll>()!.Offset.Y > 0);
        Press(locked, "CardButton");
        m_Menu.Tap(DetailButton("Equip")!.Label!);
        CloseDetail();
        Assert.Same(locked, m_Armory.GetSelectedCard(CardType.Champion));

        m_Menu.Menu.NavBarScreensController.SelectHomeScreen(false);
        m_Menu.Run.Frames(60);
        // Leaving the page is what counts the new card as seen, hence the badge is gone at the
        // next visit.
        Assert.Empty(m_Armory.NotPresentedCards);
        Open();
        Assert.Null(Upgrader(locked).Below<NotificationBadge>());
        Assert.Equal(0, Page.Below<Scroll>()!.Offset.Y);
        Press(still, "CardButton");
        // A card that is still locked has no such button at all, as opposed to a disabled one.
        Assert.Null(DetailButton("Equip"));
        CloseDetail();

        m_Menu.Menu.NavBarScreensController.SelectHomeScreen(false);
        m_Menu.Run.Frames(60);
        // Naming a card type scrolls to its section even when nothing new is waiting.
        m_Menu.Menu.NavBarScreensController.SelectArmory(false, CardType.Champion);
        m_Menu.Run.Frames(60);
        Assert.True(Page.Below<Scroll>()!.Offset.Y > 0);
    }

    [Fact]
    public void What_the_player_buys_counts_in_the_next_battle()
    {
        var (cannon, mob) = (m_Armory.GetSelectedCard(CardType.Cannon)!, m_Armory.GetSelectedCard(CardType.Mob)!);
        var rounds = m_Menu.Services.Resolve<RoundManager>();
        (int Cannon, int Mob, int Health, float EnemySizesHisWavesBy) Next()
        {
            // A new round is built for each reading, because the levels are read from the round
            // and not from the cards.
            rounds.CreateRound(new([]), null);
            var (round, ally) = (rounds.CurrentRound!, rounds.CurrentRound!.MobsConfiguration.AllyMobParameters);
            return (round.CannonInfo!.Level, ally.Level, ally.Health, Content.Get<IncrementalData>("opponents/charge-speed")!.GetCurrentValue());
        }

        var before = Next();
        foreach (var card in new[] { cannon, mob })
            m_Armory.CHEAT_LevelUp(card);
        // The step is taken on the player's upgrade while Next reads the opponents' value, so the
        // test shows that the enemy grows along with it.
        Content.Get<IncrementalData>("upgrades/charge-speed")!.IncrementStep();
        var after = Next();
        Assert.Equal((before.Cannon + 1, before.Mob + 1), (after.Cannon, after.Mob));
        Assert.True(after.Health > before.Health && after.EnemySizesHisWavesBy > before.EnemySizesHisWavesBy, $"{before} {after}");
    }

    [Fact]
    public void Each_level_of_each_card_shows_a_better_number()
    {
        var stats = m_Menu.Services.Resolve<ArmoryCardStatDataCreationHelper>();
        // Ultimate cards are left out. The loop ends below MaxLevel since the last level has no
        // next value to compare.
        foreach (var card in m_Armory.Cards.Where(card => card.CardType != CardType.Ultimate))
            for (int level = 1; level < card.MaxLevel; level++)
                Assert.True(
                    stats
                        .Of(card, level, canBeUpgraded: true)
                        .Exists(stat =>
                            stat.Definition.NumberStyle.Format(stat.Value) != stat.Definition.NumberStyle.Format(stat.NextLevelValue!.Value)
                        ),
                    $"{card.Config} at level {level}"
                );
    }

    [Fact]
    public void A_mob_changes_the_fire_rate_by_what_its_card_says_and_leaves_the_cannons_number_alone()
    {
        var (stats, rounds) = (m_Menu.Services.Resolve<ArmoryCardStatDataCreationHelper>(), m_Menu.Services.Resolve<RoundManager>());
        var cannon = m_Armory.GetSelectedCard(CardType.Cannon)!;
        foreach (var mob in m_Armory.GetCards(CardType.Mob))
        {
            // Selection comes before the round, whose ally parameters are then those of this mob.
            m_Armory.SelectCard(mob);
            rounds.CreateRound(new([]), null);
            var fights = rounds.CurrentRound!.MobsConfiguration.AllyMobParameters;
            float Shown(CardStatType type) => stats.Of(mob, mob.Level, canBeUpgraded: false).Find(stat => stat.Definition.StatType == type).Value;
            // Modifiers are factors and the card shows percent: 1.1 in battle must read 110. The
            // cannon's own first number has to stay 7 whichever mob is selected.
            Assert.Equal(
                (7, 100 * fights.CannonFireRateModifier),
                (stats.Of(cannon, 1, canBeUpgraded: false)[0].Value, Shown(CardStatType.FireRate))
            );
            Assert.Equal(100 * fights.SpeedModifier, Shown(CardStatType.Speed), 0.01f);
        }
    }

    [Fact]
    public void A_better_cannon_gains_more_than_its_enemies()
    {
        foreach (var card in m_Armory.GetCards(CardType.Cannon))
        {
            var cannon = m_Menu.Services.Resolve<CannonConfigs>().GetConfig(card.ReferenceId);
            // Firepower divided by the difficulty that the level adds. With 12 units per second
            // and an addition of 0.2 the advantage is 12 / 1.2 = 10.
            float Advantage(int level) => cannon.AmountOfUnitsPerSecond(level) / (1 + cannon.DifficultyAddition(level, card.MaxLevel));
            // The first upgrade must bring more than 5 percent, so from 10 to above 10.5; for
            // later levels any gain will do.
            Assert.True(Advantage(2) > 1.05f * Advantage(1), $"{card.Config}: the first level can't be felt");
            for (int level = 2; level <= card.MaxLevel; level++)
                Assert.True(Advantage(level) > Advantage(level - 1), $"{card.Config} at level {level}");
        }
    }

    [Fact]
    public void Cards_that_are_won_are_presented_one_after_the_other_and_nobody_waits_for_ever()
    {
        var (rewards, emitter) = (m_Menu.Services.Resolve<RewardsManager>(), m_Menu.Services.Resolve<RewardsEmitter>());
        int done = 0;
        // Gives the card first and then starts its presentation; the callback counts presentations
        // that have ended.
        void Win(string card)
        {
            var reward = new RewardDefinition(Content.Get<UnlockCardRewardType>($"rewards/unlock/{card}"), 1);
            rewards.GiveReward(reward, EGameLocation.gift);
            emitter.EmitParticles(reward, default, onAllParticlesEnd: () => done++);
        }

        Win("twin");
        Win("cap");
        foreach (string name in new[] { "Twin", "Cappy" })
        {
            m_Menu.Until(() => m_Menu.Frame.IsOpen<CardUnlockedSequenceScreen>());
            var screen = m_Menu.Frame.GetScreen<CardUnlockedSequenceScreen>()!;
            // The count is still 0 at the second screen too, so the first callback does not come
            // before the second card is shown.
            Assert.Equal((name, 0), (screen.AllBelow(new List<Text>())[0].Value, done));
            m_Menu.Run.Frames(30);
            m_Menu.Tap(screen);
            m_Menu.Until(() => !m_Menu.Frame.IsOpen<CardUnlockedSequenceScreen>());
        }
        m_Menu.Until(() => done == 2);

        Win("nut");
        m_Menu.Run.Frames(30);
        // Hiding the menu while the third card is under way must still call back, or whoever waits
        // for it would be stuck.
        m_Menu.Menu.Hide();
        Assert.Equal(3, done);
    }

    private ArmoryScreen Page => m_Menu.Menu.Below<ArmoryScreen>()!;

    /// <summary>
    /// Steps sixty frames after the selection so that the page has settled before anything is read
    /// or tapped.
    /// </summary>
    private void Open()
    {
        m_Menu.Menu.NavBarScreensController.SelectArmory(false);
        m_Menu.Run.Frames(60);
    }

    /// <summary>
    /// Waits for the detail popup before searching it, so null means that the popup is there but
    /// has no such button.
    /// </summary>
    private Button? DetailButton(string name)
    {
        m_Menu.Until(m_Menu.Frame.IsOpen<ArmoryCardDetailSelector>);
        return m_Menu.Frame.GetTopPopup()!.AllBelow(new List<Button>()).Find(button => button.Name == name);
    }

    /// <summary>
    /// Waits until the popup is out of sight, since it could otherwise take the next tap.
    /// </summary>
    private void CloseDetail()
    {
        m_Menu.Tap(DetailButton("Close")!);
        m_Menu.Until(() => !m_Menu.Frame.IsVisible<ArmoryCardDetailSelector>());
    }

    private ArmoryCardUpgrader Upgrader(CardData card) => Page.AllBelow(new List<ArmoryCardUpgrader>()).Find(upgrader => upgrader.Card == card)!;

    /// <summary>
    /// Reads the text on the card, which may lag behind card.Level during an animation.
    /// </summary>
    private string Level(CardData card) =>
        Upgrader(card).Below<CardVisual>()!.AllBelow(new List<Text>()).Find(text => text.Name == "LevelValue")!.Value;

    /// <summary>
    /// Scrolls the card into view and taps. It does not check that the button reacts, which lets a
    /// test press one that should be ignored.
    /// </summary>
    private void Press(CardData card, string button)
    {
        Page.Below<Scroll>()!.FocusTo(Upgrader(card));
        m_Menu.Tap(Upgrader(card).AllBelow(new List<Button>()).Find(b => b.Name == button)!);
    }
}
