/*
 * Holds the city's floating bubbles on one canvas, in separate nodes for building sites and
 * buildings, with the label of the brick pile between them. Visibility, mode and cover are kept
 * apart, and each setter ends in Apply, which works out from all three what is active.
 */
namespace Tumbrix.Meta;

[Flags]
public enum VisibilityModes
{
    None = 0,
    BricksPileBubble = 1,
    BuildingBubble = 2,
    /// <summary>
    /// Every bit is set, so a flag added later is included too.
    /// </summary>
    All = -1,
}

/// <summary>The one canvas of all that floats over the city, and the switch that shows or hides it.</summary>
public sealed class CityUi : Component
{
    [Inject]
    private CityModel m_City = null!;

    private Node m_Bubbles = null!,
        m_Sites = null!;
    private BricksPileUi m_PileLabel = null!;
    private VisibilityModes m_VisibilityMode = VisibilityModes.All;
    private bool m_Visible = true,
        m_IsCovered;

    public BricksPileUi PileLabel => m_PileLabel;

    public bool IsShown => m_Visible && !m_IsCovered;

    /// <summary>Something else has the picture for a while: all is hidden, whatever else is said.</summary>
    public bool IsCovered
    {
        set
        {
            m_IsCovered = value;
            Apply();
        }
    }

    protected override void Build(Builder b) =>
        b.Canvas(c => c.Child(out m_Sites, s => s.Fill()).Use(out m_PileLabel).Child(out m_Bubbles, s => s.Fill()));

    public BuildingBubble AddBubble(BuildingController building, CityBuildingsController city)
    {
        // Every building gets a site bubble too, which hides its own card unless building is under
        // way. Only the other bubble is returned.
        Create<BuildingConstructionProgressBubble>(m_Sites, x => (x.Site, x.City) = (building, city));
        return Create<BuildingBubble>(m_Bubbles, x =>
        {
            x.Name = $"{building.Building.Id}Bubble";
            x.Owner = building;
            x.City = city;
        });
    }

    public void SetVisibility(bool visible)
    {
        m_Visible = visible;
        Apply();
    }

    public void SetVisibilityMode(VisibilityModes mode)
    {
        m_VisibilityMode = mode;
        Apply();
    }

    private void Apply()
    {
        // Sites heed the cover alone; SetVisibility and the mode don't touch them.
        m_Sites.Active = !m_IsCovered;
        m_PileLabel.Active = IsShown && m_VisibilityMode.HasFlag(VisibilityModes.BricksPileBubble);
        m_Bubbles.Active = IsShown && m_VisibilityMode.HasFlag(VisibilityModes.BuildingBubble);
        // Runs at each Apply that leaves the bubbles active, even if they were so before.
        if (m_Bubbles.Active)
            m_City.RefreshBuildings();
    }
}
