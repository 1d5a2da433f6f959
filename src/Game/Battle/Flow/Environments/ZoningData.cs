namespace Tumbrix.Battle;

/// <summary>The colours of an arena: those of the base that is being attacked.</summary>
public sealed class ZoningData : Asset
{
    private static readonly ShaderValue s_Color = new("_Color");

    /// <summary>Of the floor, over its own colours; white changes nothing.</summary>
    public Rgba Ground = Rgba.White;

    public void ApplyTo(Platform platform)
    {
        foreach (var visual in platform.Floor) visual.Set(s_Color, Ground);
    }
}
