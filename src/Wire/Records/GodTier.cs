/*
 * Describes a competition whose seasons are divided into weeks, with requests to sync, join or
 * acknowledge and debug requests to build and change a season. Sync, join and acknowledge all
 * answer with GodTierData, so the caller can replace its whole view after any of them. The season
 * and the current week share one shape, timing plus progress, while a finished week is reduced to
 * a score, a position and a badge change. GodTierRequestData travels inside the requests to report
 * the player's score and to limit how many other players come back.
 */
using System.Text.Json.Serialization;

namespace BackendHttp;

[JsonConverter(typeof(EnumByName<GodTierStatus>))]
public enum GodTierStatus
{
    /// <summary>
    /// Zero value, so a status missing from an answer reads as DISABLED.
    /// </summary>
    DISABLED,
    ANTICIPATION,
    SPECTATOR,
    INVITED,
    JOINED,
    DECLINED,
    FINISHED,
}

[JsonConverter(typeof(EnumByName<WeekStatus>))]
public enum WeekStatus
{
    NONE,
    RUNNING,
    FINISHED,
}

public sealed class GodTierRequestData
{
    /// <summary>
    /// Spectators and participants have separate limits for the top list; only participants have
    /// limits for the players ahead and behind, since those lists are relative to a place in the
    /// ranking.
    /// </summary>
    public int PlayerScore,
        MaxSpectatorTopScores,
        MaxParticipantTopScores,
        MaxParticipantAheadScores,
        MaxParticipantBehindScores;
}

public sealed class GodTierSyncReq
{
    public GodTierRequestData? Data;
}

public sealed class GodTierSyncResp
{
    public GodTierData? Data;
}

public sealed class GodTierJoinReq
{
    public GodTierRequestData? Data;
    public string? SeasonId;
    /// <summary>
    /// One request serves both replies to an invitation: true joins and false declines. False is
    /// also the unset value, so joining needs it set explicitly.
    /// </summary>
    public bool Accepted;
}

public sealed class GodTierJoinResp
{
    public GodTierData? Data;
}

public sealed class GodTierAckReq
{
    public GodTierRequestData? Data;
    public string? SeasonId;
    public int WeekNum;
}

public sealed class GodTierAckResp
{
    public GodTierData? Data;
}

public sealed class GodTierData
{
    public GodTierSeasonData? SeasonData;
    /// <summary>
    /// Nullable, so a season can be reported without a current week.
    /// </summary>
    public GodTierWeekData? CurWeek;
    public GodTierConfiguration? Configuration;
    public List<GodTierFinishedWeek> FinishedWeeks = [];
    public GodTierStatus Status;
    public bool MustUpdate;
}

public sealed class GodTierSeasonData
{
    public TimingData? TimingData;
    public GodTierProgressData? ProgressData;
    public string? Id;
    public int TotalWeeks;
}

public sealed class GodTierWeekData
{
    public TimingData? TimingData;
    public GodTierProgressData? ProgressData;
    public WeekStatus Status;
    public int WeekNum;
}

public sealed class GodTierProgressData
{
    /// <summary>
    /// The player's own standing and the top list are nullable separately, so a top list can arrive
    /// without a place for the player.
    /// </summary>
    public GodTierParticipantData? ParticipantData;
    public GodTierTopData? TopData;
}

public sealed class GodTierParticipantData
{
    public PlayerData? UserData;
    public List<PlayerData> AheadPlayers = [];
    public List<PlayerData> BehindPlayers = [];
}

public sealed class GodTierTopData
{
    public List<PlayerData> TopPlayers = [];
}

public sealed class GodTierConfiguration
{
    public int MaxPositionForBadge,
        MaxPositionForInvite;
}

public sealed class GodTierFinishedWeek
{
    public GodTierBadgeProgress? BadgeProgress;
    public bool Participated;
    /// <summary>
    /// Read Participated first: a 0 here does not by itself tell a result from an unset value.
    /// </summary>
    public int Score,
        Position;
}

public sealed class GodTierBadgeProgress
{
    /// <summary>
    /// Holds two whole badges and not a difference: a Counter of 2 in Before and 3 in After means
    /// that the week added one.
    /// </summary>
    public Badge? Before,
        After;
}

public sealed class GodTierCreateSeasonDebugReq
{
    public GodTierRequestData? RequestData;
    public GodTierSeasonPlayers? Players;
    /// <summary>
    /// One entry for each week, so [3600, 7200] describes a week of one hour followed by one of two
    /// hours.
    /// </summary>
    public List<int> WeekLengthSecs = [];
    public List<int> BotPoints = [];
    public int AnticipationDurationSecs,
        MaxPositionEarningBadge;
    public string? SeasonId;
    public int MaxPositionForInvite;
}

public sealed class GodTierCreateSeasonDebugResp
{
    public GodTierData? Data;
}

public sealed class GodTierSeasonPlayers
{
    public List<string> ParticipantIds = [];
    public List<string> SpectatorIds = [];
}

public sealed class GodTierAdvanceBotsDebugReq
{
    public GodTierRequestData? RequestData;
    /// <summary>
    /// The request carries no bot ids, so the order of the entries is all that can tie points to
    /// bots.
    /// </summary>
    public List<int> PointsToAdd = [];
    public string? SeasonId;
}

public sealed class GodTierAdvanceBotsDebugResp
{
    public GodTierData? Data;
}

public sealed class GodTierSeasonAddPlayersDebugReq
{
    public GodTierSeasonPlayers? SeasonPlayers;
    public GodTierRequestData? RequestData;
    public string? SeasonId;
}

public sealed class GodTierSeasonAddPlayersDebugResp
{
    public GodTierData? Data;
}

public sealed class GodTierResetPlayerDataDebugReq
{
    public Badge? NewBadge;
    public string? UserId;
}

public sealed class GodTierDeleteSeasonDebugReq
{
    public string? SeasonId;
}

public sealed class GodTierResetPlayerDataDebugResp;

public sealed class GodTierDeleteSeasonDebugResp;
