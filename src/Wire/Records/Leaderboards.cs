/*
 * Creates leaderboards, writes and deletes scores, and lists records by page, by owner or around
 * one owner. SortOrder and Operator are text in CreateLeaderboard but a number and an enum in
 * Leaderboard, so the two types can't be copied member by member. Records come in a short form
 * with score and rank or in a form that embeds the full PlayerData. Cleanup has a lookup request
 * with the same board, time and limit but without confirmation and password.
 */
using System.Text.Json.Serialization;

namespace BackendHttp;

[JsonConverter(typeof(EnumByName<Operator>))]
public enum Operator
{
    /// <summary>
    /// Zero value, so a board whose operator was never set reads as NO_OVERRIDE.
    /// </summary>
    NO_OVERRIDE,
    BEST,
    SET,
    INCREMENT,
    DECREMENT,
}

public sealed class CreateLeaderboard
{
    public string? Id,
        SortOrder,
        Operator,
        Title;
}

public sealed class Leaderboard
{
    public string? Id;
    public int SortOrder;
    public Operator Operator;
    public string? Title;
}

public sealed class WriteLeaderboardRecordRequest
{
    public string? LeaderboardId;
    public int Score;
}

public sealed class LeaderboardRecord
{
    public string? LeaderboardId,
        OwnerId;
    public int Score,
        Rank;
}

public sealed class DeleteLeaderboardRecordRequest
{
    public string? LeaderboardId;
}

public sealed class ListLeaderboardRecordsRequest
{
    public List<string> OwnerIds = [];
    public string? LeaderboardId,
        SortOrder;
    public int Limit,
        Offset;
}

public sealed class ListLeaderboardRecordsAroundOwnerRequest
{
    public string? LeaderboardId;
    /// <summary>
    /// Nullable, unlike Limit in the plain list request, where an unset limit and 0 look the same.
    /// </summary>
    public int? Limit;
    public string? OwnerId;
}

public sealed class LeaderboardRecordList
{
    public List<LeaderboardRecord> Records = [];
    /// <summary>
    /// Kept apart from Records, so the records of the requested OwnerIds can come back even when
    /// they lie outside the page.
    /// </summary>
    public List<LeaderboardRecord> OwnerRecords = [];
    public int Total;
}

public sealed class LeaderboardPlayerDataRecord
{
    public PlayerData? PlayerData;
    public string? LeaderboardId,
        CreateTime,
        UpdateTime;
}

public sealed class LeaderboardPlayerDataRecordList
{
    public List<LeaderboardPlayerDataRecord> Records = [];
    public List<LeaderboardPlayerDataRecord> OwnerRecords = [];
    public int Total;
}

public sealed class LeaderboardCleanupRequest
{
    public string? LeaderboardId;
    public int TimeUnix,
        Limit;
    /// <summary>
    /// False unless set, so a request built without it is unconfirmed.
    /// </summary>
    public bool Confirm;
    public string? Password;
}

public sealed class LeaderboardLookupCleanupRequest
{
    public string? LeaderboardId;
    public int TimeUnix,
        Limit;
}

public sealed class LeaderboardCleanupResponse
{
    public List<string> Owners = [];
    public int TotalExisting;
}
