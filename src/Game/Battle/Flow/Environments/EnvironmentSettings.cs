namespace Tumbrix.Battle;

/// <summary>The floor pieces that levels are built from, and the light and sea around them.</summary>
public sealed class EnvironmentSettings : Asset
{
    public Dictionary<EPlatformType, List<Link<Template<Platform>>>> Platforms = [];
    public Dressing? Dressing;
    public FogSettings FogSettings = new();

    /// <summary>None: the usual light.</summary>
    public Rgba? Sun,
        Ambient;

    /// <summary>None: the usual sea.</summary>
    public Material? Sky;

    /// <summary>Takes the place of the kerbs that the zoning has.</summary>
    public SimpleColorMaterialsConfig? SeparatorsMaterialReplacement;

    /// <summary>Other things that look different here.</summary>
    public List<SimpleColorMaterialsConfig> SimpleColorMaterialsAndReplacements = [];

    public IReadOnlyList<Link<Template<Platform>>> GetPlatformsByType(EPlatformType platformType) =>
        Enum.IsDefined(platformType) ? Platforms.GetValueOrDefault(platformType) ?? [] : throw new ArgumentOutOfRangeException(nameof(platformType));

    public Material? GetSeparatorsMaterialReplacement() => SeparatorsMaterialReplacement?.Material;

    /// <summary>Sets the fog, and with it the light and the sea.</summary>
    public void ApplyFogSettings(Air air)
    {
        air.Fog = FogSettings.Mode;
        air.FogColor = FogSettings.Color;
        air.FogDensity = FogSettings.Density;
        air.FogStart = FogSettings.StartDistance;
        air.FogEnd = FogSettings.EndDistance;
        air.SunColor = Sun ?? air.SunColor;
        air.Ambient = Ambient ?? air.Ambient;
        air.Sky = Sky;
    }

    public void ApplyMaterialReplacements()
    {
        SeparatorsMaterialReplacement?.TryToApplyMaterialReplacement();
        foreach (var replacement in SimpleColorMaterialsAndReplacements)
            replacement.TryToApplyMaterialReplacement();
    }

    public override IEnumerable<string> Validate()
    {
        foreach (var type in (ReadOnlySpan<EPlatformType>)[EPlatformType.Start, EPlatformType.Standard, EPlatformType.Joint, EPlatformType.End])
            if (GetPlatformsByType(type).Count == 0)
                return [$"a level needs a platform of the kind {type}"];
        return Platforms
            .SelectMany(kind => kind.Value)
            .Where(link => link.Load() is null)
            .Select(link => $"there is no platform '{link}'")
            .Concat((Dressing?.Models ?? []).Where(model => !Content.Exists($"models/{model}.toy")).Select(model => $"there is no model '{model}'"));
    }
}
