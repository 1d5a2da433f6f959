/*
 * Hangs before a building site with its name and the bricks still missing, both read from Site,
 * which must be set before OnCreate. The count is written anew in every update.
 */
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>Before a building site: what rises there, and how many bricks it still needs.</summary>
public sealed class BuildingConstructionProgressBubble : CityBubble
{
    public BuildingController Site = null!;
    public CityBuildingsController City = null!;

    private Node m_Card = null!;
    private Text m_Name = null!;
    private IconAmount m_Missing = null!;

    protected override void Build(Builder b) =>
        b.Size(290, 130)
            .Child(out m_Card, c =>
                c.Fill()
                    .Panel("city-bubble")
                    .Column(
                        l => l.Text(out m_Name, "city-name", size: new(256, 40)).IconAmount(out m_Missing, "icons/brick"),
                        pad: new Edges(0, 8, 0, 0)
                    )
            );

    protected override void OnCreate()
    {
        var config = Site.Building.BuildingConfig;
        m_Name.Value = config.BuildingName;
        // Just outside the front edge: a site 4 deep puts it at -2.2 from its origin.
        Target = Site.ToWorld(new(0, 0, -config.Size.Z / 2 - 0.2f));
    }

    /// <summary>Above the home page's widgets, which would cover its number.</summary>
    protected override Vector2 Keep(Vector2 place) =>
        City.CityCamera.Room is { } room ? place with { Y = MathF.Max(place.Y, room.Bottom + Rect.Height) } : place;

    protected override void OnUpdate()
    {
        // Only the card is switched, not the component, whose updates must go on to notice when
        // building starts or ends.
        m_Card.Active = Site.Building.ConstructionState == BuildingConstructionState.Building;
        NumberAbbreviation.Write(m_Missing.Label, Site.Building.BuildingConfig.BricksToBuild - Site.VisibleBricks);
    }
}
