/*
 * Builds a rival's city from Data, which must be set before Build runs. Afterwards the buildings
 * only play their idle pose, and the pile is redrawn whenever ApplyDamage has taken bricks from
 * Data. Models are kept in the order of Data.BuildingLevels.
 */
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>Another player's city, close together on a round plate: his buildings with their levels, and the pile that attackers are after.</summary>
public sealed class CityDioramaController : Component
{
    private const float BuildingScale = 0.72f;

    /// <summary>
    /// Every building id that occurs in Data needs a place here, or the lookup in Build throws.
    /// </summary>
    private static readonly Dictionary<EBuildingId, Vector3> s_Places = new()
    {
        [EBuildingId.TownHall] = new(0, 0, 3.7f),
        [EBuildingId.Barracks] = new(-3.7f, 0, 0.7f),
        [EBuildingId.Defense] = new(3.7f, 0, 0.7f),
        [EBuildingId.Expedition] = new(2.9f, 0, -3.5f),
    };

    public CityDioramaData Data = null!;

    private readonly List<Model> m_Buildings = [];
    private BrickPileVisual m_Pile = null!;

    public IReadOnlyList<Model> Buildings => m_Buildings;

    public bool HasShield => Data.HasShield();

    public Vector3 PilePosition => m_Pile.ToWorld(new(0, 1, 0));

    protected override void Build(Builder b)
    {
        var settings = Content.Get<CitySettings>("city/settings")!;
        b.Model("city-rival-ground").Use(out m_Pile, x => (x.LocalPosition, x.Scale) = (new(-2.7f, 0.2f, -3.7f), new(0.78f)));
        foreach (var (id, level) in Data.BuildingLevels)
        {
            var config = settings.GetBuildingConfig(id);
            b.Model(out var building, config.GetModelForVisualLevel(config.GetVisualLevelFromLevel(level)));
            building.LocalPosition = s_Places[id];
            building.LocalEuler = new(0, 180 + config.Turn, 0);
            building.Scale = new(BuildingScale);
            m_Buildings.Add(building);
        }
        b.Canvas(c =>
        {
            // Pairs by position, which holds because the loop above adds exactly one model per
            // entry of the same dictionary. Skipping an entry there would shift the levels.
            foreach (var (building, level) in m_Buildings.Zip(Data.BuildingLevels.Values))
                c.Use(new Template<CityDioramaBuildingBubble>(x => (x.Building, x.Level) = (building, level)));
        });
        RefreshBricksInPile();
    }

    protected override void OnUpdate()
    {
        // The remainder is taken before the cast, so the float stays small and precise: 3605
        // seconds pose as 5.
        foreach (var building in m_Buildings)
            building.Pose("idle", (float)(Time.Now % 3600));
    }

    public void ApplyDamage(int bricksCollected)
    {
        Data.ReduceBricks(bricksCollected);
        RefreshBricksInPile();
    }

    /// <summary>
    /// Without capacity the pile is empty, which also avoids a division by zero. The cast keeps
    /// fractions: 350 of 1400 is 0.25. More bricks than the maximum show as a full pile.
    /// </summary>
    private void RefreshBricksInPile() => m_Pile.SetBricksRatio(Data.MaxBricks > 0 ? Num.Clamp01(Data.Bricks / (float)Data.MaxBricks) : 0);
}
