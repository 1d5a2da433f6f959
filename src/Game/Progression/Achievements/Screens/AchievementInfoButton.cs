/*
 * Shows how many medals of the chosen sections are earned, out of how many, and opens a popup with
 * them.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>For a feature's screen: counts the medals of its sections, and shows them on a press.</summary>
public sealed class AchievementInfoButton : Component
{
    public EAchievementSections[] Sections = [];

    [Inject]
    private UIFrame m_UIFrame = null!;

    [Inject]
    private AchievementsManager m_Achievements = null!;

    private Button m_Button = null!;

    protected override void Build(Builder b) => b.Size(190, 96).Button(out m_Button, "small", "0/0", "icons/medal-gold", size: new(190, 96));

    protected override void OnEnable()
    {
        // Counted anew at each enabling, so the caption takes in what was earned meanwhile. The
        // order is the manager's, not that of Sections.
        var sections = m_Achievements.AchievementsSections.Where(section => Sections.Contains(section.Config.Section)).ToList();
        // While the feature is off the manager holds no sections, and the button stays away.
        m_Button.Active = sections.Count > 0;
        m_Button.Caption = $"{sections.Sum(section => section.CompletedAchievements)}/{sections.Sum(section => section.Achievements.Count)}";
        m_Button.OnClick(() => m_UIFrame.Open<AchievementsInfoPopup>(new AchievementsInfoPopupProperties(sections)));
    }
}
