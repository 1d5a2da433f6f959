/*
 * Checks the piggy race from its arithmetic up to its screen. The first tests call the
 * configuration, updater, local rivals, splitter and rocket formation directly, with a default
 * m_Config and a FakeClock that moves only when a test sets it; xUnit builds a new instance for
 * each case, so neither leaks into another. The later tests start a whole menu with MenuRun,
 * resolve the race's manager and data from its services, and change those live objects before they
 * act. Values to compare against are read before the action, because the action changes the same
 * objects.
 */
using System.Diagnostics;
using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Events;
using Tumbrix.Progression;
using static BackendHttp.PiggyRaceStatus;
using static Tumbrix.Events.EventState;
using PiggyRaceData = Tumbrix.Events.PiggyRaceData;
using PlayerData = Tumbrix.Progression.PlayerData;

namespace Tumbrix.Tests;

public sealed class RaceTests(ITestOutputHelper output)
{
    private readonly PiggyRaceConfiguration m_Config = new();
    private readonly FakeClock m_Clock = new();

    /// <summary>
    /// Takes points apart into a tier and a rest, then has TotalPoints put them together again. The
    /// first step costs 1000: 999 points stay in tier 0 with 999 in hand, while 1000 give tier 1
    /// with nothing left over.
    /// </summary>
    [Theory]
    [InlineData(999, 0, 999)]
    [InlineData(1000, 1, 0)]
    [InlineData(16_500, 10, 1500)]
    [InlineData(295_001, 52, 1)]
    public void Points_climb_the_ladder_and_can_be_counted_back(int points, int tier, int inTier)
    {
        var progress = m_Config.ProgressOf(points);
        Assert.Equal((tier, inTier, points), (progress.TierIndex, progress.SpentBricksInTier, progress.TotalPoints(m_Config)));
    }

    /// <summary>
    /// A list of steps that is empty or holds no positive number must still bring the climb to an
    /// end. Without steps, 1000 points make exactly one tier. With 0 and -5 a step counts as one
    /// brick, also past the end of the list, so 7 points make 7 tiers.
    /// </summary>
    [Fact]
    public void A_ladder_from_afar_always_ends()
    {
        Assert.Equal(
            1,
            new PiggyRaceConfiguration { BricksForTier = [] }
                .ProgressOf(1000)
                .TierIndex
        );
        Assert.Equal(
            7,
            new PiggyRaceConfiguration { BricksForTier = [0, -5] }
                .ProgressOf(7)
                .TierIndex
        );
    }

    /// <summary>
    /// Each row pairs what the device believes with what the server answers. The sign of hoursLeft
    /// matters too: a local race answered with RUNNING_WITHOUT_PLAYER is joined silently with an
    /// hour left, but becomes claimable an hour after its end.
    /// </summary>
    [Theory]
    [InlineData(PiggyRaceCategory.PRO, NoEvent, EVENT_NOT_STARTED, 1, EEventAction.Anticipation)]
    [InlineData(PiggyRaceCategory.PRO, MatchMaking, RUNNING_WITH_PLAYER, 1, EEventAction.Join)]
    [InlineData(PiggyRaceCategory.PRO, PlayerInEvent, RUNNING_WITH_PLAYER, 1, EEventAction.None)]
    [InlineData(PiggyRaceCategory.PRO, PlayerInEvent, NO_EVENT, 1, EEventAction.Reset)]
    [InlineData(PiggyRaceCategory.PRO, Claimable, FINISHED, -1, EEventAction.None)]
    [InlineData(PiggyRaceCategory.PRO, Claimed, FINISHED, -1, EEventAction.EndRaceSilently)]
    [InlineData(PiggyRaceCategory.PRO, Claimed, RUNNING_WITH_PLAYER, -1, EEventAction.Reset)]
    [InlineData(PiggyRaceCategory.LOCAL, PlayerInEvent, RUNNING_WITHOUT_PLAYER, 1, EEventAction.SilentJoin)]
    [InlineData(PiggyRaceCategory.LOCAL, PlayerInEvent, RUNNING_WITHOUT_PLAYER, -1, EEventAction.RewardsClaimable)]
    [InlineData(PiggyRaceCategory.LOCAL, PlayerInEvent, MATCHMAKING, 1, EEventAction.Reset)]
    [InlineData(PiggyRaceCategory.LOCAL, Claimable, RUNNING_WITH_PLAYER, 1, EEventAction.RewardsClaimable)]
    public void An_answer_becomes_one_action(
        PiggyRaceCategory category,
        EventState state,
        PiggyRaceStatus status,
        int hoursLeft,
        EEventAction expected
    )
    {
        // The race began ten hours ago and lasts 10 + hoursLeft, so 1 puts its end an hour ahead
        // and -1 an hour back.
        var data = new PiggyRaceData
        {
            Category = category,
            State = state,
            StartingTime = m_Clock.Now.AddHours(-10),
            EventDurationInHours = 10 + hoursLeft,
        };
        var updater = new EventUpdater(data, m_Clock);
        // The migration is asked first and wins whenever it has an action; the ordinary rule is
        // consulted only after it answers None. Asking in the other order could hide a migration.
        Assert.Equal(
            expected,
            updater.GetMigrationAction(status) is not EEventAction.None and var migration ? migration : updater.GetEventAction(status)
        );
    }

