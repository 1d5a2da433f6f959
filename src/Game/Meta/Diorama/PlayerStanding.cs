using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>The league and the base tell how far the player is.</summary>
public sealed class PlayerStanding(MetaProgress progress, ChampionsLeagueManager league) : IPlayerStanding
{
    public int LeagueId => league.PlayerLeagueTier;
    public int LeaguesCount => league.LeaguesCount;
    public int BaseProgressIndex => progress.HighestProgressIndex;
}
