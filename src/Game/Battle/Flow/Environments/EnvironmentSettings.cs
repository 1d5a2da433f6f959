namespace Tumbrix.Battle;

/// <summary>The floor pieces that levels are built from, and the air around them.</summary>
public sealed class EnvironmentSettings : Asset
{
    public Dictionary<EPlatformType, List<Link<Template<Platform>>>> Platforms = [];
    public FogSettings FogSettings = new();

    public IReadOnlyList<Link<Template<Platform>>> PlatformsOf(EPlatformType type) => Platforms.GetValueOrDefault(type) ?? [];

    public override IEnumerable<string> Validate()
    {
        foreach (var type in (ReadOnlySpan<EPlatformType>)[EPlatformType.Start, EPlatformType.Standard, EPlatformType.Joint, EPlatformType.End])
            if (PlatformsOf(type).Count == 0) return [$"a level needs a platform of the kind {type}"];
        return Platforms.SelectMany(kind => kind.Value).Where(link => link.Load() is null).Select(link => $"there is no platform '{link}'");
    }
}

public sealed class FogSettings
{
    public FogKind Mode = FogKind.Linear;
    public Rgba Color = new(0.646f, 0.903f, 0.978f);
    public float Density = 0.01f, StartDistance = 60, EndDistance = 190;

    public void ApplyTo(Air air)
    {
        air.Fog = Mode;
        (air.FogColor, air.FogDensity, air.FogStart, air.FogEnd) = (Color, Density, StartDistance, EndDistance);
    }
}