    /// <summary>
    /// More points win within one race, and with equal points a Claimed copy is not thrown away for
    /// a Claimable one, which would offer the same prize again.
    /// </summary>
    [Theory]
    [InlineData(PlayerInEvent, 5000, PlayerInEvent, 100, false)]
    [InlineData(PlayerInEvent, 100, PlayerInEvent, 5000, true)]
    [InlineData(Claimed, 100, Claimable, 100, false)]
    public void Two_devices_in_one_race_keep_the_better_copy_whatever_their_clocks_say(
        EventState own,
        int ownPoints,
        EventState other,
        int otherPoints,
        bool takesOther
    )
    {
        // The other copy starts 0.3 seconds later under the same EventId. That gap must not make
        // it count as a newer race, or 100 points would replace 5000 in the first row.
        Assert.Equal(takesOther, Copy(own, ownPoints, 0).ShouldOverrideWithCloud(Copy(other, otherPoints, 0.3)));

        PiggyRaceData Copy(EventState state, int points, double late) =>
            new()
            {
                EventId = 7,
                State = state,
                StartingTime = m_Clock.Now.AddSeconds(late),
                PlayerParticipant = new() { Progress = m_Config.ProgressOf(points) },
            };
    }

    [Fact]
    public void A_made_up_rival_keeps_his_pace_also_when_the_clock_is_set_back()
    {
        using var run = Headless.Start(seed: 1);
        var rival = new SerializedPiggyRaceParticipant { Velocity = 1, VelocityOffset = 0.5f };
        var data = new PiggyRaceData
        {
            State = PlayerInEvent,
            StartingTime = m_Clock.Now,
            EventDurationInHours = 96,
            OtherParticipants = [rival],
        };
        // The third argument may be null here because the rival is already in the data and none
        // has to be made up.
        var rivals = new LocalParticipants(data, m_Config, null!, m_Clock);
        // 48 hours are half of the race, and both steps of 500 lie far beyond its 96 hours. The
        // total therefore has to stop at the end of the race, within 3900 of 52,000, however late
        // the update comes.
        foreach (int hours in (int[])[48, 500, 500])
        {
            m_Clock.Now = m_Clock.Now.AddHours(hours);
            rivals.Update();
        }
        Assert.InRange(rival.Progress.TotalPoints(m_Config), 52_000 - 3900, 52_000 + 3900);

        // It was joined on a clock that was ahead, and began again on the right one.
        data.StartingTime = m_Clock.Now = m_Clock.Now.AddYears(-1);
        // This update meets a clock a year behind the one before it. The next, 48 hours into the
        // new run, must report a change, so the rival may not wait until the old time is reached
        // again.
        rivals.Update();
        m_Clock.Now = m_Clock.Now.AddHours(48);
        Assert.True(rivals.Update());
    }

    /// <summary>
    /// The later chunks 10, 13, 16 and 20 make 59, and the first one takes the other 41, so nothing
    /// of the 100 is lost to rounding. With 40 chunks and a third argument of 0.2 the sum must
    /// still be exact and no chunk may fall below zero.
    /// </summary>
    [Fact]
    public void A_level_gives_its_whole_amount_and_no_chunk_a_negative_one()
    {
        Assert.Equal([41, 10, 13, 16, 20], ResourcesGateCollectionSettings.Split(100, 5, 0));
        var amounts = ResourcesGateCollectionSettings.Split(700, 40, 0.2f);
        Assert.Equal(700, amounts.Sum());
        Assert.All(amounts, amount => Assert.True(amount >= 0));
    }

