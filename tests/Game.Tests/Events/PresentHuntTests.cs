/*
 * Tests the present hunt inside a real level whose clock is replaced by a fake one, with a hunt
 * running from December 30, 2023 to January 10, 2024. The constructor sets these dates before it
 * creates and initializes the event, which leaves the start in the shared record. The tests then
 * write box, points or pass straight into that record, move the clock or merge another device's
 * copy, and read the outcome from the event and the coins.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Simulation;

namespace Tumbrix.Tests;

public sealed class PresentHuntTests : IDisposable
{
    private readonly FakeClock m_Clock = new() { Now = new(2024, 1, 1) };
    private readonly RealLevel m_Level;
    private readonly PresentHuntEvent m_Hunt;
    private readonly PresentHuntData m_Data;
    private readonly PresentHuntConfiguration m_Config;

    public PresentHuntTests()
    {
        // The clock has to be in place while the services are built, so that the hunt opens on
        // January 1, 2024 whatever the real date is.
        m_Level = new(b => b.Instance<IDateTimeProvider>(m_Clock).Replaces());
        var services = m_Level.Get<Instantiator>();
        var table = Content.Get<PresentHuntRewardsConfig>("present-hunt/rewards")!;
        m_Config = m_Level.Get<ConfigurationProvider<PresentHuntConfiguration>>().Config;
        m_Config.StartYear = 2023;
        m_Config.StartMonth = 12;
        m_Config.StartDay = 30;
        m_Config.EndYear = 2024;
        m_Config.EndMonth = 1;
        m_Config.EndDay = 10;
        var collector = services.New<PresentHuntResourcesCollector>(table, Content.Get<ResourcesGateCollectionSettings>("present-hunt/sweets")!);
        m_Hunt = services.New<PresentHuntEvent>(table, collector, services.New<PresentHuntTracking>());
        m_Hunt.Initialize();
        m_Data = m_Level.Get<PresentHuntData>();
    }

    private int Coins => m_Level.Get<CurrencyManager>().Coins;

    /// <summary>
    /// Box 1 takes 3600 seconds, or 1800 with the pass. After 100 seconds 3500 or 1700 are left,
    /// which also shows that opening it again does not restart the time. A pass bought afterwards
    /// does not shorten a wait already begun.
    /// </summary>
    [Theory]
    [InlineData(false, false, 3500)]
    [InlineData(true, false, 1700)]
    [InlineData(false, true, 3500)]
    public void A_box_waits_its_time_once_and_half_of_it_if_the_pass_was_there(bool hasPass, bool buysPass, int seconds)
    {
        m_Data.BoxIndex = 1;
        m_Data.HasPremium = hasPass;
        m_Hunt.OpenSlotAndSetClaimingTime();
        m_Clock.Now += TimeSpan.FromSeconds(100);
        m_Hunt.OpenSlotAndSetClaimingTime();
        if (buysPass)
            m_Hunt.UnlockPresentHuntPremium();
        Assert.Equal(seconds, m_Hunt.GetSlotRemainingTime().TotalSeconds);
    }

    [Fact]
    public void A_clock_that_goes_back_lets_no_box_wait_longer_than_its_time()
    {
        m_Data.BoxIndex = 1;
        m_Hunt.OpenSlotAndSetClaimingTime();
        // Without a limit the box would now wait 3600 + 10800 = 14400 seconds; the tick cuts this
        // back to its full time.
        m_Clock.Now -= TimeSpan.FromHours(3);
        m_Hunt.Tick();
        Assert.Equal(3600, m_Hunt.GetSlotRemainingTime().TotalSeconds);
    }

    [Fact]
    public void A_stored_box_pays_once_however_often_the_storage_is_claimed_and_filled()
    {
        int before = Coins;
        m_Hunt.UnlockPresentHuntPremium();
        // The second box shows that the storage can be filled again after a claim, without paying
        // box 3 a second time.
        foreach (int box in new[] { 3, 7 })
        {
            m_Data.BoxIndex = box;
            m_Hunt.SkipRewards(null);
            m_Hunt.SkipRewards(null);
            // Skipping twice moves on by one box only.
            Assert.Equal(box + 1, m_Hunt.BoxIndex);
            m_Hunt.ClaimStoredPremiumRewards(null);
            m_Hunt.ClaimStoredPremiumRewards(null);
        }
        Assert.Equal(CoinsIn(3) + CoinsIn(7), Coins - before);
    }

    [Fact]
    public void With_the_hunt_all_that_was_not_claimed_is_gone()
    {
        int before = Coins;
        m_Data.BoxIndex = 4;
        // Enough points for box 4, so a reward is within reach when the hunt ends and must still
        // not be paid.
        m_Data.Points = m_Hunt.PointsRequiredForCurrentIndex;
        m_Data.HasPremium = true;
        m_Clock.Now = new(2024, 2, 1);
        for (int i = 0; i < 3; i++)
            m_Hunt.Tick();
        Assert.Equal((0, 0, false), (Coins - before, m_Hunt.BoxIndex, m_Hunt.HasPremium));
    }

    /// <summary>
    /// The start tells the hunts apart: a copy from an earlier hunt is ignored, one with the same
    /// or a later start brings its boxes and pass.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(1, true)]
    public void Boxes_and_pass_of_another_device_come_along_unless_they_are_of_an_earlier_hunt(int months, bool comeAlong)
    {
        var other = OtherDevice(months);
        other.BoxIndex = 9;
        other.HasPremium = true;

        m_Data.MergeWith(other);

        Assert.Equal((comeAlong ? 9 : 0, comeAlong), (m_Hunt.BoxIndex, m_Hunt.HasPremium));
    }

    [Fact]
    public void Another_device_does_not_refill_a_storage_that_was_claimed()
    {
        var other = OtherDevice(months: 0);
        other.IndexesOfSkippedPremiumRewards = [3];
        other.HasSkipperRewardsPending = other.HasPremium = true;
        m_Data.MergeWith(other);
        Assert.True(m_Hunt.ShouldShowPremiumStorage);

        m_Hunt.ClaimStoredPremiumRewards(null);
        // The same copy again, with box 3 still marked as stored. The claim made here has to win
        // over it.
        m_Data.MergeWith(other);

        Assert.False(m_Hunt.ShouldShowPremiumStorage);
    }

    [Fact]
    public void The_grand_prize_comes_once_and_the_track_ends_quietly()
    {
        var prizes = new List<int>();
        m_Hunt.OnFinalRewardClaimed.Listen(new(), () => prizes.Add(m_Hunt.BoxIndex));
        // Three claims more than the track has boxes. The index stops at 30, and the listener,
        // which notes the index at the moment it is called, has fired once, at 10.
        for (int i = 0; i < 33; i++)
            m_Hunt.ClaimRewards(null);
        Assert.Equal([10], prizes);
        Assert.Equal(30, m_Hunt.BoxIndex);
    }

    [Fact]
    public void Two_events_take_two_gates_and_a_hunt_that_ends_in_the_level_keeps_nothing()
    {
        var other = new GateResourcesCollector(isMultiplicative: false);
        other.Init(null, null, () => 5, _ => { });
        m_Level.Get<ResourcesCollectors>().AddResourceCollector(other);
        StartLevel();
        // Counts different collectors and not gates, so both events must have got a gate of their
        // own.
        Assert.Equal(2, RealLevel.All<Gate>().Select(gate => gate.Collector).OfType<ResourcesCollector>().Distinct().Count());

        m_Data.Points = 500;
        // The first moment of the end day is enough to close the hunt.
        m_Clock.Now = new(2024, 1, 10);
        m_Hunt.Tick();
        m_Hunt.Tick();
        // What is left belongs to the other collector; the hunt's own resources are dropped when
        // it ends in the middle of the level.
        Assert.Single(m_Level.Get<ResourcesCollectors>().GetCollectedResources());
        int before = Coins;
        // The callback fails the test if it is called, so a claim after the end must neither pay
        // nor report back.
        m_Hunt.ClaimRewards(() => Assert.Fail("the hunt is over"));
        Assert.Equal((0, 0, before), (m_Hunt.Points, m_Hunt.BoxIndex, Coins));
    }

    public void Dispose() => m_Level.Dispose();

    private void StartLevel()
    {
        // The round has to exist before the gameplay scene loads. The level is ready once there is
        // exactly one input and it is enabled.
        m_Level.Get<RoundManager>().CreateRound(new([new Link<Template<LevelDesignChunk>>("chunks/two-towers")]), null);
        Scenes.Load(SceneNumbers.Gameplay);
        m_Level.Until(() => RealLevel.All<GameInput>() is [{ IsDisabled: false }]);
        m_Level.BeginQuietly();
    }

    /// <summary>
    /// The start is counted from this device's own, so 0 months means the same hunt and -1 an
    /// earlier one.
    /// </summary>
    private PresentHuntData OtherDevice(int months) =>
        new() { State = EventState.PlayerInEvent, StartingTime = m_Data.StartingTime.AddMonths(months) };

    /// <summary>
    /// Single throws unless the box holds exactly one coin reward, so a change to the reward table
    /// shows here and not as a wrong sum.
    /// </summary>
    private int CoinsIn(int box) => m_Hunt.GetRewardStep(box)!.RewardDefinitions.Single(x => x.RewardTypeDef is CoinsRewardDefinition).Amount;
}
