/*
 * Runs races between groups of players: join, sync and end requests each answer with
 * PiggyRaceData, the full picture of the race. Joining chooses a category, syncing reports the
 * bricks gathered for a RaceId, and ending names the race to close; all three also carry
 * NextRaceType. Debug requests build a team from given members and bots, extend or delete it, and
 * reset players or the matchmaker.
 */
using System.Text.Json.Serialization;

namespace BackendHttp;

[JsonConverter(typeof(EnumByName<PiggyRaceStatus>))]
public enum PiggyRaceStatus
{
    /// <summary>
    /// Zero value, so race data without a status reads as NO_EVENT.
    /// </summary>
    NO_EVENT,
    EVENT_NOT_STARTED,
    MATCHMAKING,
    RUNNING_WITHOUT_PLAYER,
    RUNNING_WITH_PLAYER,
    FINISHED,
}

[JsonConverter(typeof(EnumByName<PiggyRaceType>))]
public enum PiggyRaceType
{
    ORIGINAL,
    SPACE,
}

[JsonConverter(typeof(EnumByName<PiggyRaceCategory>))]
public enum PiggyRaceCategory
{
    LOCAL,
    COMPETITIVE,
    PRO,
}

/// <summary>Every racer is in OrderedPlayers, the player too, in race order.</summary>
public sealed class PiggyRaceData
{
    /// <summary>
    /// The same player appears again in OrderedPlayers, so adding this one to that list would count
    /// him twice.
    /// </summary>
    public PlayerData? Player;
    public TimingData? TimingData;
    public List<PlayerData> OrderedPlayers = [];
    public PiggyRaceStatus Status;
    public PiggyRaceType Type;
    /// <summary>
    /// The three countdowns run opposite to TimingData: a start that lies 60 seconds ahead is 60
    /// here and -60 in StartDeltaSeconds.
    /// </summary>
    public int RaceId,
        SecondsUntilStart,
        SecondsUntilEnd,
        SecondsUntilAutofill;
    public PiggyRaceCategory RaceCategory;
    public bool MustUpdate;
}

public sealed class PiggyRaceJoinRequest
{
    public PiggyRaceCategory Category;
    public PiggyRaceType NextRaceType;
}

public sealed class PiggyRaceJoinResponse
{
    public PiggyRaceData? Data;
}

public sealed class PiggyRaceSyncRequest
{
    public int CurrentRaceBricks,
        RaceId;
    public PiggyRaceType NextRaceType;
}

public sealed class PiggyRaceSyncResponse
{
    public PiggyRaceData? Data;
}

public sealed class PiggyRaceEndRequest
{
    public int RaceId;
    public PiggyRaceType NextRaceType;
}

public sealed class PiggyRaceEndResponse
{
    public PiggyRaceData? Data;
}

public sealed class PiggyRaceTeamCreateDebugReq
{
    public PiggyRaceDebugBotConfig? BotConfig;
    public List<string> MembersIds = [];
    public PiggyRaceCategory Category;
    public PiggyRaceType Type;
    public int NumBots,
        StartDeltaSecs,
        EndDeltaSecs,
        AnticipationDurationSecs,
        MatchMakingDurationSecs;
}

public sealed class PiggyRaceDebugBotConfig
{
    public int AvgPointsPerDay,
        BotCooldownSecs;

    /// <summary>
    /// The name is spelled out because the built-in snake-case policy puts no underscore between a
    /// letter and a digit and would give times100. The value is a factor in hundredths held as an
    /// integer, so 150 means 1.5.
    /// </summary>
    [JsonPropertyName("bot_mean_speed_factor_times_100")]
    public int BotMeanSpeedFactorTimes100;

    /// <summary>
    /// Named explicitly for the same underscore before 100, and scaled the same way: 25 means 0.25.
    /// </summary>
    [JsonPropertyName("bot_std_deviation_times_100")]
    public int BotStdDeviationTimes100;
}

public sealed class PiggyRaceTeamCreateDebugResp
{
    /// <summary>
    /// The id that the requests to delete the team or add members need.
    /// </summary>
    public int RaceId;
}

public sealed class PiggyRaceTeamDeleteDebugReq
{
    public int RaceId;
}

public sealed class PiggyRaceTeamAddMembersDebugReq
{
    public List<string> NewMemberIds = [];
    public int RaceId,
        NumNewBots;

    /// <summary>
    /// Must keep the same JSON name and scale as its namesake in PiggyRaceDebugBotConfig, though
    /// here it sits directly in the request.
    /// </summary>
    [JsonPropertyName("bot_mean_speed_factor_times_100")]
    public int BotMeanSpeedFactorTimes100;

    [JsonPropertyName("bot_std_deviation_times_100")]
    public int BotStdDeviationTimes100;
}

public sealed class PiggyRacePlayersResetDebugReq
{
    public List<string> UserIds = [];
}

public sealed class PiggyRaceTeamDeleteDebugResp;

public sealed class PiggyRaceTeamAddMembersDebugResp;

public sealed class PiggyRacePlayersResetDebugResp;

public sealed class PiggyRaceResetMatchMakerDebugReq;

public sealed class PiggyRaceResetMatchMakerDebugResp;