    /// <summary>
    /// The spreads run from a dead heat, where 50 racers share 9000 points, to a field stretched
    /// over 6000. The player's place varies between near the front, the middle and near the back.
    /// </summary>
    [Theory]
    [InlineData(0, 48)]
    [InlineData(40, 20)]
    [InlineData(500, 1)]
    [InlineData(6000, 25)]
    public void Rockets_leave_each_place_free_and_his_neighbours_fly_alone(int spread, int playerPlace)
    {
        const int Racers = 50,
            Lanes = 5;
        var dice = new Rng(seed: 3);
        // Sorted downwards, so that index plus one is the place of each racer; the positions given
        // below rely on this.
        int[] points = [.. Enumerable.Range(0, Racers).Select(_ => 9000 + dice.NextInt(0, spread + 1)).OrderDescending()];
        var racers = points.Select(
            (x, i) =>
            {
                var progress = m_Config.ProgressOf(x);
                progress.Position = i + 1;
                return new PiggyRaceParticipant(new() { Progress = progress, IsPlayer = i + 1 == playerPlace });
            }
        );
        var replay = new RaceReplay([.. racers], duration: 1, delayPerRank: 0);
        var formation = new SpaceRaceFormation(replay.Runners, Lanes);

        var rivals = replay.Runners.Where(runner => !runner.IsPlayer).ToList();
        var squads = rivals.Select(formation.Of).Distinct().ToList();
        // Unrolls each squad from First to Last into single places. Equality with the sorted ranks
        // of the rivals proves three things at once: no rival is missing, none is on two signs,
        // and the player's place is on no sign. With the player 48th, a squad of 47 to 49 would
        // fail.
        var placesOnSigns = squads.SelectMany(squad => Enumerable.Range(squad.First, squad.Last - squad.First + 1));
        Assert.Equal(rivals.Select(rival => rival.FinalRank).Order(), placesOnSigns.Order());
        // The rivals one place ahead of and behind the player must not share a squad. A player in
        // first place has only one such neighbour.
        Assert.All(rivals.Where(rival => Math.Abs(rival.FinalRank - playerPlace) == 1).Select(formation.Of), squad => Assert.True(squad.IsAlone));
        // Only squads in the same lane can overlap, so the leaders' end heights are sorted per
        // lane and each is compared with the next one up.
        foreach (var lane in squads.GroupBy(squad => squad.Lane))
        {
            var heights = lane.Select(squad => squad.Leader.To).Order().ToList();
            Assert.All(heights.Zip(heights.Skip(1)), x => Assert.True(x.Second - x.First >= SpaceRaceFormation.Room));
        }
    }

    [Fact]
    public void Space_goes_on_beyond_its_table()
    {
        using var run = Headless.Start(seed: 1);
        var space = SpaceRaceVisualConfig.Shipped;
        // The first tier past the table; the one before it is the last that the table describes,
        // and the distance grows by 100 from there.
        int tier = space.TiersCount - SpaceRaceVisualConfig.AddedEmptyTiers;
        var (last, next) = (space.GetVisualsForTier(tier - 1), space.GetVisualsForTier(tier));
        Assert.Equal((tier - 1, tier, last.DistanceInKm + 100), (last.TierIndex, next.TierIndex, next.DistanceInKm));
        // 999.96 is rounded to 1000 and yet keeps its M, while 1234 moves on to B as 1.2.
        Assert.Equal(["1000M", "1.2B"], new[] { 999.96f, 1234 }.Select(SpaceRaceVisualsForTier.FormatDistance));
    }

