using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>In the city the league is not shown after every job, only when there is something to tell.</summary>
public sealed class CityLeagueNews(ChampionsLeagueManager league, StarsManager stars, CityModel city)
{
    private double m_ToldAt;
    private int m_StarsTold = stars.Stars;

    public bool AreDue =>
        league.HasPromotionToShow()
        || stars.Stars - m_StarsTold >= city.Settings.ChampionsLeagueTriggerMinStars
        || Time.RealNow - m_ToldAt > city.Settings.ChampionsLeagueTriggerCooldown;

    public void MarkAsTold()
    {
        m_ToldAt = Time.RealNow;
        m_StarsTold = stars.Stars;
    }
}
