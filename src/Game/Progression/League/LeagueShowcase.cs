/*
 * Opens the league's page, then alternates a gift of stars with the league's popup, until no
 * league is cached or the cached one has no promotion.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>Stars for the player whenever the popup is closed: he climbs, and every other time he is promoted.</summary>
[PlayerShowcase("league", "day-3")]
public sealed class LeagueShowcase : Component
{
    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private StarsManager m_Stars = null!;

    protected override void Build(Builder b) => b.Fill().Use<ChampionsLeagueScreen>();

    protected override void OnStart()
    {
        Below<ChampionsLeagueScreen>()!.SetActive(true);
        Run(Climb());
    }

    private IEnumerator<Wait> Climb()
    {
        for (bool isWhole = false; m_League.GetCachedData()?.LeagueData is { HasPromotion: true } league; isWhole = !isWhole)
        {
            // With 100 points needed and 40 stars held, the first pass adds 30 and the next the
            // remaining 30.
            m_Stars.AddStars((league.PromotionPoints - m_Stars.Stars) / (isWhole ? 1 : 2), EGameLocation.cheating);
            yield return Wait.For(m_League.TryShowProgress());
            yield return Wait.Seconds(3);
        }
    }
}
