namespace Tumbrix.Engine;

/// <summary>The parts of a toy brick, as the shader draws them in one go.</summary>
internal struct BrickLook
{
    public Rgba Upper,
        Lower,
        StrokeColor,
        LipColor,
        ShadowColor;
    public float Radius,
        Stroke,
        Lip,
        Light,
        LightHeight,
        Ring,
        ShadowDrop,
        ShadowGrow,
        GradientEnd;
    public bool FlatBelow;
}
