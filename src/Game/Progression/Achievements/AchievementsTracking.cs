using Tumbrix.Core;

namespace Tumbrix.Progression;

public sealed class AchievementsTracking(TrackingManager tracking, ProgressionManager progression)
{
    public void TrackAchievementUnlocked(int id) =>
        tracking.TrackCustomEvent(
            "achievement_unlocked",
            new Dictionary<string, object?> { ["achievement_id"] = id, ["player_level"] = progression.Level }
        );

    public void TrackScreenOpened() => tracking.TrackCustomEvent("achievement_list_view");

    /// <summary>The blank at the end belongs to the name under which the event is known.</summary>
    public void TrackAchievementDetailOpened(int id) =>
        tracking.TrackCustomEvent("achievement_details_view ", new Dictionary<string, object?> { ["achievement_id"] = id });
}
