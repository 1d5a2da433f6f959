/*
 * Reports a shown join screen as a step of the god_tier funnel, with league, base progress, level
 * and armory read at that moment; without a season the event id goes out as null.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class GodTierTracking(IAnalytics analytics, IPlayerStanding standing, ProgressionManager progression, ArmoryManager armory)
{
    public void TrackScreenShown(string? eventId) =>
        analytics.Funnel(
            "god_tier",
            "screen_shown",
            new Dictionary<string, object?>
            {
                ["event_id"] = eventId,
                ["league_id"] = standing.LeagueId,
                ["diorama_index"] = standing.BaseProgressIndex,
                ["level"] = progression.Level,
                ["armory"] = ArmoryTracking.BuildArmoryCardsTrackingView(armory),
            }
        );
}
