/*
 * Reports the player's steps through the hunt as one analytics funnel. The public methods supply
 * what belongs to their step, and Track adds the event, league, diorama and level as they are at
 * that moment.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class PresentHuntTracking(IAnalytics analytics, IPlayerStanding standing, ProgressionManager progression)
{
    private const string Funnel = "present_Hunt";

    public void TrackSlotOpened(PresentHuntRewardStep step) =>
        Track("slot_opened", new() { ["slot_index"] = step.Step, ["is_premium"] = step.IsPremium });

    /// <summary>
    /// The count has to be read before the event moves to the next box, which resets it.
    /// </summary>
    public void TrackSlotClaimed(PresentHuntRewardStep step, int timeSkippedCount) =>
        Track(
            "slot_claimed",
            new()
            {
                ["slot_index"] = step.Step,
                ["is_premium"] = step.IsPremium,
                ["time_skipped_count"] = timeSkippedCount,
            }
        );

    public void TrackPremiumSlotSkipped(PresentHuntRewardStep step) => Track("premium_slot_skipped", new() { ["slot_index"] = step.Step });

    public void TrackPremiumStorageClaimed(int boxIndex, int skippedBoxes) =>
        Track("premium_storage_claimed", new() { ["current_slot_index"] = boxIndex, ["total_skipped_boxes"] = skippedBoxes });

    /// <summary>
    /// Writes into the dictionary it is given, so each caller passes a new one. A shared key would
    /// replace the caller's entry of the same name.
    /// </summary>
    private void Track(string step, Dictionary<string, object?> context)
    {
        context["event_id"] = "PresentHunt";
        context["league_id"] = standing.LeagueId;
        context["diorama_index"] = standing.BaseProgressIndex;
        context["level"] = progression.Level;
        analytics.Funnel(Funnel, step, context);
    }
}
