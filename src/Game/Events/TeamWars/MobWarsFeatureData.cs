using BackendHttp;
using Newtonsoft.Json;
using Tumbrix.Data;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The war of two teams, the player's duel in it, and duels that the server hasn't heard of yet.</summary>
public sealed class MobWarsFeatureData : BaseData
{
    public MobWarsEventData MobWarsEventData { get; set; } = new();
    public DuelData DuelData { get; set; } = new();

    /// <summary>The number of the next duel.</summary>
    public int DuelNumber { get; set; } = 1;

    public List<MobWarsDuelResult> DuelResults { get; set; } = [];

    public override void InitFromDefaults()
    {
        MobWarsEventData = new();
        DuelData = new();
        DuelNumber = 1;
        DuelResults = [];
    }

    public void Clear()
    {
        InitFromDefaults();
        Save();
    }

    public override void OnLoaded() => Validate();

    public override void MergeWith(BaseData other)
    {
        if (other is not MobWarsFeatureData o)
            return;
        o.Validate();
        if (o.DuelNumber > DuelNumber || o.DuelData.DuelId == DuelData.DuelId && o.DuelData.IsAheadOf(DuelData))
            DuelData = o.DuelData;
        DuelNumber = Math.Max(DuelNumber, o.DuelNumber);
        DuelResults = [.. DuelResults.UnionBy(o.DuelResults, result => result.DuelId)];
        if (o.MobWarsEventData.EventId == MobWarsEventData.EventId)
            MobWarsEventData.Merge(o.MobWarsEventData);
        else if (o.MobWarsEventData.StartDate > MobWarsEventData.StartDate)
            MobWarsEventData = o.MobWarsEventData;
    }

    /// <summary>Older records know only the rival's name and picture.</summary>
    private void Validate()
    {
        DuelData ??= new();
        DuelData.RivalProfile ??= new("", DuelData.RivalName, UserType.Normal, isPlayer: false, DuelData.RivalAvatarId, "", "", default);
    }
}

public enum ETeam
{
    None = 0,
    Red = 1,
    Blue = 2,
}

public enum EEventState
{
    NoEvent = 0,
    WaitingForStart = 1,
    NoJoined = 2,
    Joined = 3,

    /// <summary>Its rewards wait.</summary>
    Finished = 4,

    Collected = 5,

    /// <summary>Its time is up; the server's result isn't here yet.</summary>
    WaitForFinish = 6,
}

public sealed class MobWarsEventData
{
    public string? EventId { get; set; }
    public EEventState State { get; set; }
    public bool MustUpdateToJoinEvent { get; set; }
    public DateTime StartDate { get; set; }
    public DateTime EndDate { get; set; }
    public ETeam PlayerTeam { get; set; }
    public int PlayerPoints { get; set; }
    public int PlayerWins { get; set; }

    /// <summary>The player's rank within his team.</summary>
    public int PlayerRank { get; set; }

    public MobWarsTeamData RedTeam { get; set; } = new();
    public MobWarsTeamData BlueTeam { get; set; } = new();
    public string? PlayerId { get; set; }

    /// <summary>The server's number of the week.</summary>
    public int EventSequence { get; set; }

    public MobWarsPointConfig PointConfig { get; set; } = new();

    public static EEventState GetState(MobWarsStatus status) =>
        status is >= MobWarsStatus.NOT_STARTED and <= MobWarsStatus.FINISHED ? (EEventState)status : EEventState.NoEvent;

    public static ETeam GetTeam(MobWarsPlayerTeam? team) =>
        team switch
        {
            MobWarsPlayerTeam.TEAM_RED => ETeam.Red,
            MobWarsPlayerTeam.TEAM_BLUE => ETeam.Blue,
            _ => ETeam.None,
        };

    public int GetDuelPoints(bool won, int tier) => GetBasePoints(won) + GetTierMultiplier(won) * Math.Min(tier, GetMaxTierMultiplier());

    public int GetBasePoints(bool won) => won ? PointConfig.BaseWinPoints : PointConfig.BaseLossPoints;

    public int GetTierMultiplier(bool won) => won ? PointConfig.WinTierMultiplier : PointConfig.LossTierMultiplier;

    public int GetMaxTierMultiplier() => PointConfig?.MaxTierMultiplier ?? 1;

    public MobWarsTeamData GetPlayerTeam() => PlayerTeam == ETeam.Red ? RedTeam : BlueTeam;

