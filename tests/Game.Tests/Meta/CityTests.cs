/*
 * Tests the city's rules on a model with its own services and a fake clock: productions, upgrades,
 * construction, missions and the tables behind them. The constructor ends the onboarding and loads
 * the city, so tests start from the ordinary game unless they switch the onboarding on again.
 * Bring puts bricks into the pile that pays for productions, and Pass moves time on. Tests about
 * reported bricks also create the city scene, because its construction controller does the
 * reporting.
 */
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public sealed class CityTests : IDisposable
{
    private readonly Headless m_Run = Headless.Start();
    private readonly FakeClock m_Clock = new();
    private readonly Instantiator m_Services;
    private readonly CityModel m_City;

    public CityTests()
    {
        m_Services = m_Run.Use(new Trial(b => b.Instance<IDateTimeProvider>(m_Clock).Replaces()));
        m_City = m_Services.Resolve<CityModel>();
        m_City.Data.OnboardingData.InOnboarding = false;
        m_City.Load();
    }

    private Building Expedition => m_City.GetBuilding(EBuildingId.Expedition);

    private int Coins => m_Services.Resolve<CurrencyManager>().Coins;

    public void Dispose() => m_Run.Dispose();

    [Fact]
    public void A_production_is_paid_takes_its_time_across_a_restart_and_pays_once()
    {
        Assert.False(Expedition.CurrentBuildingJob!.CheckIfCanDoJob());
        Bring(900);
        Expedition.CurrentBuildingJob.Start(EGameLocation.base_job_start);
        Assert.Equal(100, m_City.Bricks);

        // Loading again stands for the restart. The job is fetched anew afterwards, so that the
        // checks run on what the loaded city holds.
        m_City.Load();
        var job = Expedition.CurrentBuildingJob;
        Pass(job.Config.Time - 1);
        Assert.False(job.Claim(EGameLocation.base_job_claim));
        Pass(1);
        Assert.Equal(EState.JobCompleted, Expedition.State);

        int coins = Coins;
        Assert.True(job.Claim(EGameLocation.base_job_claim));
        Assert.False(job.Claim(EGameLocation.base_job_claim));
        // The job took 800 of the 900 bricks. Its 960 coins and 80 experience arrive once, as the
        // second claim is refused.
        Assert.Equal((coins + 960, 80), (Coins, Expedition.Xp));
    }

    [Fact]
    public void A_production_that_a_wrong_clock_began_in_the_future_takes_its_time_from_now()
    {
        Bring(900);
        var job = Expedition.CurrentBuildingJob!;
        m_Clock.Now += TimeSpan.FromDays(365);
        job.Start(EGameLocation.base_job_start);
        m_Clock.Now -= TimeSpan.FromDays(365);
        Assert.Equal(job.Config.Time, job.GetRemainingTime().TotalSeconds);
        // Setting the clock back runs no frames, so the job starts afresh only in the first Pass,
        // when one second has already gone by. Another Time - 1 seconds therefore still leave one
        // to wait.
        Pass(1);
        Pass(job.Config.Time - 1);
        Assert.True(job.IsRunning);
        Pass(1);
        Assert.True(job.IsCompleted);
    }

    [Fact]
    public void An_upgrade_keeps_the_surplus_and_feeds_the_town_hall()
    {
        m_Services.Resolve<CurrencyManager>().AddCoins(100_000, EGameLocation.cheating);
        Expedition.AddXp(10_000, EGameLocation.cheating, "");
        // Read before the claim, because afterwards XpForNextLevel speaks of the level above. The
        // claim takes only this amount off the 10,000, and the rest stays.
        int need = Expedition.XpForNextLevel;
        var job = Expedition.UpgradeJob!;
        job.Start(EGameLocation.base_upgrade_start);
        job.Accelerate();
        Assert.True(job.Claim(EGameLocation.base_upgrade_claim));

        Assert.Equal((2, 10_000 - need), (Expedition.Level, Expedition.Xp));
        Assert.Equal(job.TownHallXpReward, m_City.GetBuilding(EBuildingId.TownHall).Xp);
        Assert.True(Expedition.UpgradeJob!.IsLockedByTownHall);
        Assert.Equal(EState.Idle, Expedition.State);
    }

    [Fact]
    public void A_new_level_leaves_no_old_clock_running_and_an_acceleration_is_saved()
    {
        Bring(900);
        Expedition.CurrentBuildingJob!.Start(EGameLocation.base_job_start);
        // The level changes in the middle of a production. A timer left over from level 1 that
        // ended the job within the next 600 seconds would fail the check on the state.
        Expedition.LevelUpTo(10);
        Pass(600);
        Assert.Equal(EState.JobRunning, Expedition.State);

        bool isSaved = false;
        // Listening begins only now, so the saves made by the start and the new level cannot set
        // the flag.
        m_City.Data.OnSave += _ => isSaved = true;
        Expedition.CurrentBuildingJob.Accelerate();
        Assert.True(isSaved && Expedition.CurrentBuildingJob.IsRunning);
    }

    [Fact]
    public void A_site_counts_whole_bricks()
    {
        int need = Expedition.BuildingConfig.BricksToBuild;
        Expedition.SetConstructionState(BuildingConstructionState.Building);
        // Each round checks before it lays its brick, so the site must still be unfinished with
        // need - 1 bricks and finished with exactly need.
        for (int laid = 0; laid < need; laid++)
        {
            Assert.Equal((laid, false), (Expedition.CurrentBricks, Expedition.IsBuilt));
            Expedition.AddBricksToBuilt(1);
        }
        Assert.True(Expedition.IsBuilt);
    }

    [Fact]
    public void Bricks_are_reported_in_the_frame_that_takes_them_in_also_those_that_a_full_pile_cannot_hold()
    {
        // 350 more than the pile can hold: the bank must end empty and the pile full, while the
        // report still counts the whole delivery. No frame runs between the sequence and the
        // check, and the later frames must not report anything again.
        int reported = 0,
            bricks = m_City.BricksCapacity + 350;
        var scene = m_Services.Create<CityController>();
        m_Services.Resolve<DioramaManager>().AddResources(bricks, EGameLocation.level_end);
        scene.ConstructionController.OnResourcesSpent.Listen(new(), step => reported += step);
        scene.Run(scene.ConstructionController.TriggerMainMenuSequenceCoroutine());
        Assert.Equal((m_City.BricksCapacity, 0, bricks), (m_City.Bricks, m_City.BankedBricks, reported));
        m_Run.Frames(20, 0.3f);
        Assert.Equal(bricks, reported);
    }

    /// <summary>Whoever closes the game gets the bank's bricks again, so a race must not have counted them yet.</summary>
    [Fact]
    public void Bricks_on_their_way_into_a_site_are_reported_only_when_they_have_left_the_bank()
    {
        const int Bricks = 100;
        int reported = 0;
        // During the onboarding the bricks go from the bank into a site and not into the pile, so
        // they leave it bit by bit while the press is held.
        m_City.Data.OnboardingData.InOnboarding = true;
        var scene = m_Services.Create<CityController>();
        m_Services.Resolve<DioramaManager>().AddResources(Bricks, EGameLocation.level_end);
        scene.ConstructionController.OnResourcesSpent.Listen(new(), step => reported += step);
        scene.Run(scene.ConstructionController.TriggerMainMenuSequenceCoroutine());
        m_Run.Frames(30, 0.1f);
        m_Run.Press(new(540, 900));
        for (int frame = 0; frame < 40; frame++)
        {
            m_Run.Frames(1, 0.1f);
            Assert.Equal(Bricks - m_City.BankedBricks, reported);
        }
        Assert.Equal(Bricks, reported);
    }

    /// <summary>The tables must never let the town hall wait for experience that only a higher town hall could bring.</summary>
    [Fact]
    public void The_whole_city_can_be_built_and_unlocks_every_card_of_the_bases()
    {
        var hall = m_City.GetBuilding(EBuildingId.TownHall);
        // Each round raises the other buildings as far as the town hall allows and credits it with
        // their experience by hand. That must be enough for its next level, or the real game would
        // be stuck there. A production dearer than the pile's capacity could never be paid, so
        // that is checked on the way.
        while (!hall.IsMaxLevel)
        {
            foreach (var building in m_City.Buildings.Where(b => b != hall && !b.AreJobsLockedByBaseLevel))
            {
                Assert.True(building.CurrentBuildingJob!.BrickCost <= m_City.BricksCapacity);
                while (building.UpgradeJob is { IsLockedByTownHall: false } upgrade)
                {
                    hall.AddXp(upgrade.TownHallXpReward, EGameLocation.cheating, "");
                    building.LevelUpTo(building.Level + 1);
                }
            }
            Assert.True(hall.Xp >= hall.XpForNextLevel, $"stuck at level {hall.Level}");
            hall.LevelUpTo(hall.Level + 1);
        }
        int segment = m_Services.Resolve<ICity>().TotalSegmentIndex;
        Assert.All(m_City.Buildings, building => Assert.Equal(3, building.VisualLevel));
        Assert.DoesNotContain(m_Services.Resolve<ArmoryManager>().Cards, card =>
            card.UnlockCondition is { ConditionType: UnlockConditionType.UnlockDioramaSection } lockedBy && lockedBy.Value > segment
        );
    }

    [Fact]
    public void A_mission_claimed_before_a_restart_pays_once_and_makes_room()
    {
        var missions = m_Services.Resolve<CityMissionsController>();
        missions.LoadMissions();
        Expedition.LevelUpTo(2);
        var done = Assert.Single(missions.ActiveMissions, mission => mission.IsComplete);
        int coins = Coins;
        missions.Claim(done);
        missions.Claim(done);
        // No mission has the id 999, so loading has to drop this entry and not fail on it. The
        // claimed mission leaves too, and the free place is filled up to three.
        m_City.Data.MissionsData.Missions.Add(new(SettingsId: 999, null, false, false));

        missions.LoadMissions();
        Assert.Equal([1, 3, 4], missions.ActiveMissions.Select(mission => mission.SettingsId));
        Assert.Equal(coins + done.Reward.Amount, Coins);
    }

    /// <summary>
    /// In the first band a city level is worth two diorama levels: 1 gives 3 and 2 gives 5. Further
    /// up it turns round, and the four diorama levels from 9 to 13 take eight city levels, 5 to 13.
    /// What does not fill a whole city level is cut off, so diorama level 6 takes 2, just as 5
    /// would.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 3, 1)]
    [InlineData(2, 5, 2, 0)]
    [InlineData(5, 9, 9, 5)]
    [InlineData(6, 10, 13, 13)]
    [InlineData(10, 12, 6, 2)]
    public void Levels_of_city_and_dioramas_convert_by_bands(int cityLevel, int isWorth, int dioramaLevel, int takes)
    {
        var converter = new CityProgressionToDioramaConverterConfig { ConversionDefinitions = [new(3, 0.5f), new(4, 2)] };
        Assert.Equal(isWorth, converter.ConvertFromCityLevelToDioramaLevel(cityLevel));
        Assert.Equal(takes, converter.ConvertFromDioramaLevelToCityLevel(dioramaLevel));
    }

    /// <summary>
    /// Costs 2.5 and 3.5 become 2 and 4. Times stand in minutes: 1.5 gives 90 seconds, and 0.999
    /// gives 59.94, cut to 59. At the maximum level there is no upgrade, although the table has a
    /// row for it.
    /// </summary>
    [Fact]
    public void A_table_rounds_halves_to_even_and_cuts_times_to_seconds()
    {
        var config = new BuildingConfig { MaxLevel = 2 };
        new BarracksLoader().LoadTable(config, "2.5,3.5,1,1.5,0.999,5,6, 70,8,9,10,11,12,13\r\n1,1,1,1,1,1,1,1,1,1,1,1,1,1");
        var upgrade = config.GetUpgradeJobConfigForLevel(1)!;
        Assert.Equal([2, 4, 1, 90, 59], [.. upgrade.Costs.Select(cost => cost.Amount), upgrade.Time, upgrade.AccTime]);
        Assert.Equal([11, 12, 13], config.GetJobConfigForLevel(1)!.Rewards.Select(reward => reward.Amount));
        Assert.Null(config.GetUpgradeJobConfigForLevel(2));
    }

    private void Bring(int bricks)
    {
        m_Services.Resolve<DioramaManager>().AddResources(bricks, EGameLocation.level_end);
        // Without a scene nobody empties the bank, and productions are paid from the pile, so the
        // bricks are poured over here.
        m_City.PourBankIntoPile();
    }

    private void Pass(int seconds)
    {
        // The clock moves first, so that the frames after it let running jobs notice the new time.
        m_Clock.Now += TimeSpan.FromSeconds(seconds);
        m_Run.Frames(60);
    }
}
