/*
 * Holds one war's state, teams and points, and the arithmetic on them. UpdateFromServer copies an
 * answer in, AddPlayerPoints adds finished duels between answers, and Merge joins the copy of
 * another device. Teams, player details and point rules that an answer lacks keep their old
 * values. Saving is left to the caller.
 */
using BackendHttp;

namespace Tumbrix.Events;

/// <summary>The war of one week: as the server last told it, with what the player has added since.</summary>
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

    /// <summary>
    /// The cast works only while both enums number the statuses from NOT_STARTED to FINISHED alike.
    /// What lies outside becomes NoEvent.
    /// </summary>
    public static EEventState GetState(MobWarsStatus status) =>
        status is >= MobWarsStatus.NOT_STARTED and <= MobWarsStatus.FINISHED ? (EEventState)status : EEventState.NoEvent;

    public static ETeam GetTeam(MobWarsPlayerTeam? team) =>
        team switch
        {
            MobWarsPlayerTeam.TEAM_RED => ETeam.Red,
            MobWarsPlayerTeam.TEAM_BLUE => ETeam.Blue,
            _ => ETeam.None,
        };

    /// <summary>
    /// The tier is capped before it multiplies: with base 100, multiplier 20, tier 5 and a cap of
    /// 3, a duel pays 100 + 20 * 3 = 160.
    /// </summary>
    public int GetDuelPoints(bool won, int tier) => GetBasePoints(won) + GetTierMultiplier(won) * Math.Min(tier, GetMaxTierMultiplier());

    public int GetBasePoints(bool won) => won ? PointConfig.BaseWinPoints : PointConfig.BaseLossPoints;

    public int GetTierMultiplier(bool won) => won ? PointConfig.WinTierMultiplier : PointConfig.LossTierMultiplier;

    public int GetMaxTierMultiplier() => PointConfig?.MaxTierMultiplier ?? 1;

    /// <summary>
    /// Anything but Red gives the blue team, None included, so the answer means something only once
    /// a team is set.
    /// </summary>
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
    }

    /// <summary>The same war on another device. Once its rewards were collected anywhere, nothing of it is left.</summary>
    public void Merge(MobWarsEventData other)
    {
        if (State == EEventState.Collected || other.State == EEventState.Collected)
        {
            State = EEventState.Collected;
            return;
        }
        // A copy without a team takes over the other's state and team together. One with a team
        // keeps its state unless the other has already reached the finish.
        if (PlayerTeam == ETeam.None)
            (State, PlayerTeam) = (other.State, other.PlayerTeam);
        else if (other.State == EEventState.Finished)
            State = other.State;
        // The larger and not the sum, since both copies may count the same duels: 5 and 8 wins
        // give 8.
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
        // The answer counts in seconds from now, so the dates follow the clock of the caller, and
        // an answer of 90 seconds at 12:00 gives 12:01:30.
        StartDate = now.AddSeconds(data.SecondsUntilStart);
        EndDate = now.AddSeconds(data.SecondsUntilEnd);
        PlayerRank = player?.PositionInRanking ?? PlayerRank;
        PlayerId = player?.UserId ?? PlayerId;
        PointConfig = data.PointConfig ?? PointConfig;
        MustUpdateToJoinEvent = data.MustUpdate;
        RedTeam = data.TeamRed ?? RedTeam;
        BlueTeam = data.TeamBlue ?? BlueTeam;
        // An answer without a team does not erase the one that is saved.
        if (GetTeam(data.PlayerData?.PlayerTeam) is not ETeam.None and var team)
            PlayerTeam = team;
        if (!updatePoints || player is null)
            return;
        PlayerPoints = player.Points;
        PlayerWins = data.PlayerData!.TotalWins;
    }
}
