using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>A prepared player's league, reached by one real promotion after the other.</summary>
public sealed class LeagueShare : PlayerShare
{
    public int League;

    /// <summary>How many of his stars he has won since his last promotion.</summary>
    public int StarsInLeague;

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private PlayerData m_Player = null!;

    public override ShareStage Stage => ShareStage.Standing;

    public override async Task Give()
    {
        int stars = m_Player.Stars;
        await m_League.SyncResults();
        // Without a server he stays in the lowest league.
        while (m_League.GetCachedData()?.LeagueData is { } league && league.LeagueId < League)
        {
            m_Player.Stars = league.PromotionPoints;
            await m_League.SyncResults();
            // His next rivals stand around the stars with which he comes to them.
            m_Player.Stars = stars - StarsInLeague;
            if (!await m_League.AckPromotion() || m_League.PlayerLeagueTier == league.LeagueId)
                throw new InvalidOperationException($"The server does not promote from league {league.LeagueId}.");
        }
        m_Player.Stars = stars;
        await m_League.SyncResults();
    }
}
