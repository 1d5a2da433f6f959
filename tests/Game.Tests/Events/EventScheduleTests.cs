/*
 * Runs one set of state checks against the weekly, monthly, daily and ranged schedulers. Start
 * sets the clock and builds a new manager on the shared record, so a second Start in a test acts
 * as a restart of the game with saved data. Tick moves the clock, ticks the manager and returns
 * the state it left in that record. The nested Manager opens the protected join and claim steps
 * and counts finished events, and one Config serves all four schedulers.
 */
using System.Globalization;
using Tumbrix.Events;
using static Tumbrix.Events.EventState;

namespace Tumbrix.Tests;

public sealed class EventScheduleTests
{
    /// <summary>
    /// The last moment a DateTime can hold, expected as the start when a ranged event has no
    /// further window.
    /// </summary>
    private const string Never = "9999-12-31 23:59:59.9999999";

    private readonly FakeClock m_Clock = new();
    private readonly Record m_Data = new();
    private readonly Config m_Config = new();

    /// <summary>A schedule, one of its windows, and the start of the next.</summary>
    public static TheoryData<string, string, string, string> Windows =>
        new()
        {
            { "weekly", "2025-01-15 20:00", "2025-01-15 23:00", "2025-01-22 20:00" },
            { "monthly", "2025-01-15 20:00", "2025-02-16 20:00", "2025-02-19 20:00" },
            { "monthly", "2025-07-16 20:00", "2025-08-10 20:00", "2025-08-13 20:00" },
            { "daily", "2025-01-13 20:00", "2025-01-13 23:00", "2025-01-16 20:00" },
            { "ranged", "2025-01-15 20:00", "2025-01-15 23:00", Never },
        };

    /// <summary>
    /// With the automatic switches off, the player has to join and claim by hand, so each state can
    /// be seen on its own.
    /// </summary>
    [Theory]
    [MemberData(nameof(Windows))]
    public void An_event_goes_through_every_state_and_is_over_at_its_very_end(string schedule, string start, string end, string next)
    {
        // Two hours ahead is earlier than the one hour of anticipation, so the state is still
        // NoEvent although the start is already known.
        var manager = Start(schedule, At(start).AddHours(-2), automatic: false);
        Assert.Equal((NoEvent, At(start)), (m_Data.State, m_Data.StartingTime));
        Assert.Equal(AnticipationTime, Tick(manager, At(start).AddHours(-1)));
        // The start itself still belongs to the anticipation; the event runs only once the clock
        // is past it.
        Assert.Equal(AnticipationTime, Tick(manager, At(start)));
        Assert.Equal(EventRunningWithoutPlayer, Tick(manager, At(start).AddSeconds(1)));
        Assert.True(manager.ExistNonJoinedEvent);

        manager.Join();
        Assert.Equal(PlayerInEvent, Tick(manager, At(end).AddSeconds(-1)));
        Assert.Equal(TimeSpan.FromSeconds(1), manager.RemainingTime);
        // The end no longer belongs to the event. The second tick shows that the reward stays open
        // until it is claimed.
        Assert.Equal(ExistRewardNotClaimed, Tick(manager, At(end)));
        Assert.Equal(ExistRewardNotClaimed, Tick(manager, At(end)));
        Assert.Equal(TimeSpan.Zero, manager.RemainingTime);

        manager.Claim();
        Assert.Equal((NoEvent, At(next), 0), (m_Data.State, m_Data.StartingTime, m_Data.EventId));
        Assert.True(manager.RemainingTime >= manager.AnticipationTime);
    }

    /// <summary>
    /// The first manager only announces the window and leaves its start in the record. The second
    /// finds that window over without the player having been in it, so it moves to the next start
    /// and finishes nothing.
    /// </summary>
    [Theory]
    [MemberData(nameof(Windows))]
    public void A_start_at_the_very_end_of_an_announced_window_waits_for_the_next(string schedule, string start, string end, string next)
    {
        Start(schedule, At(start).AddHours(-2));
        var manager = Start(schedule, At(end));
        Assert.Equal((AnticipationTime, At(next), 0), (m_Data.State, m_Data.StartingTime, manager.Finished));
    }

