/*
 * Checks achievements from progress to reward and toast, and the rules by which tasks and league
 * goals count as reached. Each test gets a fresh headless run with its own services, from which
 * the manager and its helpers are resolved. Announcements are collected by id in the order they
 * come, so tests can compare them with what reached the wallet.
 */
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.Social;

namespace Tumbrix.Tests;

public sealed class AchievementsTests : IDisposable
{
    /// <summary>
    /// Ids under which the achievements are found in their configuration.
    /// </summary>
    private const int Win10 = 1,
        Win500 = 3,
        Topple = 4,
        January = 21;

    private readonly Headless m_Run = Headless.Start();
    private readonly Instantiator m_Services;
    private readonly AchievementsManager m_Achievements;
    private readonly List<int> m_Announced = [];

    public AchievementsTests()
    {
        m_Services = m_Run.Use(new Trial());
        m_Achievements = m_Services.Resolve<AchievementsManager>();
        m_Achievements.OnAnnounced += achievement => m_Announced.Add(achievement.Config.Id);
    }

    public void Dispose() => m_Run.Dispose();

    /// <summary>
    /// After the first check the wallet holds both rewards, 9500 together, though only the first
    /// achievement has been announced. The second check announces the other one and pays nothing.
    /// </summary>
    [Fact]
    public void Rewards_come_at_once_and_only_once_and_toasts_one_by_one()
    {
        var wallet = m_Services.Resolve<CurrencyManager>();
        int before = wallet.Coins;
        // A look at it while it is locked takes nothing away.
        m_Achievements.Present(m_Achievements.Find(Win10)!);
        m_Achievements.ForceCompleteAchievement(Win10);
        m_Achievements.ForceCompleteAchievement(Win500);

        m_Achievements.CheckCompletedAchievements();
        Assert.Equal([Win10], m_Announced);
        Assert.Equal(before + 9500, wallet.Coins);
        Assert.Equal(13, Assert.Single(m_Services.Resolve<CustomizationManager>().GetNonNotifiedUnlockedAvatar()).Config.Id);

        m_Achievements.CheckCompletedAchievements();
        // A second manager on the same services plays the part of a restart. It must see from the
        // stored state that the rewards were given, and so have no news and pay nothing.
        var restarted = m_Services.New<AchievementsManager>();
        ((IInitialize)restarted).Initialize();
        Assert.False(restarted.HasNews);
        restarted.CheckCompletedAchievements();
        Assert.Equal([Win10, Win500], m_Announced);
        Assert.Equal(before + 9500, wallet.Coins);
    }

    /// <summary>
    /// The goal is 4000 in one go. An attempt that ends at 3999 is dropped to 0 rather than kept,
    /// so small ones can't be summed up.
    /// </summary>
    [Theory, InlineData(3999, 0), InlineData(4000, 4000)]
    public void What_must_be_done_in_one_go_does_not_add_up(int toppled, int counted)
    {
        var task = m_Achievements.Find(Topple)!.Task;
        task.CHEAT_OverrideCurrentAmount(toppled);
        Assert.Equal((counted, counted > 0), (task.CurrentAmount, task.IsComplete));
    }

    [Fact]
    public void A_season_counts_for_its_month_in_any_year()
    {
        m_Services.Resolve<SeasonsEventsCommunicator>().SeasonWon(new(Month: 1, Year: 2029));
        // Single also proves that no other achievement, such as that of another month, was
        // completed by this win.
        var won = Assert.Single(m_Achievements.Achievements, achievement => achievement.IsComplete);
        Assert.Equal((January, "Season: winter\n2"), (won.Config.Id, won.Name));
    }

    /// <summary>
    /// The goal is league 3. With a target of 10, place 5 is enough and place 50 isn't; with a
    /// target of 0 any place there will do. In league 4 the place no longer matters, and in league
    /// 2 even the first place fails.
    /// </summary>
    [Theory]
    [InlineData(10, 3, 5, true), InlineData(10, 3, 50, false), InlineData(0, 3, 50, true), InlineData(10, 4, 50, true), InlineData(0, 2, 1, false)]
    public void A_goal_in_the_league_is_a_place_or_any_better_one(int target, int league, int position, bool isReached) =>
        Assert.Equal(isReached, new LeagueGoal(1, TargetRank: 3, target).IsReached(league, position));

    [Fact]
    public void Choosing_an_avatar_customizes_the_profile_also_for_later_tasks_and_a_badge_or_a_language_does_not()
    {
        var profiles = m_Services.Resolve<PlayerProfileManager>();
        // TaskFactory is qualified because System.Threading.Tasks has a type of the same name.
        TaskBase NewTask() =>
            m_Services.Resolve<Progression.TaskFactory>().CreateTask(new TaskSetting { CounterType = CounterType.CustomizeProfile });
        var task = NewTask();
        profiles.UpdateBadge(new(3, 1));
        Localization.SetLanguage("DE");
        // The name of this profile follows the language, so it has changed here without the player
        // customizing anything.
        Assert.Equal("Du", profiles.PlayerProfile.Name);
        Assert.False(task.IsComplete);
        profiles.UpdateUserProfile(profiles.PlayerProfile.Name, "ProfileAvatars_1", "");
        // The second task is created only after the choice, so it can't have heard of it and must
        // find it in the stored profile.
        Assert.True(task.IsComplete && NewTask().IsComplete);
    }
}
