/*
 * Checks which materials and backgrounds an arena shows for a zoning. Arena holds the injected
 * ZoningManager, and its Road method adds a model together with the element that recolours it.
 * Tests choose colours with SetZoning, and Load then puts them on the models, which are compared
 * by identity. The last tests cover buildings, backgrounds and the list that spreads repetitions,
 * without an Arena's manager in the leading part.
 */
using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Tests;

/// <summary>The colours of an arena.</summary>
public sealed class ZoningTests
{
    /// <summary>
    /// All three carry the same name, so the tests can tell them apart only by reference, which is
    /// why they use Assert.Same.
    /// </summary>
    private readonly Material m_Wood = new("toy"),
        m_Stone = new("toy"),
        m_Ice = new("toy");

    private sealed class Arena : Component
    {
        [Inject]
        private ZoningManager m_Zoning = null!;

        public ZoningManager Zoning => m_Zoning;

        public Model Road(ZoningType type)
        {
            var road = Create<Model>(this);
            road.Show("crate");
            // The element is given its type and its one model, so a test sees the manager's choice
            // by reading road.Material.
            Create<ZoningElement_MaterialChange>(this, element => (element.ZoningType, element.RenderersToChange) = (type, [road]));
            return road;
        }
    }

    private static void Services(Bindings b) => b.Bind<ZoningManager>();

    private static Arena Start(Headless run) => run.Create<Arena>(Services);

    private ZoningData Zoning(Material ground) =>
        new()
        {
            GroundMaterial = ground,
            SeparatorMaterial = m_Wood,
            RingMaterial = m_Wood,
        };

    /// <summary>
    /// From level 2 on, the index is the level less 2, wrapped at the four entries: 5 gives 3 and 6
    /// gives 0 again. Level 0 stays at the first entry.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(2, 0), InlineData(3, 1), InlineData(5, 3), InlineData(6, 0)]
    public void Colours_change_with_the_players_level(int level, int index)
    {
        var container = new ZoningDataContainer { ZoningDatas = [new(), new(), new(), new()] };
        Assert.Same(container.ZoningDatas[index], container.GetZoningData(level));
    }

    [Fact]
    public void A_tried_ground_goes_when_another_zoning_comes()
    {
        using var run = Headless.Start();
        var arena = Start(run);
        var road = arena.Road(ZoningType.GROUND);
        ZoningData first = Zoning(m_Stone),
            second = Zoning(m_Ice);
        arena.Zoning.SetZoning(first);
        arena.Zoning.ApplyGroundMaterial(m_Wood);
        Assert.Same(m_Wood, road.Material);
        // Going to another zoning drops the tried material, and coming back to the first must not
        // revive it. Without this detour the test would not show that it is gone for good.
        arena.Zoning.SetZoning(second);
        arena.Zoning.SetZoning(first);
        arena.Zoning.Load(showEnvironments: false);
        Assert.Same(m_Stone, road.Material);
    }

    [Fact]
    public void The_environment_can_replace_the_kerbs()
    {
        using var run = Headless.Start();
        var arena = Start(run);
        var kerb = arena.Road(ZoningType.SEPARATOR);
        var zoning = Zoning(m_Stone);
        // The same manager is used for both rounds, so the second, with null, also shows that the
        // earlier replacement does not stick and the kerb returns to the zoning's own wood.
        foreach (var replacement in new[] { m_Ice, null })
        {
            arena.Zoning.SetZoning(zoning, replacement);
            arena.Zoning.Load(showEnvironments: false);
            Assert.Same(replacement ?? m_Wood, kerb.Material);
        }
    }

    [Fact]
    public void What_has_no_single_material_keeps_its_own_and_tells()
    {
        using var run = Headless.Start();
        var arena = Start(run);
        var enemy = arena.Road(ZoningType.ENEMY);
        // Read before Load, so that the last assertion can tell a kept material from one put on by
        // the manager.
        var own = enemy.Material;
        var errors = new List<string>();
        Log.Written += line =>
        {
            if (line.Kind == LogKind.Error)
                errors.Add(line.Text);
        };
        arena.Zoning.Load(showEnvironments: false);
        Assert.Equal(["ZoningData.GetMaterialFromZoningType called with an invalid typeENEMY"], errors);
        Assert.Same(own, enemy.Material);
    }

    [Fact]
    public void Buildings_beyond_the_last_material_take_the_first()
    {
        using var run = Headless.Start();
        var arena = Start(run);
        var houses = Enumerable.Range(0, 4).Select(_ => arena.Road(ZoningType.GROUND)).ToArray();
        var row = new ZoningElement_Building
        {
            ZoningType = ZoningType.BUILDING,
            BuildingRenderers = [.. houses.Select(house => new BuildingRenderer([house]))],
        };
        var zoning = Zoning(m_Wood);
        // The zoning has been given no building materials yet; the row must take this without
        // throwing.
        row.ApplyZoning(zoning);
        zoning.BuildingMaterials = [m_Stone, m_Ice];
        row.ApplyZoning(zoning);
        // The third and the fourth house both get the first material. Wrapping round the list
        // would have given the fourth m_Ice.
        Assert.Equal([m_Stone, m_Ice, m_Stone, m_Stone], houses.Select(house => house.Material));
    }

    [Fact]
    public void Weak_machines_show_no_background()
    {
        using var run = Headless.Start();
        // Must be set before the manager is created, since the check just after covers what
        // creation builds, inactive nodes included. The setting is static and outlives the run, so
        // it is turned on again below.
        GeneralSettings.IsZoningEnabled = false;
        var backgrounds = run.Create(Content.Template<EnvironmentManager>("levels/backgrounds")!, Services);
        Assert.Null(backgrounds.Node.Below<BackgroundSet>(inactive: true));
        GeneralSettings.IsZoningEnabled = true;
        foreach (var type in new[] { EnvironmentManager.EnvironmentType.Space, EnvironmentManager.EnvironmentType.Desert })
        {
            backgrounds.SetBackground(type);
            // One set after each change means that the new background replaces the old one and
            // does not pile up beside it.
            Assert.Single(backgrounds.Node.AllBelow(new List<BackgroundSet>()));
        }
    }

    [Fact]
    public void Every_floor_comes_once_before_any_comes_twice()
    {
        using var run = Headless.Start();
        var floors = new AvoidRepetitionList<int>([1, 2, 3]);
        for (int round = 0; round < 5; round++)
            Assert.Equal([1, 2, 3], Enumerable.Range(0, 3).Select(_ => floors.GetDataInstance()).Order());
    }
}
