/*
 * Checks booster packs from reward to opened cards, and with them the drops after levels, the
 * tier-up popup, the roulette and the season pass offer. The game runs on a temporary data folder
 * that outlives a single run, so Restart can end the game and start it again on the same saves.
 * Give hands out a reward through the RewardsManager, after which a test either opens packs
 * directly on the controller or lets the RewardsEmitter show them on screen. Results that depend
 * on chance are rolled many times and compared with a range.
 */
using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class BoosterPacksTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("tumbrix").FullName;
    /// <summary>
    /// Replaced by Restart, so services are resolved through it at each use and a manager kept from
    /// before belongs to a game that has ended.
    /// </summary>
    private MenuRun m_Menu;

    public BoosterPacksTests() => m_Menu = new(data: m_Folder);

    private ArmoryBoosterPackController Packs => Get<ArmoryBoosterPackController>();
    private ArmoryManager Armory => Get<ArmoryManager>();
    /// <summary>
    /// Copies held of all cards together; it starts at 0, so it shows directly what packs have
    /// given.
    /// </summary>
    private int Copies => Armory.Cards.Sum(Armory.GetNumberOfCards);

    public void Dispose()
    {
        // The game works in the folder and has to end before the folder is deleted.
        m_Menu.Dispose();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void Packs_come_back_in_order_and_one_of_an_unknown_kind_stays_unseen()
    {
        Give("packs/green", purchase: EconomyTracking.CreateProductParameters("bundle", "XTS", "1", 2));
        Give("pack-premium");
        // Puts an entry that this game has no config for in front of the saved list, as if a
        // different version had written it.
        Prefs.Set(
            ArmoryBoosterPackController.PacksKey,
            Prefs.Text(ArmoryBoosterPackController.PacksKey).Replace("[", """[{"PackId":"later","ConfigID":99},""")
        );
        Restart();

        Assert.Equal(
            [("Green", false), ("Blue", true)],
            Packs.CollectedBoosterPacks.Select(pack => (pack.BoosterPackConfig.PackName, pack.IsPremiumPack))
        );
        // Blue was collected last and is opened first.
        Assert.Equal("Blue", Packs.OpenBoosterPack().CollectedPack.BoosterPackConfig.PackName);
        // Opening alone does not remove a pack, giving its cards does. The unknown entry is not
        // counted, so the loop ends with it still in the save.
        while (Packs.CollectedBoosterPacksAmount > 0)
            Packs.GivePackCard(Packs.OpenBoosterPack());
        Assert.Equal("later", PersistenceUtils.LoadData<List<BoosterPackData>>(ArmoryBoosterPackController.PacksKey)!.Single().PackId);
    }

    /// <summary>
    /// Rolls one pack a hundred times. The numbers are the kinds of usable cards in a roll, the
    /// smallest and largest amount of one kind, and whether blueprints may come.
    /// </summary>
    [Theory]
    [InlineData("packs/blue", 4, 5, 8, false)]
    [InlineData("packs/gold-premium", 8, 20, 26, true)]
    public void A_pack_holds_copies_of_usable_cards_and_blueprints_of_discovered_ones(
        string reward,
        int kinds,
        int least,
        int most,
        bool hasBlueprints
    )
    {
        foreach (var card in Armory.Cards.Take(10))
            card.SetUsable();
        var plan = Armory.Cards.Last(card => card.IsLocked && !card.IsHidden);
        plan.Data.State = CardState.ECardState.Discovered;
        Give(reward);
        // The discovered card is put on the pack's blacklist, and the premium pack must
        // nevertheless bring its blueprint.
        Packs.CollectedBoosterPacks[0].BoosterPackConfig.BlackList = new() { Cards = [plan.Config] };

        var rolls = Enumerable.Range(0, 100).Select(_ => Packs.OpenBoosterPack()).ToList();
        Assert.All(rolls, roll => Assert.Equal(kinds, roll.Cards.Keys.Count(card => card.IsUsable)));
        var amounts = rolls.SelectMany(roll => roll.Cards.Values).ToList();
        // Both ends of the range must really turn up. A hundred rolls of at least four kinds give
        // 400 amounts or more, so missing one end by chance is very unlikely.
        Assert.Equal((least, most), (amounts.Min(), amounts.Max()));
        // Blueprints are expected in about half of the rolls, with 35 to 65 of 100 accepted; for
        // the other pack the range is 0 to 0.
        Assert.InRange(rolls.Count(roll => roll.Blueprints.ContainsKey(plan)), hasBlueprints ? 35 : 0, hasBlueprints ? 65 : 0);
    }

    [Fact]
    public void A_pack_gives_its_cards_once()
    {
        Give("pack");
        var opened = Packs.OpenBoosterPack();
        Packs.GivePackCard(opened);
        // The same opened pack is handed in twice, and after a restart the copies must equal one
        // helping.
        Packs.GivePackCard(opened);
        Restart();
        Assert.Equal((opened.Cards.Values.Sum(), 0), (Copies, Packs.CollectedBoosterPacksAmount));
    }

    [Fact]
    public void Taps_hurry_all_packs_through_and_the_time_is_as_before()
    {
        bool isDone = false;
        var reward = Give("pack", amount: 3);
        Get<RewardsEmitter>().EmitParticles(reward, default, onAllParticlesEnd: () => isDone = true);
        float fastest = 0;
        // The limit keeps the test from hanging if the callback does not come.
        for (int i = 0; i < 200 && !isDone; i++)
        {
            m_Menu.Tap(m_Menu.Frame.GetScreen<BoosterPackOpeningSelector>()!);
            fastest = MathF.Max(fastest, Time.Scale);
        }
        Assert.Equal((true, 0, 5f, 1f), (isDone, Packs.CollectedBoosterPacksAmount, fastest, Time.Scale));
        // Three packs of three kinds with 5 to 8 copies make 45 to 72.
        Assert.InRange(Copies, 3 * 3 * 5, 3 * 3 * 8);
    }

    [Fact]
    public void An_opening_that_is_cut_off_keeps_its_pack_and_gives_the_time_back()
    {
        Get<RewardsEmitter>().EmitParticles(Give("pack"), default);
        var screen = m_Menu.Frame.GetScreen<BoosterPackOpeningSelector>()!;
        // Taps until time runs faster, so that closing the screen has a changed scale to restore.
        for (int i = 0; i < 50 && Time.Scale <= 1; i++)
            m_Menu.Tap(screen);
        screen.UI_Close();
        m_Menu.Until(() => screen.State == ScreenState.Closed && Time.Scale == 1);
        // All or nothing: either no copies were given and the pack is still there, or they were
        // given and it is gone.
        Assert.Equal(Copies == 0 ? 1 : 0, Packs.CollectedBoosterPacksAmount);
    }

    /// <summary>
    /// Columns are the level of the first card, the expected pack, and the least and most drops in
    /// 1000 levels. Three in ten means about 300, so 250 to 340 leaves room for chance; at card
    /// level 2 nothing may drop.
    /// </summary>
    [Theory]
    [InlineData(2, "", 0, 0)]
    [InlineData(3, "Blue", 250, 340)]
    [InlineData(50, "Violet", 250, 340)]
    public void Three_levels_of_ten_bring_a_pack_of_the_players_tier(int cardLevel, string kind, int least, int most)
    {
        while (Armory.Cards[0].Level < cardLevel)
            Armory.CHEAT_LevelUp(Armory.Cards[0]);
        Give("pack");
        var events = new GameEventsDispatcher();
        var drops = m_Menu.Services.New<EndLevelSequenceBoosterPackRewardProvider>(events);
        drops.Initialize();
        List<CollectableReward> rewards = [];
        for (int level = 0; level < 1000; level++)
        {
            // The phase is announced anew before each of the thousand levels, as the provider was
            // given this dispatcher.
            events.SetPhase(GamePhase.GAME);
            drops.AddNormalRewardsForLevel(rewards);
        }
        Assert.InRange(rewards.Count, least, most);
        Assert.All(rewards, reward =>
            Assert.Equal(kind, ((CardsPackRewardTypeDefinition)reward.RewardDefinition.RewardTypeDef!).BoosterPack!.PackName)
        );
    }

    /// <summary>
    /// A popup that is asked for while another is running or closing must not be lost: the
    /// callbacks are counted, one for each request.
    /// </summary>
    [Fact]
    public void A_tier_up_is_shown_whether_the_popup_is_running_closing_or_long_closed()
    {
        int shown = 0;
        void TierUp() => CardTierUpSelectorPopup.Present(m_Menu.Frame, new(Armory.Cards[0], 0, () => shown++));
        // Taps Continue whenever it is there and otherwise steps a frame, for at most 500 rounds.
        void WatchUntil(Func<bool> end)
        {
            for (int i = 0; i < 500 && !end(); i++)
                if (
                    m_Menu.Frame.Below<CardTierUpSequenceController>()?.AllBelow(new List<Button>()).Find(button => button.Name == "Continue") is
                    { } button
                )
                    m_Menu.Tap(button);
                else
                    m_Menu.Run.Frames();
            Assert.True(end());
        }

        TierUp();
        TierUp();
        // Stops exactly while the popup is closing, the moment at which the third request is made.
        WatchUntil(() => m_Menu.Frame.GetScreen<CardTierUpSelectorPopup>()!.State == ScreenState.Closing);
        TierUp();
        WatchUntil(() => shown == 3);
        TierUp();
        WatchUntil(() => shown == 4);
    }

    [Fact]
    public void A_spin_that_the_game_does_not_live_to_finish_pays_once_and_the_wheel_rests()
    {
        var clock = new FakeClock();
        var pack = new RewardDefinition(Content.Get<RewardTypeDefinition>("rewards/pack"), 1);
        // The slot at index 1 carries the weight and the reward, so the spin's outcome is known.
        var wheel = new RouletteConfig { Tiers = [new() { Slots = [new(), new() { Weight = 1, RewardDefinitions = [pack] }] }] };
        // Stands for a new start of the game: a fresh manager on the same clock and saves, which
        // finishes a spin left open by the one before.
        RouletteManager Start()
        {
            var started = new RouletteManager(
                new() { EnableSpinWheel = true, CooldownInSeconds = 60 },
                wheel,
                clock,
                Armory,
                Get<RewardsManager>(),
                new()
            );
            started.Initialize();
            started.FinishSpin();
            return started;
        }

        Assert.Equal(1, Start().BeginSpin());
        // This start pays for the abandoned spin; the next one must find nothing left to pay,
        // hence one pack.
        Start();
        var roulette = Start();
        Assert.Equal((1, false, 60), (Packs.CollectedBoosterPacksAmount, roulette.CanSpin, roulette.GetCoolDownTime().TotalSeconds));

        // It was spun on a clock that was ahead.
        clock.Now -= TimeSpan.FromDays(365);
        // With the clock set back a year, the remaining time would be 365 days and a minute. The
        // tick cuts it to the 60 seconds of a full cooldown, and a further start sees the same.
        roulette.Tick();
        Assert.Equal((false, 60), (roulette.CanSpin, Start().GetCoolDownTime().TotalSeconds));

        int told = 0;
        // Two ticks follow the end of the cooldown, but the listener may be told once.
        roulette.OnCoolDownFinished.Listen(new(), () => told++);
        clock.Now += TimeSpan.FromSeconds(60);
        roulette.Tick();
        roulette.Tick();
        Assert.Equal((1, true), (told, roulette.CanSpin));
        // The cooldown is over, but without any weight there is nothing to land on.
        wheel.Tiers[0].Slots[1].Weight = 0;
        Assert.False(roulette.CanSpin);
    }

    [Fact]
    public void The_pass_is_offered_only_for_a_card_that_it_holds()
    {
        var offer = Get<IReadOnlyList<ILockedCardOffer>>().OfType<SeasonPassCardOffer>().Single();
        var card = Armory.GetCard(Content.Get<CardConfig>("cards/bat")!.Id)!;
        card.MarkAsLockedByPremiumSeason();
        Assert.True(offer.Offers(card));
        card.ClearSeasonConditions();
        Assert.False(offer.Offers(card));
    }

    private T Get<T>()
        where T : class => m_Menu.Services.Resolve<T>();

    /// <summary>
    /// Returns the reward so that a test can pass the same one to the emitter for its presentation.
    /// </summary>
    private RewardDefinition Give(string name, int amount = 1, Dictionary<string, object>? purchase = null)
    {
        var reward = new RewardDefinition(Content.Get<RewardTypeDefinition>("rewards/" + name), amount);
        Get<RewardsManager>().GiveReward(reward, EGameLocation.gift, extraParams: purchase);
        return reward;
    }

    /// <summary>
    /// Ends the old game before the new one opens the same folder.
    /// </summary>
    private void Restart(Action? meanwhile = null)
    {
        m_Menu.Dispose();
        meanwhile?.Invoke();
        m_Menu = new(data: m_Folder, waitsForHome: false);
    }
}
