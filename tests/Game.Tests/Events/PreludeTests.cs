/*
 * Plays a small two-chapter season through the real manager and checks rewards, forced drops,
 * repair of saved chapters, merging and the widget's choice. The constructor puts its own chapters
 * into the shipped settings before it builds the services, then notes the coins so that Earned is
 * a plain difference. Restart imitates a new game start by passing the record through its text and
 * initializing the same manager again.
 */
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

/// <summary>Two chapters on the game's own services. Each mission pays its id in coins.</summary>
public sealed class PreludeTests : IDisposable
{
    /// <summary>
    /// Far above 63, the sum of all mission rewards, so a total shows at once which chapters were
    /// paid.
    /// </summary>
    private const int FirstReward = 1000,
        LastReward = 5000;

    private readonly Headless m_Run = Headless.Start(seed: 1);
    private readonly Instantiator m_Services;
    private readonly PreludeSeasonManager m_Prelude;
    private readonly int m_CoinsAtStart;

    public PreludeTests()
    {
        // The ids are powers of two, so a sum of coins tells exactly which missions paid: 31 is 1
        // + 2 + 4 + 8 + 16. The fourth mission stays out of sight at first, as three are shown at
        // a time.
        PreludeSeasonSettings.Shipped.Chapters =
        [
            Chapter(FirstReward, Mission(1, CounterType.OpenBoosterPack), Mission(2), Mission(4), Mission(8, CounterType.CollectShields)),
            Chapter(LastReward, Mission(16), Mission(32, optional: true)),
        ];
        m_Services = m_Run.Use(new Trial { HasPrelude = true });
        m_Prelude = m_Services.Resolve<PreludeSeasonManager>();
        m_CoinsAtStart = m_Services.Resolve<CurrencyManager>().Coins;
    }

    private PreludeSeasonData Data => m_Services.Resolve<PreludeSeasonData>();
    private int Earned => m_Services.Resolve<CurrencyManager>().Coins - m_CoinsAtStart;
    private int[] Visible => [.. m_Prelude.VisibleMissions.Select(mission => mission.BaseMission.SettingsId)];

    public void Dispose() => m_Run.Dispose();

    [Fact]
    public void Every_reward_is_given_once_however_often_it_is_asked_for_and_the_game_restarts()
    {
        var seasons = m_Services.Resolve<ISeasonsManager>();
        var told = new List<string>();
        m_Prelude.OnChapterFinished.Listen(new(), chapter => told.Add($"chapter {chapter}"));
        m_Prelude.OnPreludeSeasonFinished.Listen(new(), () => told.Add("finished"));
        // Neither call may change anything: the first mission is not complete, and it is not
        // optional, so it cannot be skipped.
        m_Prelude.GiveRewardAndClaimMission(m_Prelude.VisibleMissions[0]);
        m_Prelude.SkipMission(m_Prelude.VisibleMissions[0]);
        Assert.Equal([1, 2, 4], Visible);

        // Five rounds claim the missions 1, 2, 4, 8 and 16. Restarting both between completion and
        // claim and after the claim shows that neither state is lost or paid again.
        for (int i = 0; i < 5; i++)
        {
            m_Prelude.VisibleMissions[0].ForceComplete();
            Restart();
            var mission = m_Prelude.VisibleMissions[0];
            m_Prelude.GiveRewardAndClaimMission(mission);
            m_Prelude.GiveRewardAndClaimMission(mission);
            Restart();
        }
        m_Run.Frames(2);
        // Only the first chapter has paid, because the optional mission 32 still holds the second
        // one open.
        Assert.Equal((31 + FirstReward, false), (Earned, seasons.IsPlayerOnEvent));

        // Skipping pays no mission reward, so the sum stays at 31, but it closes the last chapter
        // and with it the season.
        m_Prelude.SkipMission(m_Prelude.VisibleMissions[0]);
        m_Run.Frames(2);
        Assert.Equal((31 + FirstReward + LastReward, 5, 1), (Earned, Data.MissionsClaimed, Data.MissionsSkipped));
        Assert.Equal(["chapter 0", "chapter 1", "finished"], told);
        Assert.True(seasons.IsPlayerOnEvent);
    }

