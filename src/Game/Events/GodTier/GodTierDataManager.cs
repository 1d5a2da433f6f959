/*
 * Turns each server reply given to UpdateData into the state, week and rankings that the rest of
 * the god tier reads. Times arrive as seconds relative to now and are kept as dates on the
 * device's clock, from which the remaining times are worked out at each read. A reply without a
 * season changes at most the state. Within a week, the ranking last seen is carried from reply to
 * reply until UpdatePrevProgress replaces it.
 */
using BackendHttp;
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>
/// StateFromData casts the server's status to this type by number, so these values must keep
/// matching the server's.
/// </summary>
public enum GodTierState
{
    /// <summary>
    /// Stands before the first reply and after a null one.
    /// </summary>
    NOT_AVAILABLE = -1,
    DISABLED = 0,
    ANTICIPATION = 1,
    SPECTATOR = 2,
    INVITED = 3,
    JOINED = 4,
    DECLINED = 5,
    FINISHED = 6,
}

/// <param name="PrevProgressData">The ranking as the player last saw it.</param>
public sealed record GodTierEventWeekData(
    DateTime WeekStartDate,
    DateTime WeekEndDate,
    GodTierProgressData? ProgressData,
    GodTierProgressData? PrevProgressData,
    WeekStatus Status,
    int WeekNumParam
);

/// <summary>Position and score are -1 where the player has none.</summary>
public sealed record GodTierWeekRecapData(
    int WeekIndex,
    WeekStatus WeekStatus,
    float WeekProgressPercent,
    bool Participated,
    int WeekPosition,
    int WeekScore,
    GodTierBadgeProgress? BadgeProgress
);

/// <summary>The server's last reply, with its times on this device's clock.</summary>
public sealed class GodTierDataManager(IDateTimeProvider clock)
{
    /// <summary>
    /// Kept when a later reply says disabled or is missing, so EventId and TotalWeeks can still
    /// name a season then; check State first.
    /// </summary>
    private GodTierSeasonData? m_Season;
    private List<GodTierFinishedWeek> m_FinishedWeeks = [];
    private DateTime m_StartDate,
        m_EndDate;

    /// <summary>With every reply in which a week or the season has ended for the player.</summary>
    public event Action? OnResults;

    public GodTierState State { get; private set; } = GodTierState.NOT_AVAILABLE;
    public GodTierEventWeekData? Week { get; private set; }
    public BackendHttp.PlayerData? UserData { get; private set; }
    public bool MustUpdateToJoinEvent { get; private set; }
    public int TotalInvitedPlayers { get; private set; }
    public int TopPercentagePlayersGettingBadge { get; private set; }

    public string? EventId => m_Season?.Id;
    public int TotalWeeks => m_Season?.TotalWeeks ?? 0;
    public GodTierProgressData? EventProgressData => m_Season?.ProgressData;
    public TimeSpan EventAnticipationTime => m_StartDate - clock.Now;
    public TimeSpan EventRemainingTime => m_EndDate - clock.Now;
    public TimeSpan WeekRemainingTime => Week is null ? TimeSpan.Zero : Week.WeekEndDate - clock.Now;
    /// <summary>
    /// Counts from 0, as RecapOf does: a finished season of 4 weeks gives 3.
    /// </summary>
    public int CurrentWeekIndex => State == GodTierState.FINISHED ? TotalWeeks - 1 : Week?.WeekNumParam ?? 0;
    /// <summary>
    /// The finished week matters just for a joined player, since &amp;&amp; binds tighter than ||;
    /// a finished season has results whatever its week says.
    /// </summary>
    public bool HasResults => State == GodTierState.FINISHED || State == GodTierState.JOINED && Week?.Status == WeekStatus.FINISHED;
    public List<GodTierWeekRecapData> WeeksRecapData => [.. Enumerable.Range(0, TotalWeeks).Select(RecapOf)];

    /// <summary>A moment has passed at which the server should have moved on.</summary>
    public bool DidStateFinished =>
        State switch
        {
            GodTierState.ANTICIPATION => EventAnticipationTime <= TimeSpan.Zero,
            GodTierState.JOINED when Week?.Status != WeekStatus.FINISHED && WeekRemainingTime <= TimeSpan.Zero => true,
            GodTierState.SPECTATOR or GodTierState.INVITED or GodTierState.JOINED or GodTierState.DECLINED => EventRemainingTime <= TimeSpan.Zero,
            _ => false,
        };

