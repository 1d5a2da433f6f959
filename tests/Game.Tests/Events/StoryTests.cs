/*
 * Covers story levels in three steps: the price of a level from bare settings, the way from
 * playing to a finished chapter, and the rewards for cards already usable. The last two run in a
 * whole menu and reach the story through StoryOf. Results of a level are sent through the
 * GameEventsDispatcher, as the story changes a level's state only when it hears of one.
 */
using Tumbrix.Battle;
using Tumbrix.Events;
using Tumbrix.Progression;

namespace Tumbrix.Tests;

public sealed class StoryTests
{
    /// <summary>
    /// Tiers outside the two multipliers use the nearest: -1 takes 1.5 and 9 takes 0.5. Unlocking
    /// gives 5 x 1.5 = 7.5, so 8, and 5 x 0.5 = 2.5, so 2; a replay gives 1.5, so 2, and 4.5, so 4.
    /// </summary>
    [Theory]
    [InlineData(-1, false, 8)]
    [InlineData(1, false, 2)]
    [InlineData(9, true, 2)]
    [InlineData(0, true, 4)]
    public void A_cost_follows_the_tier_and_rounds_halves_to_even(int tier, bool replay, int cost)
    {
        var level = new StoryLevelSettings
        {
            UnlockCost = 5,
            ReplayCost = 3,
            AmountsModifier = new() { TierCostMultipliers = [1.5f, 0.5f] },
        };
        Assert.Equal(cost, level.GetCost(tier, replay));
    }

    [Fact]
    public void Only_a_win_completes_a_level_and_the_last_tier_stays_done()
    {
        using var menu = new MenuRun(player: "day-60");
        var story = StoryOf(menu);
        var chapter = story.DefaultChapter;
        var level = chapter.CurrentLevel!;
        var events = menu.Services.Resolve<GameEventsDispatcher>();

        level.SetState(ELevelState.Played);
        story.PlayLevel(level, 0, 0);
        events.TriggerLevelSettled(EndGameReason.GoHome);
        // The level was already settled by going home, so this late success belongs to no level
        // and must not complete it. It has to be played again first.
        events.TriggerLevelSettled(EndGameReason.Success);
        Assert.Equal(ELevelState.Played, level.State);
        story.PlayLevel(level, 0, 0);
        events.TriggerLevelSettled(EndGameReason.Success);
        Assert.Equal(ELevelState.Completed, level.State);

        // Claims every level of a tier before moving up. The chapter may not count as finished
        // until the last TierUp, after which it stays completed and offers no current level.
        for (int tier = chapter.TierIndex; tier < chapter.Settings.MaxTier; tier++)
        {
            Assert.False(chapter.IsFinished);
            for (int i = 0; i < chapter.Levels.Count; i++)
                chapter.ClaimLevel(i);
            chapter.TierUp();
        }
        Assert.True(chapter is { IsCompleted: true, IsFinished: true, CurrentLevel: null });
    }

    [Fact]
    public void Blueprints_of_a_usable_card_become_the_fallback_which_grows_with_the_league()
    {
        using var menu = new MenuRun(player: "day-60");
        // The armory is handed in because the rewards depend on which cards the player can use.
        var rewards = StoryOf(menu).DefaultChapter.Levels[3].Settings.GetRewards(0, 2, menu.Services.Resolve<ArmoryManager>());
        Assert.Equal([(ERewardConfigType.Coins, 2400), (ERewardConfigType.Stars, 9)], rewards.Select(x => (x.RewardTypeDef!.RewardType, x.Amount)));
    }

    private static StoryModeEvent StoryOf(MenuRun menu) => menu.Services.Resolve<StoryModeEventsManager>().GetEvent("lost_key")!;
}
