using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>Before there are leagues, only the base tells how far the player is.</summary>
public sealed class PlayerStanding : IPlayerStanding
{
    private readonly PlayerDiorama m_Diorama;

    public PlayerStanding(PlayerDiorama diorama)
    {
        m_Diorama = diorama;
        EconomyTracking.Standing = this;
    }

    public int LeagueId => 0;
    public int LeaguesCount => 10;
    public int BaseProgressIndex => m_Diorama.DioramaIndex;
}
