/*
 * Shows the sections from its properties in an achievements list, where a press on a medal opens
 * no details.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

public sealed class AchievementsInfoPopupProperties(IReadOnlyList<AchievementsSection> sections) : ScreenPropertiesBase
{
    public IReadOnlyList<AchievementsSection> Sections => sections;
}

/// <summary>The medals that one feature has to give.</summary>
public sealed class AchievementsInfoPopup : UIScreen<AchievementsInfoPopupProperties>
{
    private AchievementsScreen m_Achievements = null!;
    private Node m_Room = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "profile", "Profile_Achievements", c => c.Child(out m_Room, r => r.Strip(Align.Top, 0).Use(out m_Achievements)));

    protected override void OnOpening()
    {
        int medals = Properties!.Sections.Sum(section => section.Achievements.Count);
        // The room is built without height and gets it here. A row holds four badges, so 4 medals
        // make do with 420, while 5 get 1040; the count runs over all the sections together.
        m_Room.Rect.Height = medals > 4 ? 1040 : 420;
        m_Achievements.Init(Properties.Sections, doNotOpenDetail: true);
    }
}
