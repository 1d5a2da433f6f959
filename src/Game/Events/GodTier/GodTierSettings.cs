namespace Tumbrix.Events;

public sealed class GodTierSettings : Asset
{
    public GodTierRequestConfig RequestConfig = new();

    /// <summary>One of them writes the letters, to each player always the same.</summary>
    public List<string> TopPlayerUserIds = [];

    /// <summary>Writes them while the server has not told who those are.</summary>
    public BackendHttp.PlayerData DefaultTopPlayer = new();
    public GodTierDebugSettings DebugSettings = new();
}

/// <summary>How long the lists are that the server is asked for.</summary>
public sealed class GodTierRequestConfig
{
    public int MaxSpectatorTopScores = 50,
        MaxParticipantTopScores = 50,
        MaxParticipantAheadScores = 50,
        MaxParticipantBehindScores = 50;
}

public sealed class GodTierDebugSettings
{
    public List<int> WeekLengthSecs = [],
        BotPoints = [],
        PointsToAddToBots = [];
    public int AnticipationDurationSecs,
        MaxPositionEarningBadge,
        NewBadgeBestPosition,
        NewBadgeCounter;
    public bool IsUserParticipating;
}
