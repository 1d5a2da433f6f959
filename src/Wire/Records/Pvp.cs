/*
 * Exchanges attacks between players. A sync uploads the player's own base and troops, the battles
 * fought and the acknowledgements of attacks received, and its answer brings attacks to show,
 * opponents to fight and the ids of the battle results that were taken in. TbxPlayerData gathers
 * what is shown of another player and serves attackers, future opponents and the lookup by user id
 * alike. The debug requests plant an attack or an opponent or reset state, and their answers are
 * empty.
 */
using System.Text.Json.Serialization;

namespace BackendHttp;

[JsonConverter(typeof(EnumByName<TbxPvpAttackResult>))]
public enum TbxPvpAttackResult
{
    /// <summary>
    /// Zero value, so a result that nobody sets reads as a won attack; set Result explicitly
    /// wherever one is built.
    /// </summary>
    SUCCESSFUL,
    DEFENDED_WITH_SHIELD,
    FAILED,
    RETREATED,
}

[JsonConverter(typeof(EnumByName<TbxPvpReceivedAttackStatus>))]
public enum TbxPvpReceivedAttackStatus
{
    /// <summary>
    /// Zero value: an attack starts here unless a status is given.
    /// </summary>
    RECEIVED,
    ACKED,
    REVENGED,
}

public sealed class TbxPvpSyncReq
{
    public TbxPvpPlayerData? PlayerData;
    public List<TbxPvpBattleResult> BattleResults = [];
    /// <summary>
    /// Ids alone, whereas ReceivedAttackAcks below pairs an id with the result of the attack.
    /// </summary>
    public List<string> ReceivedAttackIdAcks = [];
    public List<TbxPvpReceivedAttackAck> ReceivedAttackAcks = [];
    public string? ConfigId;
    public int PlayerScore,
        ChampionsLeagueMaxAheadScores,
        ChampionsLeagueMaxBehindScores;
}

public sealed class TbxPvpSyncResp
{
    public TbxPvpData? Data;
    /// <summary>
    /// A battle result whose id is absent here was not confirmed by this answer, so the sender
    /// can't yet count it as delivered.
    /// </summary>
    public List<string> AckedBattleResultIds = [];
    public bool Enabled;
}

public sealed class TbxPvpData
{
    public List<TbxPvpReceivedAttack> ReceivedAttacks = [];
    public List<TbxPvpFutureOpponent> FutureOpponents = [];
}

public sealed class TbxPvpPlayerData
{
    public TbxPvpDioramaProgress? DioramaProgress;
    public TbxPvpBaseBuilderProgress? BaseBuilderProgress;
    public TbxPvpTroopData? TroopData;
    public int Shields,
        MaxAvailableEmoji;
}

public sealed class TbxPvpDioramaProgress
{
    /// <summary>
    /// Goes from coarse to fine: the diorama, the segment within it, and the resources already
    /// spent on that segment.
    /// </summary>
    public int Index,
        SegmentIndex,
        SegmentSpentResources;
    public bool Damaged;
}

public sealed class TbxPvpBaseBuilderProgress
{
    public List<TbxPvpBaseBuilderBuilding> Buildings = [];
    public int NumBricks,
        MaxBricks;
}

public sealed class TbxPvpBaseBuilderBuilding
{
    public int Id,
        Level;
}

public sealed class TbxPvpTroopData
{
    /// <summary>
    /// The three units are nullable separately, so check each before use; a troop set may lack one.
    /// </summary>
    public TbxPvpUnit? Cannon,
        Mob,
        Champion;
}

public sealed class TbxPvpUnit
{
    /// <summary>
    /// Id and Level describe the unit itself, while the two Overall members hold maxima that may
    /// lie above them.
    /// </summary>
    public int Id,
        Level,
        OverallMaxUnlockedId,
        OverallMaxAvailableLevel;
}

public sealed class TbxPvpBattleResult
{
    public TbxPvpTroopData? Troops;
    public string? AttackId,
        OpponentId;

    /// <summary>The opponent was made up by the game, not sent by the server.</summary>
    public bool FallbackFlow;

    public int StolenBricks;
    public TbxPvpAttackResult Result;
    /// <summary>
    /// Links this battle to another attack by id; null when it stands alone.
    /// </summary>
    public string? AssociatedAttackId;
    public int Emoji;
}