    public void UpdateData(GodTierData? reply)
    {
        var state = StateFromData(reply);
        if (state is GodTierState.NOT_AVAILABLE or GodTierState.DISABLED)
        {
            State = state;
            return;
        }
        // Leaves even the state untouched, so that it does not run ahead of the season and week it
        // belongs to.
        if (reply!.SeasonData is not { TimingData: { } timing } season)
            return;

        var now = clock.Now;
        State = state;
        // Must come before m_Season is replaced: EventId still names the old season here, and a
        // week of another season must not pass on its seen ranking.
        Week = WeekDataFromServerData(reply.CurWeek, now, season.Id == EventId ? Week : null);
        MustUpdateToJoinEvent = reply.MustUpdate;
        // The delta is positive once the moment has passed: 600 puts the start ten minutes ago,
        // -3600 an hour ahead. A device clock that is wrong by a constant amount cancels out in
        // the remaining times.
        m_StartDate = now.AddSeconds(-timing.StartDeltaSeconds);
        m_EndDate = now.AddSeconds(-timing.EndDeltaSeconds);
        m_Season = season;
        m_FinishedWeeks = reply.FinishedWeeks ?? [];
        // This week's entry comes first, then the season's, then what was known before, so a reply
        // without the player does not erase him.
        UserData = Week?.ProgressData?.ParticipantData?.UserData ?? season.ProgressData?.ParticipantData?.UserData ?? UserData;
        if (reply.Configuration is { } limits)
        {
            TotalInvitedPlayers = Math.Max(limits.MaxPositionForBadge, limits.MaxPositionForInvite);
            // 100 badge places among 400 invited players give 25; without invited players it is 0
            // instead of a division by zero.
            TopPercentagePlayersGettingBadge = TotalInvitedPlayers > 0 ? Num.Round(limits.MaxPositionForBadge * 100f / TotalInvitedPlayers) : 0;
        }
        // Raised last, so listeners read the week, season and user data of this same reply.
        if (HasResults)
            OnResults?.Invoke();
    }

    /// <summary>
    /// Marks the current ranking as seen; until the next call, replies of the same week change
    /// ProgressData alone.
    /// </summary>
    public void UpdatePrevProgress() => Week = Week is null ? null : Week with { PrevProgressData = Week.ProgressData };

    private static GodTierState StateFromData(GodTierData? reply)
    {
        if (reply is null)
            return GodTierState.NOT_AVAILABLE;
        if (Enum.IsDefined(reply.Status))
            return (GodTierState)reply.Status;
        Log.Exception(new ArgumentOutOfRangeException(nameof(reply.Status), "GodTierStatus is not being managed"));
        // An unknown status is logged and switches the feature off instead of being cast to a
        // state that does not exist.
        return GodTierState.DISABLED;
    }

    private static GodTierEventWeekData? WeekDataFromServerData(GodTierWeekData? week, DateTime now, GodTierEventWeekData? previous)
    {
        if (week?.TimingData is not { } timing)
            return null;
        // Needs the same week number and a ranking that already held the player; a missing
        // previous week compares as false.
        bool goesOn = previous?.WeekNumParam == week.WeekNum && previous.ProgressData?.ParticipantData is not null;
        // In a new week, or when the player has just entered, the present ranking counts as seen,
        // so the two show no difference.
        var seen = goesOn ? previous!.PrevProgressData : week.ProgressData;
        // He must be found in both rankings, also after a change of account.
        if (seen?.ParticipantData?.UserData is { } before && week.ProgressData?.ParticipantData?.UserData is { } after)
            before.UserId = after.UserId;
        return new(
            now.AddSeconds(-timing.StartDeltaSeconds),
            now.AddSeconds(-timing.EndDeltaSeconds),
            week.ProgressData,
            seen,
            week.Status,
            week.WeekNum
        );
    }

    private GodTierWeekRecapData RecapOf(int index)
    {
        // Looked up by position, so the server's list must run from the first week without gaps.
        if (m_FinishedWeeks.ElementAtOrDefault(index) is { } over)
            return new(index, WeekStatus.FINISHED, 1, over.Participated, over.Position, over.Score, over.BadgeProgress);
        // Weeks still to come, and a current one without data, get an empty recap.
        if (index > CurrentWeekIndex || Week is null)
            return new(index, WeekStatus.NONE, 0, false, -1, -1, null);
        // At least one second, so a week without length cannot divide by zero.
        double length = Math.Max(1, (Week.WeekEndDate - Week.WeekStartDate).TotalSeconds);
        // A fraction despite the record's name for it: half a week gives 0.5, as a finished week
        // gives 1. It is not capped, so it passes 1 if the week's end goes by before a new reply.
        float progress = (float)((clock.Now - Week.WeekStartDate).TotalSeconds / length);
        var own = index == CurrentWeekIndex ? Week.ProgressData?.ParticipantData?.UserData : null;
        return new(index, Week.Status, progress, own is not null, own?.PositionInRanking ?? -1, own?.Points ?? -1, null);
    }
}
