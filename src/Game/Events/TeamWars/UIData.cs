using BackendHttp;

namespace Tumbrix.Events;

/// <summary>The war as the player last saw it: the screens show what has changed since.</summary>
public sealed class UIData(MobWarsEventData war)
{
    public MobWarsTeamData RedTeam { get; } = Copy(war.RedTeam);
    public MobWarsTeamData BlueTeam { get; } = Copy(war.BlueTeam);
    public ETeam PlayerTeam { get; set; } = war.PlayerTeam;
    public int PlayerRank { get; } = war.PlayerRank;
    public int PlayerPoints { get; } = war.PlayerPoints;
    public int PlayerWins { get; } = war.PlayerWins;
    public string? PlayerUserId { get; } = war.PlayerId;
    public int Tier { get; } = Math.Min(war.PlayerWins + 1, war.GetMaxTierMultiplier());

    /// <summary>The player's team stands on the left of every screen.</summary>
    public ETeam LeftTeam => PlayerTeam == ETeam.Blue ? ETeam.Blue : ETeam.Red;
    public ETeam RightTeam => PlayerTeam == ETeam.Blue ? ETeam.Red : ETeam.Blue;

    public MobWarsTeamData GetTeamData(ETeam team) => team == ETeam.Blue ? BlueTeam : RedTeam;

    private static MobWarsTeamData Copy(MobWarsTeamData team) =>
        new()
        {
            TopContributors = [.. team.TopContributors],
            TotalPoints = team.TotalPoints,
            TotalPlayers = team.TotalPlayers,
            TotalWins = team.TotalWins,
        };
}
