using System.Text.Json.Serialization;

namespace BackendHttp;

[JsonConverter(typeof(EnumByName<ChampionsLeagueUserState>))]
public enum ChampionsLeagueUserState
{
    RUNNING,
    NEW,
    PROMOTED,
}

public sealed class ChampionsLeagueRequestData
{
    public string? ConfigId;
    public int PlayerScore,
        MaxTopScores,
        MaxAheadScores,
        MaxBehindScores;

    /// <summary>The league that the game remembers: a server that has lost the player lets him go on from there.</summary>
    public int KnownLeague;
}

public sealed class ChampionsLeagueSyncReq
{
    public ChampionsLeagueRequestData? Data;
}

public sealed class ChampionsLeagueAckReq
{
    public ChampionsLeagueRequestData? Data;
}

public sealed class ChampionsLeagueSyncResp
{
    public ChampionsLeagueData? Data;
    public bool Enabled;
}

public sealed class ChampionsLeagueAckResp
{
    public ChampionsLeagueData? Data;
    public bool Enabled;
}

/// <summary>Also kept by the game as its cache of the league.</summary>
public sealed class ChampionsLeagueData
{
    public ChampionsLeagueLeagueData? LeagueData;
    public PlayerData? UserData;
    public List<PlayerData> TopPlayers = [];
    public List<PlayerData> AheadPlayers = [];
    public List<PlayerData> BehindPlayers = [];

    /// <summary>Players in each league, by league id.</summary>
    public List<int> UsersPerLevel = [];

    public ChampionsLeagueUserState State;
}

public sealed class ChampionsLeagueLeagueData
{
    public int LeagueId;
    public bool HasPromotion;
    public int PromotionPoints,
        NumParticipants;
}
