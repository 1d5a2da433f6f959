/*
 * Forces the achievement with the chosen id to complete, then has the manager check for completed
 * ones.
 */
namespace Tumbrix.Progression;

public sealed class AchievementsCheats(AchievementsManager achievements)
{
    public int AchievementId { get; set; } = 1;

    public void CompleteAchievement()
    {
        achievements.ForceCompleteAchievement(AchievementId);
        achievements.CheckCompletedAchievements();
    }
}
