namespace Tumbrix.Battle;

/// <summary>The colours of an arena: those of the base that is being attacked.</summary>
public sealed class ZoningData : Asset
{
    private static readonly ShaderValue s_Color = new("_Color"), s_Kerb = new("_Kerb"), s_Trim = new("_Trim");

    /// <summary>Of the floor, over its own colours; white changes nothing.</summary>
    public Rgba Ground = Rgba.White;
    /// <summary>Of the beams along the road and of their studs; none: wood and white.</summary>
    public Rgba? Kerb, Trim;

    public void ApplyTo(Platform platform)
    {
        foreach (var visual in platform.Floor)
        {
            visual.Set(s_Color, Ground);
            if (Kerb is { } kerb) visual.Set(s_Kerb, kerb);
            if (Trim is { } trim) visual.Set(s_Trim, trim);
        }
    }
}
