/*
 * Sets up the models around the city and changes the few that follow the player's progress. Build
 * places the ground, quarters, islands and floating models, and keeps those that are needed later;
 * OnCreate may add the memento, and OnUpdate moves what floats. Show is the entry for callers: it
 * reads the CityModel and decides which quarters stand, whether the near islands are seen and how
 * many citizens there are. It uses nodes that Build has filled in, so it can only follow Build.
 */
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>All of the city that does no work: its ground, the quarters that grow with the town hall, the people, and the number of the last island.</summary>
public sealed class CityScenery : Component
{
    /// <summary>
    /// The number with which GrowTo is called while no building is built.
    /// </summary>
    private const int FirstCitizens = 4;

    private static readonly (string File, Vector3 Place, float Turn, float Size)[] s_Afloat =
    [
        ("boat", new(-4.2f, -1.42f, -12.6f), 15, 1.2f),
        ("duck", new(4.6f, -1.35f, -12.4f), 220, 1),
        ("boat", new(-10.4f, -1.42f, 9.9f), 170, 1.2f),
        // Only a wide window shows the rest.
        ("boat", new(17, -1.42f, 2), 200, 1.4f),
        ("buoy", new(-16, -1.4f, -11), 0, 1.2f),
        ("duck", new(-17, -1.35f, 12), 140, 1.2f),
    ];

    /// <summary>They fill the sides of a wide window, whatever the city's size.</summary>
    private static readonly (string File, Vector3 Place, float Size)[] s_FarIslands =
    [
        ("island-1", new(-24, -1.5f, 1), 1.25f),
        ("island-4", new(23, -1.5f, -9), 1),
        ("island-2", new(28, -1.5f, 14), 1.4f),
        ("island-3", new(-22, -1.5f, -18), 0.8f),
    ];

    [Inject]
    private CityModel m_City = null!;

    [Inject]
    private DioramaProgressData m_Dioramas = null!;

    private readonly List<Model> m_Afloat = [];
    private readonly Model[] m_Quarters = new Model[2];
    private Node m_Islands = null!;
    private Citizens m_Citizens = null!;

    protected override void Build(Builder b)
    {
        b.Model("city-ground")
            .Model(out m_Quarters[0], "city-quarter-2", name: "Harbour")
            .Model(out m_Quarters[1], "city-quarter-3", name: "Uptown")
            .Child(out m_Islands, c =>
                c.Model("island-2", m => m.LocalPosition = new(-7, -1.5f, 24)).Model("island-3", m => m.LocalPosition = new(8, -1.5f, 26))
            )
            .Use(out m_Citizens);
        foreach (var (file, place, size) in s_FarIslands)
            b.Model(file, m => (m.LocalPosition, m.Scale) = (place, new(size)));
        foreach (var (file, place, turn, size) in s_Afloat)
        {
            b.Model(out var model, file);
            model.LocalPosition = place;
            model.LocalEuler = new(0, turn, 0);
            model.Scale = new(size);
            m_Afloat.Add(model);
        }
    }

    protected override void OnCreate()
    {
        // At index 0 there is no memento; at index 3 it carries the number 4.
        if (m_Dioramas.DioramaIndex > 0)
            Create(new Template<DioramaMemento>(x => x.Number = m_Dioramas.DioramaIndex + 1), this, x => x.LocalPosition = new(-6.1f, 0, 5.7f));
    }

    protected override void OnUpdate()
    {
        // The remainder is taken before the cast to float, so the pose time stays below 600 and
        // keeps its fine steps in a long session.
        foreach (var model in m_Afloat)
            model.Pose("live", (float)(Time.Now % 600));
    }

    /// <summary>Every third level of a building brings one more citizen.</summary>
    public void Show(bool isAnimated)
    {
        int stage = m_City.GetBuilding(EBuildingId.TownHall).VisualLevel;
        for (int i = 0; i < m_Quarters.Length; i++)
        {
            // The first quarter needs stage 2 and the second stage 3, so at stage 2 only the first
            // one stands.
            bool isThere = stage >= i + 2;
            // Active still holds the state of the last call here, so a quarter grows only when it
            // newly appears and not at each refresh. Setting Active first would lose the
            // animation.
            if (isThere && !m_Quarters[i].Active && isAnimated)
            {
                m_Quarters[i].Scale = new(1, 0.05f, 1);
                m_Quarters[i].ScaleTo(1, 0.9f).Ease(Ease.OutBack);
            }
            m_Quarters[i].Active = isThere;
        }
        m_Islands.Active = !m_Quarters[^1].Active;
        // The levels of all built buildings are added before the division, not divided one by one.
        // Levels 0, 2 and 4 give 1 + 3 + 5 = 9, so 3 more citizens and 7 in all; the remainder is
        // dropped.
        m_Citizens.GrowTo(FirstCitizens + m_City.Buildings.Sum(building => building.IsBuilt ? building.Level + 1 : 0) / 3);
    }
}
