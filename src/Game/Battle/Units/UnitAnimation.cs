namespace Tumbrix.Battle;

/// <summary>A short procedural animation: scale on three axes and a blend to a colour. Curves run over its length, 0 to 1.</summary>
public sealed class UnitAnimation : Asset
{
    private static readonly Curve s_One = Curve.Lines((0, 1)),
        s_None = Curve.Lines((0, 0));

    public float Duration;
    public Curve ScaleXCurve = s_One,
        ScaleYCurve = s_One,
        ScaleZCurve = s_One;

    /// <summary>The rage look fades in and out with it.</summary>
    public bool UseRageColor;
    public float RageDurationIn,
        RageDurationOut;
    public float AnimationSpeed = 1;
    public bool UseColor = true;
    public bool UseTintInsteadOfTeamColor;
    public Curve ColorCurve = s_None;
    public Rgba TargetColor = Rgba.Clear;

    public override IEnumerable<string> Validate()
    {
        if (Duration <= 0)
            yield return "lasts no time, so it shows nothing";
    }
}
