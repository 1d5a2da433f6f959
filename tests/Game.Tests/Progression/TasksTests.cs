/*
 * Checks how tasks and missions are drawn, count what the player does, apply their conditions and
 * are saved and restored. The constructor joins a PlayerRun to the dispatchers and managers that
 * tasks listen to, and TaskFactory and MissionFactory build on these. A test creates a task from
 * settings, raises events on the shared sources, and reads CurrentAmount. Time comes from a
 * FakeClock, so time limits run out without waiting. A task must be disposed to stop counting.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Meta;
using Tumbrix.Progression;
using TaskFactory = Tumbrix.Progression.TaskFactory;

namespace Tumbrix.Tests;

public sealed class TasksTests : IDisposable
{
    private readonly PlayerRun m_Player = new();
    private readonly FakeClock m_Clock = new();
    private readonly GameEventsDispatcher m_Game = new();
    private readonly SeasonsEventsCommunicator m_Seasons = new();
    private readonly TaskSignals m_Signals = new();
    private readonly GameplayCollectedBricks m_Bricks;
    private readonly GameplayRewardsManager m_Rewards;
    private readonly RoundManager m_Rounds;
    private readonly TaskFactory m_Tasks;

    public TasksTests()
    {
        var dioramas = new DioramaManager(new(), m_Player.Provider, m_Player.Diorama, new BonusLevelManager(new()), new FakeConfig(), new());
        m_Bricks = new(dioramas, new FakeConfig());
        m_Rewards = new(m_Bricks, m_Player.Wallet);
        m_Rounds = new RoundManager(m_Player.Progression, null!, m_Player.Armory, null!, null!, null!);
        // The null! arguments are plain nulls at run time, so a test whose task reaches one of
        // them has to put a real object there.
        m_Tasks = new(
            new(m_Rewards, m_Rounds, m_Player.Armory, m_Player.Meta, dioramas, m_Player.Diorama, m_Game, m_Seasons, null!, null!, m_Signals),
            new(m_Player.Armory, m_Clock, m_Game, m_Player.Meta),
            m_Player.Armory
        );
    }

    public void Dispose() => m_Player.Dispose();

    [Fact]
    public void Missions_are_drawn_without_twins_while_the_pool_allows_it()
    {
        var missions = new MissionFactory(m_Tasks);
        List<MissionSetting> pool = [new() { Id = 1 }, new() { Id = 2 }, new() { Id = 3 }];
        // Asking for more missions than the pool holds gives none at all, not a shorter list.
        Assert.Empty(missions.CreateMissions(4, pool, false));
        for (int i = 0; i < 10; i++)
        {
            var drawn = missions.CreateMissions(2, pool, false);
            // With two of the three already drawn, the single draw has to find the third. Once all
            // three are taken it may repeat one, so any id from 1 to 3 will do. The loop repeats
            // this because the draw is random.
            drawn.Add(missions.GetSingleMission(drawn, pool, false));
            Assert.Equal([1, 2, 3], drawn.Select(mission => mission.SettingsId).Order());
            Assert.InRange(missions.GetSingleMission(drawn, pool, false).SettingsId, 1, 3);
        }
    }

    [Fact]
    public void Nobody_is_asked_to_upgrade_cards_that_are_at_their_highest_level_unless_nothing_else_is_left()
    {
        var missions = new MissionFactory(m_Tasks);
        MissionSetting Setting(int id, CounterType type) =>
            new()
            {
                Id = id,
                TaskSetting = new()
                {
                    CounterType = type,
                    TargetCardType = CardType.Cannon,
                    TargetAmount = 2,
                },
            };
        List<MissionSetting> pool =
        [
            Setting(1, CounterType.UpgradeCard),
            Setting(2, CounterType.SpendCoinsOnCardUpgrade),
            Setting(3, CounterType.PlayRound),
        ];
        int[] Drawn(int count) => [.. missions.CreateMissions(count, pool, false).Select(mission => mission.SettingsId).Order()];
        var cheats = new ArmoryCheats(m_Player.Armory, null!);
        cheats.UnlockAllCannons();
        // While the cannons can still be upgraded, missions 1 and 2 must turn up too; 50 draws
        // make it very unlikely to miss them by chance.
        Assert.Contains(Enumerable.Range(0, 50).Select(_ => Drawn(1)[0]), id => id != 3);

        // With the cards at their highest level, only PlayRound can still be completed, so it is
        // the one drawn as long as it is enough.
        cheats.LevelUpAllCardToMaxLevel();
        for (int i = 0; i < 10; i++)
        {
            Assert.Equal([3], Drawn(1));
            Assert.Equal(3, missions.GetSingleMission([], pool, false).SettingsId);
        }
        // Three missions need the whole pool, so the two that cannot be completed are taken as
        // well.
        Assert.Equal([1, 2, 3], Drawn(3));
    }

    [Fact]
    public void A_saved_mission_goes_on_where_it_was_and_the_disposed_one_counts_no_more()
    {
        var missions = new MissionFactory(m_Tasks);
        List<MissionSetting> pool =
        [
            new()
            {
                Id = 4,
                TaskSetting = new() { CounterType = CounterType.PlayRound, TargetAmount = 2 },
            },
        ];
        var first = missions.CreateMission(pool[0], canSkipMission: true);
        m_Game.TriggerGameCompleted(new());
        // Disposed before the copy is made, or both would count the next round and the first would
        // end at 2.
        first.Dispose();

        // The saved form is matched to its settings by id 4. The count of 1 and the right to skip
        // come from the saved form, so one more round completes the mission.
        var again = missions.RecreateMissionFromStruct(first.ToSerializable(), pool)!;
        int completions = 0;
        again.OnMissionCompleted += () => completions++;
        m_Game.TriggerGameCompleted(new());
        Assert.Equal((1, 2, 1, true), (first.CurrentAmount, again.CurrentAmount, completions, again.CanBeSkipped));
        // Without settings for the saved id the mission cannot be rebuilt, and the result is null,
        // not an exception.
        Assert.Null(missions.RecreateMissionFromStruct(first.ToSerializable(), []));
    }

    /// <summary>Each kind hears its own event, and nothing once its task is gone.</summary>
    [Theory]
    [InlineData(CounterType.KillEnemies, 25)]
    [InlineData(CounterType.WinRounds, 1)]
    [InlineData(CounterType.PlayRound, 1)]
    [InlineData(CounterType.BreakShields, 2)]
    [InlineData(CounterType.CollectCoins, 300)]
    [InlineData(CounterType.CompleteBaseSegments, 5)]
    [InlineData(CounterType.CompleteBase, 1)]
    [InlineData(CounterType.CompleteTargetDiorama, 1)]
    [InlineData(CounterType.UpgradeCard, 2)]
    [InlineData(CounterType.MaxAllCards, 0)]
    [InlineData(CounterType.CollectCards, 9)]
    [InlineData(CounterType.UpgradeConcreteCardToLevel, 3)]
    [InlineData(CounterType.EquipCard, 1)]
    [InlineData(CounterType.SpendCoinsOnCardUpgrade, 350)]
    [InlineData(CounterType.WinSeason, 1)]
    [InlineData(CounterType.OpenBoosterPack, 3)]
    [InlineData(CounterType.UpgradeBuilding, 5)]
    [InlineData(CounterType.External, 0)]
    public void Everything_that_a_player_does_is_counted(CounterType type, int expected)
    {
        // The target of 1000 lies above each expected count, so no task completes and the raw
        // count can be compared.
        var task = m_Tasks.CreateTask(
            new TaskSetting
            {
                CounterType = type,
                TargetAmount = 1000,
                TargetCardType = CardType.Cannon,
                TargetCardConfig = m_Player[1].Config,
                SeasonData = new(5, 2030),
                TargetBuildingId = EBuildingId.Defense,
            }
        );
        Live();
        Assert.Equal(expected, task.CurrentAmount);
        task.Dispose();
        // The same events are raised a second time; a listener left behind by Dispose would change
        // the count.
        Live();
        Assert.Equal(expected, task.CurrentAmount);

        void Live()
        {
            m_Rewards.CommitDeadEnemies(25);
            m_Game.TriggerLevelSettled(EndGameReason.Success);
            m_Game.TriggerGameCompleted(new() { ShieldsDestroyed = 2 });
            m_Rewards.EarnedCoins = 300;
            m_Rewards.CommitRewards();
            // Segments cost 10 each: the first four finish one base and the fifth opens the next,
            // hence 5 for segments and 1 for bases.
            m_Player.Diorama.IncrementProgress(50, m_Player.Provider);
            m_Player.Armory.AddCards(1, 9, EGameLocation.gift);
            // Card 2 is not the target, so CollectCards stays at the 9 copies of card 1.
            m_Player.Armory.AddCards(2, 9, EGameLocation.gift);
            m_Player.Armory.SelectCard(m_Player[1]);
            // Two purchases count as 2 upgrades and 100 + 250 = 350 coins.
            // UpgradeConcreteCardToLevel follows the level itself, which goes from 1 to 3.
            foreach (int price in new[] { 100, 250 })
                m_Player.Armory.SpendOnCardLevel(m_Player[1], price, shouldConsumeCoins: true);
            // Has the right number but the wrong year, so only the next call counts.
            m_Seasons.SeasonWon(new(5, 2029));
            m_Seasons.SeasonWon(new(5, 2030));
            m_Signals.Report(CounterType.OpenBoosterPack, 3);
            m_Signals.Report(CounterType.UpgradeBuilding, 5, EBuildingId.Defense);
            // Another building than the target, so these 7 must not be added to the 5.
            m_Signals.Report(CounterType.UpgradeBuilding, 7, EBuildingId.Barracks);
        }
    }

    /// <summary>Its coins are its score. A game that was closed before it could pay does so at its next start, when no level is being played.</summary>
    [Theory]
    [InlineData(false, 5000)]
    [InlineData(true, 0)]
    public void In_a_bonus_level_nobody_falls(bool isBonusLevel, int expected)
    {
        var task = m_Tasks.CreateTask(new TaskSetting { CounterType = CounterType.KillEnemies, TargetAmount = 4000 });
        var closed = new Lifetime();
        m_Rewards.OnLevelEnd(isBonusLevel);
        // The win is noted but not paid, and ending the lifetime plays the part of closing the
        // game.
        Unpaid(closed).Note(new() { EndGameReason = EndGameReason.Success, KillCount = 5000 });
        closed.Dispose();
        m_Rewards.ResetRewards();

        var next = new Lifetime();
        // A new object pays out what the first one noted, as soon as the game is loaded.
        // ResetRewards came before, so the kills cannot come from the counters of the old level.
        Unpaid(next).Initialize();
        InitialState.OnGameLoaded.Invoke();
        next.Dispose();
        // The count may pass the target: 5000 kills for a target of 4000 are kept in full.
        Assert.Equal(expected, task.CurrentAmount);

        UnpaidWinnings Unpaid(Lifetime lifetime) => new(m_Rewards, m_Bricks, new(m_Game, m_Rounds, lifetime), m_Game, lifetime);
    }

    [Fact]
    public void A_window_that_ran_out_and_a_defeat_begin_a_task_anew()
    {
        var task = m_Tasks.CreateTask(
            new TaskSetting
            {
                CounterType = CounterType.PlayRound,
                TargetAmount = 3,
                ConditionList = [new CompleteTimeLimitConditionSettings { Hours = 2 }, new DontLoseConditionSetting()],
            }
        );
        int completed = 0;
        task.OnTaskCompleted += () => completed++;
        Play(2);
        // Three hours exceed the limit of two, but the old count stays visible until the next
        // event.
        m_Clock.Now = m_Clock.Now.AddHours(3);
        // Whoever reads his missions asks.
        Assert.True(task.CanProgress());
        Assert.Equal(2, task.CurrentAmount);
        // The first of these rounds starts the count again, so it reaches 2. Had it gone on from
        // the old 2, the task would have been completed at 3.
        Play(2);
        Assert.Equal((2, 0), (task.CurrentAmount, completed));
        m_Game.TriggerLevelSettled(EndGameReason.Fail);
        Assert.Equal(0, task.CurrentAmount);
        // Completion comes at the third round and is told once. The fourth still counts, the later
        // defeat no longer resets a completed task, and Progress stops at 1 although 4 / 3 is
        // more.
        Play(4);
        m_Game.TriggerLevelSettled(EndGameReason.Fail);
        Assert.Equal((4, 1, true, 1), (task.CurrentAmount, completed, task.IsComplete, task.Progress));

        void Play(int rounds)
        {
            for (int i = 0; i < rounds; i++)
                m_Game.TriggerGameCompleted(new());
        }
    }

    [Fact]
    public void Only_the_right_card_counts()
    {
        var task = m_Tasks.CreateTask(
            new TaskSetting
            {
                CounterType = CounterType.PlayRound,
                TargetAmount = 3,
                ConditionList = [new ConditionSettingUseCard { CardType = CardType.Cannon }],
            }
        );
        // The setting names only a card type; the condition picks one card of that type, so the
        // test has to ask which.
        var wanted = ((ConditionUseCard)task.Conditions[0]).Card!;
        // Selects a different cannon, which shows that the right type alone is not enough.
        m_Player.Armory.SelectCard(m_Player[wanted.Id == 1 ? 3 : 1]);
        m_Game.TriggerGameCompleted(new());
        m_Player.Armory.SelectCard(wanted);
        m_Game.TriggerGameCompleted(new());
        Assert.Equal(1, task.CurrentAmount);
        Assert.Equal(["3", "Popper"], task.GetDescriptionParameters());
    }

    [Fact]
    public void A_mission_with_a_time_limit_tells_what_is_left_and_begins_anew_after_it()
    {
        var setting = new MissionSetting
        {
            TaskSetting = new()
            {
                CounterType = CounterType.PlayRound,
                TargetAmount = 3,
                ConditionList = [new CompleteTimeLimitConditionSettings { Hours = 1 }],
            },
            VisualSettings = new() { MissionLocalizationKey = "Mission_WinRoundsInTime" },
        };
        var mission = new MissionFactory(m_Tasks).CreateMission(setting, canSkipMission: true);
        m_Game.TriggerGameCompleted(new());
        // 25 of the 60 minutes have passed, so the description must name the remaining 35.
        m_Clock.Now += TimeSpan.FromMinutes(25);
        Assert.Equal(1, mission.CurrentAmount);
        Assert.Contains("35", mission.Description);
        // 65 minutes in total are past the limit, so the next round counts as the first of a new
        // window and gives 1, not 2.
        m_Clock.Now += TimeSpan.FromMinutes(40);
        m_Game.TriggerGameCompleted(new());
        Assert.Equal(1, mission.CurrentAmount);
    }

    [Fact]
    public void A_saved_task_comes_back_and_strange_conditions_are_left_out()
    {
        var task = m_Tasks.CreateTask(
            new TaskSetting
            {
                CounterType = CounterType.CollectCards,
                TargetCardConfig = m_Player[2].Config,
                TargetAmount = 10,
                ConditionList = [new CompleteTimeLimitConditionSettings { Hours = 2 }, new BuildingLevelSetting { Level = 3 }],
            }
        );
        var saved = new SerializableTask();
        saved.OverrideValues(task);
        // Set by hand after the copy, so the 4 can reach the restored task only through the saved
        // text.
        saved.CurrentAmount = 4;
        string text = Json.Record.Write(saved);
        // Each condition is stored as a JSON text inside the JSON, hence the escaped quotes. Its
        // $type is the name by which a saved condition is recognized when it is read.
        Assert.Contains(
            """
            "{\"$type\":\"_Game.Common.Tasks.SerializableBuildingLevelCondition, Tumbrix\",\"BuildingId\":0,\"Level\":3,\"Type\":5}"
            """,
            text
        );
        // A file must not be able to make any class it names.
        text = text.Replace("_Game.Common.Tasks.SerializableBuildingLevelCondition, Tumbrix", "System.IO.FileInfo, System.Runtime");
        // The condition with the foreign type name is dropped while the task and its time limit
        // survive. No event was counted before saving, and the limit comes back with
        // DateTime.MinValue.
        var read = m_Tasks.CreateTask(Json.Record.Read<SerializableTask>(text)!);
        Assert.Equal((4, 10, 2, false), (read.CurrentAmount, read.TargetAmount, read.TargetCardId, read.IsComplete));
        Assert.Equal(DateTime.MinValue, ((SerializableTimeLimitCondition)Assert.Single(read.Conditions).ToSerializable()).ExpirationTime);
    }

    /// <summary>
    /// With a rounder the result is cut towards zero to a multiple of it: 23.9 gives 20, and -7.5
    /// gives -5, not -10. With 0 it goes to the nearest whole number and halves go to the even one,
    /// so 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    [Theory]
    [InlineData(5, 23.9f, 20)]
    [InlineData(5, -7.5f, -5)]
    [InlineData(0, 2.5f, 2)]
    [InlineData(0, 3.5f, 4)]
    public void Random_targets_are_round(int rounder, float drawn, int target)
    {
        Assert.Equal(target, new TaskSetting { AmountRounder = rounder }.RoundTarget(drawn));
        // 7 * 1.5 = 10.5 becomes 10 either way, as a multiple of 5 or as the even neighbour.
        Assert.Equal(10, new TaskSetting { AmountRounder = rounder, TargetAmount = 7 }.CalculateTargetAmount(1.5f));
    }
}
