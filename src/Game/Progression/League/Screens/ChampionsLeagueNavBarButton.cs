using Tumbrix.Events;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The league's button wears the badge and the name of the player's league, and is closed until his base has begun to grow.</summary>
public sealed class ChampionsLeagueNavBarButton : Component
{
    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private ChampionsLeagueDefinitions m_Definitions = null!;

    [Inject]
    private IGodTierManager m_GodTier = null!;

    private bool m_IsInGodTier;

    protected override void OnEnable() => m_League.OnCacheUpdated.Listen(WhileOn, Refresh, now: true);

    protected override void OnUpdate()
    {
        if (m_IsInGodTier != m_GodTier.IsUserParticipating)
            Refresh();
    }

    private void Refresh()
    {
        m_IsInGodTier = m_GodTier.IsUserParticipating;
        var button = Above<NavBarButton>()!;
        button.ButtonEnabled = !m_League.IsLockByDiorama();
        if (!button.ButtonEnabled || !m_League.IsDataReady())
            return;
        var rank = m_IsInGodTier ? m_Definitions.GodTierRankConfig : m_League.GetLeagueRankConfig(m_League.PlayerLeagueTier);
        button.Show(rank.IconBig, rank.NameKey);
    }
}
