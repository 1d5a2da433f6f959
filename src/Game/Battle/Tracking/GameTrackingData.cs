/*
 * Holds the data a level is reported with: a snapshot kept while it runs, the parameters of the
 * start and end events, and their enums. GameplayTracking fills the snapshot at the start, raises
 * its two counters during the level and builds the end event from it.
 */
namespace Tumbrix.Battle;

/// <summary>What was true when a level began, kept for its reports.</summary>
public sealed record GameTrackingData(
    string Level,
    TrackingGameMode GameMode,
    string AttackedUserId,
    TrackingPvpAttackType PvpAttackType,
    IReadOnlyList<string> ChunkNames,
    float FlowDifficultyMultiplier,
    int DioramaIndex,
    IReadOnlyDictionary<string, string> ArmorySelectedCards,
    int LeagueId,
    int WinStreak
)
{
    /// <summary>
    /// Doubles as the index of the current chunk in ChunkNames: 0 during the first chunk, 1 once
    /// that is finished.
    /// </summary>
    public int FinishedChunks { get; set; }

    public int Revives { get; set; }
}

// The publisher reads these names as they are written here.

public sealed record GameStartedParameters(string level, TrackingGameMode gameMode, IReadOnlyDictionary<string, object?> eventContextProperties);

/// <summary>
/// A won level has a status of true and no gameEndReason.
/// </summary>
public sealed record GameFinishedParameters(
    string level,
    TrackingGameEndReason? gameEndReason,
    bool status,
    float score,
    int egpsUsed,
    int egpsRvUsed,
    IReadOnlyDictionary<string, object?> eventContextProperties
);

/// <summary>
/// The name of a member goes into the event context as text, so renaming one changes what is
/// reported.
/// </summary>
public enum TrackingGameMode
{
    normal = 0,
    boss = 1,
    multifaction = 2,
    real_time_battle = 3,
    bonus = 4,
    castle_raid = 5,
}

public enum TrackingPvpAttackType
{
    none = 0,
    direct = 1,
    revenge = 2,
    counter = 3,
    random = 4,
}

public enum TrackingPvpAttackResult
{
    None = 0,
    Success = 1,
    Defended = 2,
    Failed = 3,
}

public enum TrackingGameEndReason
{
    lost = 0,
    quit = 1,
}
