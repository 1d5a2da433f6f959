using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>Before there are leagues, only the base tells how far the player is.</summary>
public sealed class PlayerStanding(PlayerDiorama diorama) : IPlayerStanding
{
    public int LeagueId => 0;

    public int LeaguesCount => 10;

    public int BaseProgressIndex => diorama.DioramaIndex;
}
