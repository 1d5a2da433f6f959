/*
 * Carries the requests, the answers and the shared state of the /v2/mob_wars routes. Routes pairs
 * one request with one response per call, and WireJson reads and writes the public fields under
 * snake_case names, so renaming a field changes the JSON. Sync, join, end and the debug forms of
 * join and end answer with a whole MobWarsData; the debug create call answers with its own few
 * fields instead.
 */
using System.Text.Json.Serialization;

namespace BackendHttp;

/// <summary>
/// NO_EVENT is the zero value, so a MobWarsData read from JSON without event_status reports
/// NO_EVENT.
/// </summary>
[JsonConverter(typeof(EnumByName<MobWarsStatus>))]
public enum MobWarsStatus
{
    NO_EVENT,
    NOT_STARTED,
    RUNNING_WITHOUT_PLAYER,
    RUNNING_WITH_PLAYER,
    FINISHED,
}

[JsonConverter(typeof(EnumByName<MobWarsPlayerTeam>))]
public enum MobWarsPlayerTeam
{
    NO_TEAM,
    TEAM_RED,
    TEAM_BLUE,
}

public sealed class MobWarsData
{
    /// <summary>
    /// A null team, player or point config is left out of the JSON, while the numbers are written
    /// even when they are 0.
    /// </summary>
    public MobWarsTeamData? TeamBlue,
        TeamRed;
    public MobWarsPlayerData? PlayerData;
    public MobWarsPointConfig? PointConfig;
    public MobWarsStatus EventStatus;
    public string? EventId;
    public int WeekNumSinceEpoch,
        SecondsUntilStart,
        SecondsUntilEnd;
    public bool MustUpdate;
}

public sealed class MobWarsTeamData
{
    /// <summary>
    /// Starts empty and stays so when the JSON lacks the list or says null, so a reader can loop
    /// over it untested.
    /// </summary>
    public List<PlayerData> TopContributors = [];
    public long TotalPoints;
    public int TotalPlayers,
        TotalWins;
    public string? Icon;
}

public sealed class MobWarsPlayerData
{
    public PlayerData? PlayerData;
    public int TotalWins;
    public MobWarsPlayerTeam PlayerTeam;
}

public sealed class MobWarsPointConfig
{
    public int BaseWinPoints,
        BaseLossPoints,
        WinTierMultiplier,
        LossTierMultiplier,
        MaxTierMultiplier;
}

public sealed class MobWarsDuelResult
{
    public string? EventId,
        DuelId;
    public bool Result;
    public int Points,
        DuelTier;
}

public sealed class MobWarsSyncReq
{
    public List<MobWarsDuelResult> DuelResults = [];
}

public sealed class MobWarsSyncResp
{
    public MobWarsData? Data;
    public List<string> AckedDuelIds = [];
}

public sealed class MobWarsJoinEventReq
{
    public string? EventId;
    /// <summary>
    /// Not nullable, so false is written too: a request that never set it looks the same as one
    /// that chose false.
    /// </summary>
    public bool JoinedBlue;
}

public sealed class MobWarsJoinEventResp
{
    public MobWarsData? Data;
}

public sealed class MobWarsEndEventReq
{
    public string? EventId;
}

public sealed class MobWarsEndEventResp
{
    public MobWarsData? Data;
}

public sealed class MobWarsCreateEventDebugReq
{
    public MobWarsPointConfig? PointConfig;
    public int AnticipationStartUnixSecs,
        EventStartUnixSecs,
        EventEndUnixSecs,
        EventWeek,
        BotsPerTeam,
        MinChampLeagueId;
    public string? IconRed,
        IconBlue;
}

public sealed class MobWarsCreateEventDebugResp
{
    public MobWarsPointConfig? PointConfig;
    public string? EventId;
    public int WeekNumSinceEpoch,
        SecondsUntilStart,
        SecondsUntilEnd;
}

public sealed class MobWarsJoinEventDebugReq
{
    public string? EventId;
    public bool JoinedBlue;
}

public sealed class MobWarsJoinEventDebugResp
{
    public MobWarsData? Data;
}

public sealed class MobWarsEndEventDebugReq
{
    public string? EventId;
}

public sealed class MobWarsEndEventDebugResp
{
    public MobWarsData? Data;
}