    /// <summary>
    /// The same finished race is claimed under both types. The space race asks for tier 20 and pays
    /// nothing here, but it still counts as completed.
    /// </summary>
    [Theory]
    [InlineData(PiggyRaceType.ORIGINAL, 5)]
    [InlineData(PiggyRaceType.SPACE, 20)]
    public void The_prize_is_paid_once_and_in_space_only_from_its_tier_on(PiggyRaceType type, int minTier)
    {
        using var game = new MenuRun(player: "day-60");
        var manager = game.Services.Resolve<PiggyRaceManager>();
        var data = game.Services.Resolve<PiggyRaceData>();
        var player = game.Services.Resolve<PlayerData>();
        var heard = new List<CounterType>();
        game.Services.Resolve<TaskSignals>().Happened.Listen(new(), signal => heard.Add(signal.Kind));
        manager.Settings.MinTierForPrize = minTier;
        data.RaceType = type;
        data.State = Claimable;
        // Read before the claim, since the expected prize is worked out from the pot and place
        // that the claim used.
        var (coins, stars, pot, place) = (player.Coins, player.Stars, manager.Race.CurrentPot, manager.Race.PlayerPosition);
        manager.ClaimRaceRewards();
        // The second call must change neither the balances nor the list of signals, which holds
        // exactly one entry at the end.
        manager.ClaimRaceRewards();
        float share = m_Config.GetPrizeShareForPosition(place);
        // Beside the share of the pot, the place itself gives stars: 50 for the first and 1 for
        // the fiftieth.
        var prize = type == PiggyRaceType.SPACE ? (0, 0) : (Num.Round(pot.Coins * share), Num.Round(pot.Stars * share) + 51 - place);
        Assert.Equal(prize, (player.Coins - coins, player.Stars - stars));
        Assert.Equal([CounterType.CompletePiggyRace], heard);
    }

    [Fact]
    public void Points_of_bricks_that_land_allocate_nothing_and_are_saved_with_them()
    {
        using var game = new MenuRun(player: "day-60");
        var race = game.Services.Resolve<PiggyRaceManager>().Race;
        bool isSaved = false;
        int place = race.PlayerPosition,
            before = race.PlayerPoints;
        var land = race.RacePlayerPointCollector!.OnPointsCollected!;
        game.Services.Resolve<PiggyRaceData>().OnSave += _ => isSaved = true;
        // One call before the count begins, so that what is allocated only on first use is not
        // measured. With the 999 below it makes 1000 calls of 5 points, the 5000 expected.
        land(5);
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 999; i++)
            land(5);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Assert.Equal((0, true, before + 5000), (bytes, isSaved, race.PlayerPoints));
        // The place is compared only after some frames have run. It must be better than before by
        // at least one, so the player of this save may not start in front.
        game.Run.Frames(30);
        Assert.InRange(race.PlayerPosition, 1, place - 1);
    }

    [Fact]
    public void The_first_look_at_a_whole_race_counts_a_thousand_tiers_into_the_pot_with_one_pin_a_racer()
    {
        using var game = new MenuRun(player: "day-60");
        var race = game.Services.Resolve<PiggyRaceManager>().Race;
        foreach (var racer in race.Participants)
        {
            // Puts every racer on 45,000 bricks. The sum checked below, 950 to 1200 tiers, is
            // about 19 to 24 for each of 50 racers and makes the pot as costly to count as in a
            // late race.
            racer.CurrentProgress.UpdateByBricks(m_Config, 45_000);
            racer.CurrentProgress.Updated = false;
        }
        race.Load();
        Assert.InRange(race.Participants.Sum(racer => racer.CurrentProgress.TierIndex), 950, 1200);
        game.Frame.TryCloseAllScreens(UI.ELayerId.Popups);
        var screen = game.Frame.Open<PiggyRaceMainScreen>()!;
        var times = new List<double>();
        // 720 frames of a sixtieth are twelve seconds of game time, after which the plate must
        // show the full pot.
        for (int i = 0; i < 720; i++)
        {
            long start = Stopwatch.GetTimestamp();
            game.Run.Frames(1, 1 / 60f);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        // Only the first 420 frames, seven seconds, are ranked. Index 210 is then the middle and
        // 399 the 400th value, 19 of 20. The times are printed and never asserted, as they depend
        // on the machine.
        times = [.. times.Take(420).Order()];
        output.WriteLine($"A frame of the replay: {times[210]:0.00} ms in the middle, {times[399]:0.00} ms for 19 of 20");
        var pins = new List<PiggyRaceParticipantView>();
        // Inactive pins count as well, so a hidden surplus or a missing one would both show up.
        screen.AllBelow(pins, inactive: true);
        Assert.Equal(50, pins.Count);
        Assert.Equal(race.CurrentPot, screen.Below<RacePotPlate>()!.Shown);
    }
}
