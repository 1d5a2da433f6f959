/*
 * Turns the steps of the prelude into analytics events of one funnel. The public methods name the
 * step and add its own values, and TrackFunnelEvent joins these with the player's present state
 * and sends them. Nothing is remembered between calls, so the caller decides when and how often a
 * step is reported.
 */
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>Reports each step through the chapters as a funnel.</summary>
public sealed class PreludeSeasonTracking(
    IAnalytics analytics,
    MetaManager meta,
    ProgressionManager progression,
    IPlayerStanding standing,
    ArmoryManager armory
)
{
    public void TrackImpression() => TrackFunnelEvent("impression");

    public void TrackStart() => TrackFunnelEvent("start");

    public void TrackMissionComplete(int missionIndex, int chapterIndex) =>
        TrackFunnelEvent("mission_completed", ("mission_id", missionIndex), ("chapter_id", chapterIndex));

    /// <summary>
    /// The reward must have its type set, since the type's name is sent.
    /// </summary>
    public void TrackMissionClaimed(int missionIndex, int chapterIndex, RewardDefinition reward) =>
        TrackFunnelEvent(
            "mission_claimed",
            ("mission_id", missionIndex),
            ("chapter_id", chapterIndex),
            ("reward_item", reward.RewardTypeDef!.RewardType.ToString()),
            ("reward_amount", reward.Amount)
        );

    public void TrackMissionSkipped(int missionIndex, int chapterIndex) =>
        TrackFunnelEvent("mission_skipped", ("mission_id", missionIndex), ("chapter_id", chapterIndex));

    public void TrackChapterComplete(int chapterIndex) => TrackFunnelEvent("chapter_completed", ("chapter_id", chapterIndex));

    /// <summary>
    /// Both are totals over the whole season, kept in the caller's saved record.
    /// </summary>
    public void TrackFinish(int missionsClaimed, int missionsSkipped) =>
        TrackFunnelEvent("finish", ("missions_claimed", missionsClaimed), ("missions_skipped", missionsSkipped));

    /// <summary>
    /// Mission and chapter numbers arrive as indexes, so the first chapter is sent as 0. A step
    /// without values of its own, such as the start, sends the shared ones alone.
    /// </summary>
    private void TrackFunnelEvent(string funnelStep, params ReadOnlySpan<(string Key, object Value)> context)
    {
        var properties = new Dictionary<string, object?>();
        foreach (var (key, value) in context)
            properties[key] = value;
        // The shared values are written last, so a step's value under one of these keys would be
        // replaced.
        properties["event_id"] = "PreludeSeason";
        properties["league_id"] = standing.LeagueId;
        properties["diorama_index"] = meta.MetaProgress.ProgressIndex;
        properties["level"] = progression.Level;
        properties["armory"] = ArmoryTracking.BuildArmoryCardsTrackingView(armory);
        analytics.Funnel("prelude_season", funnelStep, properties);
    }
}