    [Theory]
    [MemberData(nameof(Windows))]
    public void The_clock_set_back_takes_the_player_out_and_finishes_nothing(string schedule, string start, string end, string next)
    {
        var manager = Start(schedule, At(start).AddHours(1));
        // Kept for comparison: when the same window is announced again it must get a new id, even
        // though its start is unchanged.
        long id = m_Data.EventId;
        Assert.Equal(PlayerInEvent, m_Data.State);
        // With the automatic switches on, the event is announced two hours ahead, where the manual
        // run above still reports NoEvent.
        Assert.Equal(AnticipationTime, Tick(manager, At(start).AddHours(-2)));
        Assert.Equal((At(start), 0), (m_Data.StartingTime, manager.Finished));
        Assert.NotEqual(id, m_Data.EventId);

        // Announced, and missed while the game ran.
        Assert.Equal(AnticipationTime, Tick(manager, At(end)));
        Assert.Equal((At(next), 0), (m_Data.StartingTime, manager.Finished));
    }

    /// <summary>
    /// Initialize alone has to do both steps, as no tick follows. The monthly case joins a window
    /// that began in the old year: the first Wednesday from December 13, 2025 is the 17th, and on
    /// January 5 it is still open. The ranged event has no second window, so only the finish is
    /// left.
    /// </summary>
    [Theory]
    [InlineData("weekly", "2026-01-14 21:00", PlayerInEvent, "2026-01-14 20:00")]
    [InlineData("monthly", "2026-01-05 12:00", PlayerInEvent, "2025-12-17 20:00")]
    [InlineData("daily", "2026-01-13 12:00", AnticipationTime, "2026-01-15 20:00")]
    [InlineData("ranged", "2026-01-15 21:00", AnticipationTime, Never)]
    public void After_a_year_one_start_finishes_the_old_occurrence_and_finds_the_new(string schedule, string now, EventState state, string start)
    {
        // The daily schedule has no window on January 15, a Wednesday, so its player joins on
        // Monday the 13th.
        Start(schedule, At(schedule == "daily" ? "2025-01-13 21:00" : "2025-01-15 21:00"));
        var manager = Start(schedule, At(now));
        Assert.Equal((state, At(start), 1), (m_Data.State, m_Data.StartingTime, manager.Finished));
    }

    /// <summary>
    /// An empty list of weekdays gives a Monday, February 3. A month day of 30, which February does
    /// not have, gives the window of January 15, still open on February 1.
    /// </summary>
    [Theory]
    [InlineData("daily", "2025-02-03 20:00")]
    [InlineData("monthly", "2025-01-15 20:00")]
    public void Impossible_days_are_replaced_by_the_default(string schedule, string start)
    {
        m_Config.EventStartDaysOfWeek = [];
        m_Config.EventStartMonthDay = 30;
        Start(schedule, At("2025-02-01 12:00"));
        Assert.Equal(At(start), m_Data.StartingTime);
    }

    /// <summary>Else who flies west would get the same occurrence again when it is over.</summary>
    [Theory, InlineData("weekly"), InlineData("daily")]
    public void A_saved_start_keeps_its_hour_when_the_player_travels(string schedule)
    {
        try
        {
            FlyTo("Europe/Berlin");
            // The local kind matters: written with its offset, 20:00 in Berlin would be read as
            // 14:00 in New York. DateTime equality compares the clock time and not the kind, so
            // the hour itself has to survive.
            Start(schedule, DateTime.SpecifyKind(At("2025-01-16 21:00"), DateTimeKind.Local));
            string saved = Json.Record.Write(m_Data);
            FlyTo("America/New_York");
            Assert.Equal(m_Data.StartingTime, Json.Record.Read<Record>(saved)!.StartingTime);
        }
        finally
        {
            // The variable holds for the whole process, so it is removed even when the check
            // fails, or later tests would run in another zone.
            FlyTo(null);
        }

        static void FlyTo(string? zone)
        {
            Environment.SetEnvironmentVariable("TZ", zone);
            // .NET caches the local zone, so without this the new variable could go unnoticed.
            TimeZoneInfo.ClearCachedData();
        }
    }

