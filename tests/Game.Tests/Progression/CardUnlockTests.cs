/*
 * Checks when ArmoryCardUnlocker opens, hides or explains cards, depending on the player's base,
 * the running season and the prelude season's chapters. The unlocker is created and not kept,
 * since it acts on events of the objects it was given. Tests therefore set up the seasons first,
 * create the unlocker, and then advance the base or raise the season manager's event. Results are
 * read from the cards in the PlayerRun.
 */
using Tumbrix.Battle;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Tests;

public sealed class CardUnlockTests
{
    /// <summary>
    /// ISeasonsManager is listed again so that calls through the interface reach the members
    /// declared here and not those of the base class.
    /// </summary>
    private sealed class Events : NullSeasonsManager, ISeasonsManager
    {
        public bool IsSeasonOn;
        public new bool IsInitialized { get; private set; }
        /// <summary>
        /// The current season is the second in the list, so at least two must be added before this
        /// is read.
        /// </summary>
        public new SeasonConfig? CurrentSeasonConfig => Settings.Seasons[1];
        public List<int> Blacklist = [];
        public new IReadOnlyList<int> CurrentSeasonCardBlacklist => Blacklist;
        bool ISeasonsManager.IsFeatureEnabled => IsSeasonOn;

        /// <summary>
        /// The flag is set before the event, since listeners look at it when they are called.
        /// </summary>
        public void Begin()
        {
            IsInitialized = true;
            AskForConditions();
        }

        /// <summary>
        /// Raises the event without marking the manager as initialized, which lets a test ask too
        /// early.
        /// </summary>
        public void AskForConditions() => OnManagerInitialized.Invoke();
    }

    /// <summary>
    /// Chapters count from 0, so with 1 as the current index the cards of chapter 0 are past.
    /// </summary>
    private sealed class SecondChapter(IReadOnlyList<(int, CardConfig)> cards) : NullPreludeSeasonManager, IPreludeSeasonManager
    {
        bool IPreludeSeasonManager.IsFeatureEnabled => true;
        int IPreludeSeasonManager.CurrentChapterIndex => 1;
        IReadOnlyList<(int Chapter, CardConfig Card)> IPreludeSeasonManager.CardsUnlockedPerChapterByPreludeSeason => cards;
    }

    // Card 2 is won with segment 3 of the base, card 31 with segment 4 and 10 blueprints.
    [Fact]
    public void The_base_unlocks_cards_as_it_grows()
    {
        using var run = new PlayerRun();
        var events = new Events();
        _ = new ArmoryCardUnlocker(run.Meta, run.Armory, events, new NullPreludeSeasonManager(), new());
        var dioramas = new DioramaManager(new(), run.Provider, run.Diorama, new BonusLevelManager(new()), new FakeConfig(), new());
        Assert.Equal("Base 1", run[2].GetUnlockConditionText(dioramas, run.Meta.MetaProgress));
        Assert.Equal("Blueprints from base 1", run[31].GetUnlockConditionText(dioramas, run.Meta.MetaProgress));
        // Spending adds up: 25 stops within segment 3, 10 more finish it and open card 2, and the
        // last 5 finish segment 4. Card 31 is then only discovered, as it still lacks its
        // blueprints.
        run.Diorama.IncrementProgress(25, run.Provider);
        // Nor does a start give the card of the segment that is still being built.
        events.AskForConditions();
        Assert.True(run[2].IsLocked);
        run.Diorama.IncrementProgress(10, run.Provider);
        Assert.Equal((true, true), (run[2].IsUsable, run[31].IsLocked));
        run.Diorama.IncrementProgress(5, run.Provider);
        Assert.True(run[31].IsDiscovered);
        Assert.Equal("UnlockByDiorama", run.Analytics.Transactions[0].subPlacement);
    }

    /// <summary>
    /// Season -1 is past, 0 is current and 1 is yet to come. A past season leaves the card to the
    /// base, which has grown far enough to open it; the current one names its free or paid track as
    /// the condition; a coming one hides the card.
    /// </summary>
    [Theory]
    [InlineData(0, false, UnlockConditionType.SeasonFree, false)]
    [InlineData(0, true, UnlockConditionType.SeasonPass, false)]
    [InlineData(1, false, UnlockConditionType.UnlockDioramaSection, true)]
    [InlineData(-1, false, UnlockConditionType.UnlockDioramaSection, false)]
    public void A_card_of_a_season_waits_for_it(int season, bool isPremium, UnlockConditionType condition, bool isHidden)
    {
        using var run = new PlayerRun();
        // Card 99 doesn't exist, and its place on the blacklist must do no harm.
        var events = new Events { IsSeasonOn = true, Blacklist = [3, 99] };
        for (int i = -1; i <= 1; i++)
            events.Settings.Seasons.Add(
                new()
                {
                    Year = 2030,
                    Month = 5 + i,
                    RewardListConfig = new(),
                }
            );
        var reward = new SeasonRewardDefinition { RewardTypeDef = new UnlockCardRewardType { CardConfig = run[2].Config } };
        // Adding 1 turns the season into a list index, so that 0 meets the entry that Events calls
        // current.
        events
            .Settings.Seasons[season + 1]
            .RewardListConfig.SeasonStepDefinitions.Add(isPremium ? new() { PremiumRewardDefinition = reward } : new() { RewardDefinition = reward });
        _ = new ArmoryCardUnlocker(run.Meta, run.Armory, events, new NullPreludeSeasonManager(), new());
        run.Diorama.SetIndex(1, run.Provider.GetDioramaConfiguration(1));
        events.AskForConditions();
        // The base has already passed card 2's segment, yet nothing may be opened or hidden until
        // the seasons are known.
        Assert.True(run[2].IsLocked && !run[3].IsHidden);
        events.Begin();
        Assert.Equal((condition, isHidden, season == -1), (run[2].UnlockCondition.ConditionType, run[2].IsHidden, run[2].IsUsable));
        Assert.True(run[3].IsHidden);
    }

    [Fact]
    public void A_card_of_a_past_chapter_is_made_up_for()
    {
        using var run = new PlayerRun();
        var events = new Events();
        _ = new ArmoryCardUnlocker(run.Meta, run.Armory, events, new SecondChapter([(0, run[2].Config), (1, run[31].Config)]), new());
        events.Begin();
        // Card 2 belongs to chapter 0, which is over, so it is given at once. Card 31 waits for
        // chapter 1.
        Assert.Equal((true, new(UnlockConditionType.PreludeSeasonChapter, 1)), (run[2].IsUsable, run[31].UnlockCondition));
    }
}