    /// <summary>A draw counts for the player's team.</summary>
    public ETeam GetWinnerTeam() =>
        RedTeam.TotalPoints == BlueTeam.TotalPoints ? PlayerTeam
        : RedTeam.TotalPoints > BlueTeam.TotalPoints ? ETeam.Red
        : ETeam.Blue;

    public void AddPlayerPoints(int points, bool won)
    {
        GetPlayerTeam().TotalPoints += points;
        PlayerPoints += points;
        if (won)
            PlayerWins++;
        // Until the server says his place, it can be told among the best, where he knows all.
        var best = GetPlayerTeam().TopContributors.Where(player => player.UserId != PlayerId).ToList();
        if (best.Exists(player => player.Points <= PlayerPoints))
            PlayerRank = Math.Min(PlayerRank, 1 + best.Count(player => player.Points > PlayerPoints));
    }

    /// <summary>The same war on another device. Once its rewards were collected anywhere, nothing of it is left.</summary>
    public void Merge(MobWarsEventData other)
    {
        if (State == EEventState.Collected || other.State == EEventState.Collected)
        {
            State = EEventState.Collected;
            return;
        }
        if (PlayerTeam == ETeam.None)
            (State, PlayerTeam) = (other.State, other.PlayerTeam);
        else if (other.State == EEventState.Finished)
            State = other.State;
        PlayerPoints = Math.Max(PlayerPoints, other.PlayerPoints);
        PlayerWins = Math.Max(PlayerWins, other.PlayerWins);
    }

    /// <param name="updatePoints">Not while the server has yet to hear of duels that are counted here.</param>
    public void UpdateFromServer(MobWarsData data, DateTime now, bool updatePoints)
    {
        var player = data.PlayerData?.PlayerData;
        EventId = data.EventId;
        State = GetState(data.EventStatus);
        EventSequence = data.WeekNumSinceEpoch;
        StartDate = now.AddSeconds(data.SecondsUntilStart);
        EndDate = now.AddSeconds(data.SecondsUntilEnd);
        PlayerRank = player?.PositionInRanking ?? PlayerRank;
        PlayerId = player?.UserId ?? PlayerId;
        PointConfig = data.PointConfig ?? PointConfig;
        MustUpdateToJoinEvent = data.MustUpdate;
        RedTeam = data.TeamRed ?? RedTeam;
        BlueTeam = data.TeamBlue ?? BlueTeam;
        if (GetTeam(data.PlayerData?.PlayerTeam) is not ETeam.None and var team)
            PlayerTeam = team;
        if (!updatePoints || player is null)
            return;
        PlayerPoints = player.Points;
        PlayerWins = data.PlayerData!.TotalWins;
    }
}

public enum EDuelSate
{
    None = 0,
    Dueling = 1,
    Finish = 2,
}

public sealed class DuelData
{
    public string? DuelId { get; set; }
    public EDuelSate DuelState { get; set; }

    /// <summary>Moves that the duel's bar has still to show.</summary>
    public int PlayerWinsToNotify { get; set; }

    public int RivalWinsToNotify { get; set; }
    public DateTime DuelEndTime { get; set; }
    public int PlayerWins { get; set; }
    public int RivalWins { get; set; }
    public BotData BotData { get; set; } = new();

    /// <summary>None while it is fought.</summary>
    public DuelResultData? ResultData { get; set; }

    /// <summary>On the bar; -1 before anything was shown.</summary>
    public int DuelStep { get; set; } = -1;

    /// <summary>The result once more: files have it twice.</summary>
    public DuelResultData? IResultData => ResultData;

    public int CurrentMoves { get; set; }

    /// <summary>Towards the next move.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public int BricksInTank { get; set; }

    public int DuelTier { get; set; }
    public UserProfile? RivalProfile { get; set; }
    public string? RivalAvatarId { get; set; }
    public string? RivalName { get; set; }

    /// <summary>Of two copies of one duel.</summary>
    public bool IsAheadOf(DuelData other) => Progress.CompareTo(other.Progress) > 0;

    // Without a state it is over, and its result was seen.
    private (int, int) Progress => (DuelState == EDuelSate.None ? int.MaxValue : (int)DuelState, PlayerWins + PlayerWinsToNotify + CurrentMoves);
}

public sealed class BotData
{
    public int Id { get; set; }
    public List<float> WinChances { get; set; } = [];

    /// <summary>Until then it has played.</summary>
    public DateTime LasUpdateTime { get; set; }
}

public sealed record DuelResultData(int PlayerPoints, bool PlayerWon);