    [Fact]
    public void Only_an_open_mission_in_sight_forces_a_drop()
    {
        var pack = Content.Get<RewardTypeDefinition>("rewards/pack")!;
        var shield = Content.Get<RewardTypeDefinition>("rewards/shields")!;
        (bool, bool, bool) Answers() => (m_Prelude.ShouldForceRewardDrop(pack), m_Prelude.ShouldForceRewardDrop(shield), m_Prelude.AsksForShields);
        Assert.Equal((true, false, false), Answers());
        // Three is the target amount, so the mission is done though not yet claimed, and packs are
        // no longer forced.
        m_Services.Resolve<TaskSignals>().Report(CounterType.OpenBoosterPack, 3);
        Assert.Equal((false, false, false), Answers());
        // The claim frees a place, and the shield mission, fourth in the chapter, comes into
        // sight. AsksForShields still waits until the feature has been presented.
        m_Prelude.GiveRewardAndClaimMission(m_Prelude.VisibleMissions[0]);
        Assert.Equal((false, true, false), Answers());
        m_Prelude.MarkFeatureAsPresented();
        Assert.Equal((false, true, true), Answers());
        // Won already, as the third level brings one: shields go on dropping.
        m_Services.Resolve<TaskSignals>().Report(CounterType.CollectShields, 3);
        Assert.Equal((false, false, true), Answers());
    }

    /// <summary>
    /// An unknown id such as 99 is dropped, and if no known one is left the chapter starts afresh.
    /// A chapter index past the end leads to the last chapter. If everything saved was claimed but
    /// the chapter was not closed, its reward is paid and the next chapter opens.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 2, 99 }, false, new[] { 2 }, 0)]
    [InlineData(0, new[] { 99 }, false, new[] { 1, 2, 4 }, 0)]
    [InlineData(7, new[] { 99 }, false, new[] { 16, 32 }, 0)]
    [InlineData(0, new[] { 1, 2, 4, 8 }, true, new[] { 16, 32 }, FirstReward)]
    public void No_saved_chapter_leaves_a_dead_page(int chapter, int[] saved, bool areClaimed, int[] visible, int earned)
    {
        Data.CurrentChapter = new()
        {
            ChapterIndex = chapter,
            Missions = [.. saved.Select(id => new SerializableMission(id, null, areClaimed, false))],
        };
        Restart();
        Assert.Equal(visible, Visible);
        Assert.Equal(earned, Earned);
    }

    [Fact]
    public void A_device_that_lost_its_files_takes_the_first_chapter_from_the_cloud()
    {
        m_Prelude.VisibleMissions[1].ForceComplete();
        m_Prelude.GiveRewardAndClaimMission(m_Prelude.VisibleMissions[1]);
        // Takes the chapter, with mission 2 claimed, before the record is reset, so the merge is
        // the only way for that progress to return.
        var cloud = new PreludeSeasonData { CurrentChapter = Data.CurrentChapter };
        Data.InitFromDefaults();
        Data.MergeWith(cloud);
        Restart();
        Assert.Equal([1, 4, 8], Visible);
    }

    [Fact]
    public void The_widget_shows_what_is_newly_done_and_then_the_next_mission()
    {
        var missions = m_Prelude.VisibleMissions;
        // Completed missions not yet shown come first, then the next open one. When all are done
        // and shown, the last mission stays, so the widget is not empty.
        int[] Presented() => [.. PreludeSeasonWidget.MissionsToPresent(missions).Select(mission => mission.Index)];
        Assert.Equal([0], Presented());
        missions[1].ForceComplete();
        Assert.Equal([1, 0], Presented());
        missions[1].UpdateMissionProgressShown();
        Assert.Equal([0], Presented());
        foreach (var mission in missions)
        {
            mission.ForceComplete();
            mission.UpdateMissionProgressShown();
        }
        Assert.Equal([2], Presented());
    }

    private static RewardDefinition Coins(int amount) => new(Content.Get<RewardTypeDefinition>("rewards/coins"), amount);

    private static PreludeSeasonChapterSettings Chapter(int coins, params MissionSetting[] missions) =>
        new() { ChapterReward = Coins(coins), Missions = [.. missions] };

    /// <summary>
    /// The target of 3 is what the tests report to complete a mission at once. Missions with the
    /// default counter get no report here and are finished with ForceComplete.
    /// </summary>
    private static MissionSetting Mission(int id, CounterType counter = CounterType.WinRounds, bool optional = false) =>
        new()
        {
            Id = id,
            TaskSetting = new() { CounterType = counter, TargetAmount = 3 },
            Reward = Coins(id),
            Optional = optional,
        };

    /// <summary>Only what is in the record's text stays.</summary>
    private void Restart()
    {
        // The text must be taken before the reset, or the defaults would be saved. The manager
        // stays the same object, so listeners stay attached and a reward told twice would show.
        string saved = Json.Record.Write(Data);
        Data.InitFromDefaults();
        Json.Record.Fill(Data, saved);
        m_Prelude.Initialize();
    }
}
