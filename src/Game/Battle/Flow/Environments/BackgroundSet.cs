namespace Tumbrix.Battle;

/// <summary>A sea with its light, and islands on both sides of every road, wherever the way turns.</summary>
public sealed class BackgroundSet : Component
{
    /// <summary>Beside a road, counted from where the cannon stands.</summary>
    private static readonly (Vector3 Place, float Size)[] s_Places =
    [
        (new(-12.3f, -3.2f, 14), 0.95f),
        (new(12.7f, -3.2f, 25), 1.05f),
        (new(-13.2f, -3.2f, 39), 1.15f),
        (new(13.5f, -3.2f, 44), 1.2f),
    ];

    /// <summary>Only its light and its sea count here.</summary>
    public EnvironmentSettings Surroundings = null!;

    /// <summary>Models, by turns.</summary>
    public List<string> Islands = [];

    private readonly List<BuildingRenderer> m_Islands = [];

    protected override void Build(Builder b)
    {
        b.Air(out var air)
            .With<ZoningElement_Building>(islands => (islands.ZoningType, islands.BuildingRenderers) = (ZoningType.BUILDING, m_Islands));
        Surroundings.ApplyFogSettings(air);
    }

    protected override void OnCreate()
    {
        foreach (var platform in Scenes.All(new List<Platform>()))
            if (platform.StepBase is not null)
                foreach (var (place, size) in s_Places)
                    AddIsland(platform, place, size);
    }

    private void AddIsland(Platform platform, Vector3 place, float size)
    {
        var island = Create<Model>(this);
        island.Show(Islands[m_Islands.Count % Islands.Count]);
        island.Position = platform.ToWorld(place);
        island.Euler = new(0, m_Islands.Count * 75, 0);
        island.Scale = new(size);
        m_Islands.Add(new([island]));
    }
}
