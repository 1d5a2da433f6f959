/*
 * Lists sections of achievements, each with a header and rows of badges. Init rebuilds the nodes
 * only when the sections differ from those on view, then refreshes counts and badges, scrolls and
 * reports the opening to the manager. Rebuild fills m_Headers and m_Badges in the order of the
 * sections, and the refresh pairs them by that order.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The medals, section by section: a part of other screens, which takes the room that it is given.</summary>
public sealed class AchievementsScreen : Component
{
    private const int BadgePerRow = 4;

    [Inject]
    private AchievementsManager m_AchievementsManager = null!;

    [Inject]
    private UIFrame m_UIFrame = null!;

    /// <summary>
    /// Remembers which sections are built, too, for the comparison in Init.
    /// </summary>
    private readonly List<(AchievementsSection Section, Text Count)> m_Headers = [];
    private readonly List<AchievementUiBadge> m_Badges = [];
    private Scroll m_Scroll = null!;
    private Column m_Sections = null!;

    protected override void Build(Builder b) => b.Fill().Flex(1, 1).ScrollColumn(out m_Scroll, c => c.Column(out m_Sections, s => s.Flex(), gap: 16));

    public void Init() => Init(m_AchievementsManager.AchievementsSections, doNotOpenDetail: false);

    public void Init(IReadOnlyList<AchievementsSection> sections, bool doNotOpenDetail)
    {
        // The same sections in the same order keep their nodes, so a second showing costs only a
        // refresh.
        if (!sections.SequenceEqual(m_Headers.Select(header => header.Section)))
            Rebuild(sections);
        foreach (var (section, count) in m_Headers)
            count.Value = $"{section.CompletedAchievements}/{section.Achievements.Count}";
        // Pairs by position: the fifth badge gets the fifth achievement, counted across the
        // sections. Rebuild must create badges in just this order, or they would show each other's
        // medals.
        foreach (var (badge, achievement) in m_Badges.Zip(sections.SelectMany(section => section.Achievements)))
            badge.Init(achievement, doNotOpenDetail ? null : OpenDetails);
        // Has to follow the loop above, which sets IsNew. Without a new medal the list returns to
        // its start, as it may still be scrolled from the last showing.
        if (m_Badges.Find(badge => badge.IsNew) is { } fresh)
            m_Scroll.FocusTo(fresh);
        else
            m_Scroll.Offset = default;
        m_AchievementsManager.AchievementsScreenOpened();
    }

    private void OpenDetails(Achievement achievement) => m_UIFrame.Open<AchievementsDetailScreenPopup>(new AchievementProperties(achievement));

    private void Rebuild(IReadOnlyList<AchievementsSection> sections)
    {
        // Walks over a copy, so that destroying a child can't upset the loop.
        foreach (var old in m_Sections.Children.ToArray())
            old.Destroy();
        m_Headers.Clear();
        m_Badges.Clear();
        foreach (var section in sections)
        {
            // Config comes in with the template because Build needs it for style and title; Count
            // is there once the header is created.
            var header = Create(new Template<Header>(x => x.Config = section.Config), m_Sections);
            m_Headers.Add((section, header.Count));
            // Ten achievements make rows of 4, 4 and 2; the next section starts a new row.
            foreach (var achievements in section.Achievements.Chunk(BadgePerRow))
            {
                var row = Create<BadgeRow>(m_Sections);
                foreach (var achievement in achievements)
                    m_Badges.Add(Create<AchievementUiBadge>(row, x => x.Name = $"Achievement{achievement.Config.Id}"));
            }
        }
    }

    private sealed class Header : Component
    {
        public AchievementSectionConfig Config = null!;
        public Text Count = null!;

        protected override void Build(Builder b) =>
            b.Strip(Align.Top, 76)
                .Panel(Config.HeaderStyle)
                .Row(r => r.Label("number", Config.SectionNameKey).Spacer().Label(out Count, "price", ""), pad: new Edges(28, 8, 28, 0));
    }

    private sealed class BadgeRow : Component
    {
        protected override void Build(Builder b) => b.Strip(Align.Top, AchievementUiBadge.Height).With<Row>(r => r.Gap = 10);
    }
}