public sealed class TbxPvpReceivedAttack
{
    public TbxPlayerData? AttackerPlayerData;
    public TbxPvpTroopData? TroopData;
    public string? Id;
    public TbxPvpReceivedAttackStatus Status;
    public int StolenBricks;
    public TbxPvpAttackResult Result;
    public string? AssociatedAttackId;
    public int Emoji;
    /// <summary>
    /// Add SecondsUntilExpiry to get the moment of expiry: 1000 and 600 give 1600, however late the
    /// answer is read.
    /// </summary>
    public long CreatedAtUnix;

    /// <summary>The whole life of the attack, counted from its creation.</summary>
    public int SecondsUntilExpiry;
}

public sealed class TbxPvpReceivedAttackAck
{
    public string? BattleId;
    public TbxPvpAttackResult Result;
}

public sealed class TbxPvpFutureOpponent
{
    public TbxPlayerData? OpponentPlayerData;
}

public sealed class TbxPvpCooldownData
{
    /// <summary>
    /// Judge by this flag and not by the seconds alone: an object that nobody filled has false here
    /// and a wait of 0.
    /// </summary>
    public bool StandardAttacksAllowed;
    public int SecsUntilStandardAttacksAllowed;
}

public sealed class TbxGetPlayersDataReq
{
    public List<string> UserIds = [];
    public string? ConfigId;
    public int ChampionsLeagueMaxAheadScores,
        ChampionsLeagueMaxBehindScores;
}

public sealed class TbxGetPlayersDataResp
{
    public Dictionary<string, TbxPlayerData> PlayersData = [];
}

/// <summary>All that the game shows of another player.</summary>
public sealed class TbxPlayerData
{
    /// <summary>
    /// The five parts are nullable separately, so a player may come with a profile but without
    /// base, league, achievements or cooldown; test each part before reading it.
    /// </summary>
    public PlayerData? PlayerData;
    public TbxPvpPlayerData? PvpPlayerData;
    public TbxChampionsLeagueData? ChampionsLeagueData;
    public TbxAchievementsData? AchievementsData;
    public TbxPvpCooldownData? CooldownData;
}

/// <summary>
/// A smaller view than ChampionsLeagueData: the player, the neighbours and the league id, without
/// the top list or the user state.
/// </summary>
public sealed class TbxChampionsLeagueData
{
    public PlayerData? PlayerData;
    public List<PlayerData> AheadPlayers = [];
    public List<PlayerData> BehindPlayers = [];
    public int LeagueId;
}

public sealed class TbxAchievementsData
{
    public List<TbxAchievementSection> Sections = [];
}

public sealed class TbxAchievementSection
{
    public List<TbxAchievement> Achievements = [];
    public int SectionType;
}

public sealed class TbxAchievement
{
    /// <summary>
    /// UnlockEpochSecs is not nullable, so an unset time reads as 0.
    /// </summary>
    public int Id,
        UnlockEpochSecs;
}

public sealed class TbxPvpAddReceivedAttackDebugReq
{
    public TbxPvpTroopData? TroopData;
    /// <summary>
    /// UserId is the player who receives the attack, and AttackerUserId the one it is said to come
    /// from.
    /// </summary>
    public string? ConfigId,
        UserId,
        AttackerUserId;
    public int StolenBricks;
    public TbxPvpAttackResult Result;
    public string? AssociatedAttackId;
    public int Emoji;
    public bool Notify;
    /// <summary>
    /// The caller gives the time of the attack, so one can be planted in the past.
    /// </summary>
    public long AttackUnixSecs;
}

public sealed class TbxPvpAddFutureOpponentDebugReq
{
    /// <summary>
    /// OpponentUserId is the player to be offered as an opponent to UserId.
    /// </summary>
    public string? ConfigId,
        UserId,
        OpponentUserId;
}

public sealed class TbxPvpAddReceivedAttackDebugResp;

public sealed class TbxPvpAddFutureOpponentDebugResp;

public sealed class TbxPvpResetDebugReq;

public sealed class TbxPvpResetDebugResp;

public sealed class TbxPvpResetMatchMakerDebugReq;

public sealed class TbxPvpResetMatchMakerDebugResp;

public sealed class TbxPvpResetUserDataDebugReq;

public sealed class TbxPvpResetUserDataDebugResp;