    private static DateTime At(string time) => DateTime.Parse(time, CultureInfo.InvariantCulture);

    /// <summary>
    /// Leaves m_Data as it is, so what an earlier manager stored is what this one starts from. A
    /// schedule name without its own case gets the ranged scheduler.
    /// </summary>
    private Manager Start(string schedule, DateTime now, bool automatic = true)
    {
        m_Clock.Now = now;
        IEventManagerScheduler scheduler = schedule switch
        {
            "weekly" => new WeeklyEventManagerBase<Record, Config>(m_Data, m_Config, m_Clock),
            "monthly" => new MonthlyEventManagerBase<Record, Config>(m_Data, m_Config, m_Clock),
            "daily" => new DailyEventManagerBase<Record, Config>(m_Data, m_Config, m_Clock),
            _ => new RangedEventManagerBase<Record, Config>(m_Data, m_Config, m_Clock),
        };
        var manager = new Manager(m_Data, m_Config, m_Clock, scheduler, automatic);
        manager.Initialize();
        return manager;
    }

    private EventState Tick(Manager manager, DateTime now)
    {
        m_Clock.Now = now;
        manager.Tick();
        return m_Data.State;
    }

    private sealed class Record : IEventData
    {
        public long EventId { get; set; }
        public EventState State { get; set; }
        public DateTime StartingTime { get; set; }
        public float EventDurationInHours { get; set; }
    }

    private sealed class Config : IEventConfigurationWithEndDay, IEventConfigurationWithMultipleDaysAndDuration, IEventConfigurationWithDateRange
    {
        public bool IsEventEnabled => true;
        public DayOfWeek EventStartDayOfWeek => DayOfWeek.Wednesday;
        public DayOfWeek EventEndDayOfWeek => DayOfWeek.Sunday;
        public IReadOnlyList<DayOfWeek> EventStartDaysOfWeek { get; set; } = [DayOfWeek.Thursday, DayOfWeek.Monday];
        /// <summary>
        /// The monthly start is the first Wednesday on or after this day: January 13, 2025 is a
        /// Monday, which gives the 15th, and February 13 is a Thursday, which gives the 19th. The
        /// window then ends on the last Sunday before the next start, here February 16.
        /// </summary>
        public int EventStartMonthDay { get; set; } = 13;
        public float EventStartHour => 20;
        public float DurationInHours => 3;
        public float AnticipationTimeInHours => 1;
        public DateTime StartDate => At("2025-01-15 20:00");

        /// <summary>Later than its duration lets it run.</summary>
        public DateTime EndDate => At("2025-01-20 00:00");
    }

    /// <summary>
    /// One switch drives joining, announcing and resetting together, so a test has either a manager
    /// that acts by itself or one that waits for Join and Claim.
    /// </summary>
    private sealed class Manager(Record data, Config config, FakeClock clock, IEventManagerScheduler scheduler, bool automatic)
        : EventManagerBase<Record, Config>(data, clock)
    {
        /// <summary>
        /// Counts for this manager only; a restart in a test begins again at zero.
        /// </summary>
        public int Finished { get; private set; }
        protected override Config Config => config;
        protected override IEventManagerScheduler Scheduler => scheduler;
        protected override bool AutoJoinEvent => automatic;
        protected override bool AutoAnticipationTime => automatic;
        protected override bool AutoResetOnEnd => automatic;

        public void Join() => JoinEvent();

        public void Claim() => ClaimEvent();

        protected override void FinishEvent()
        {
            Finished++;
            base.FinishEvent();
        }
    }
}
