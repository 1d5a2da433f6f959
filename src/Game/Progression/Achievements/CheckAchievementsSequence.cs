/*
 * Joins the manager to the toast: a run of the sequence has the manager check, which raises
 * OnAnnounced at most once, and the handler set in the constructor opens the toast.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Whenever the home page is shown, what was achieved meanwhile is unlocked, with a toast.</summary>
public sealed class CheckAchievementsSequence : ISequenceTrigger
{
    private readonly AchievementsManager m_Achievements;

    public CheckAchievementsSequence(AchievementsManager achievements, UIFrame frame)
    {
        m_Achievements = achievements;
        achievements.OnAnnounced += achievement =>
        {
            // A toast from an earlier announcement may still be up and has to make way.
            frame.TryClose<AchievementToastNotification>();
            frame.Open<AchievementToastNotification>(new AchievementProperties(achievement));
        };
    }

    public SequenceOrder Order => SequenceOrder.Achievements;

    public bool ShouldTriggerSequence => m_Achievements.IsFeatureEnabled;

    public IEnumerator<Wait> TriggerSequence()
    {
        m_Achievements.CheckCompletedAchievements();
        // Ends without a wait, so the sequence isn't held up while the toast is on view.
        yield break;
    }
}
