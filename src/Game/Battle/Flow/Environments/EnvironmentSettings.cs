namespace Tumbrix.Battle;

/// <summary>The floor pieces that levels are built from, and the light and sea around them.</summary>
public sealed class EnvironmentSettings : Asset
{
    public Dictionary<EPlatformType, List<Link<Template<Platform>>>> Platforms = [];
    public FogSettings FogSettings = new();
    /// <summary>None: the usual light.</summary>
    public Rgba? Sun, Ambient;
    /// <summary>None: the usual sea.</summary>
    public Material? Sky;

    public IReadOnlyList<Link<Template<Platform>>> PlatformsOf(EPlatformType type) => Platforms.GetValueOrDefault(type) ?? [];

    public void ApplyTo(Air air)
    {
        (air.Fog, air.FogColor, air.FogDensity, air.FogStart, air.FogEnd) =
            (FogSettings.Mode, FogSettings.Color, FogSettings.Density, FogSettings.StartDistance, FogSettings.EndDistance);
        air.SunColor = Sun ?? air.SunColor;
        air.Ambient = Ambient ?? air.Ambient;
        air.Sky = Sky;
    }

    public override IEnumerable<string> Validate()
    {
        foreach (var type in (ReadOnlySpan<EPlatformType>)[EPlatformType.Start, EPlatformType.Standard, EPlatformType.Joint, EPlatformType.End])
            if (PlatformsOf(type).Count == 0) return [$"a level needs a platform of the kind {type}"];
        return Platforms.SelectMany(kind => kind.Value).Where(link => link.Load() is null).Select(link => $"there is no platform '{link}'");
    }
}
