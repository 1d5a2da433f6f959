namespace Tumbrix.Battle;

/// <summary>The colours of multipliers: below 2, below 3, and so on; the last serves all that are larger.</summary>
public sealed class MultiplierVisualConfig : Asset
{
    public List<MultiplierVisualData> MultiplierVisualDatas = [];

    public MultiplierVisualData GetVisualData(float multiplier) =>
        MultiplierVisualDatas[(int)MathF.Floor(Math.Clamp(multiplier - 1, 0, MultiplierVisualDatas.Count - 1))];

    public override IEnumerable<string> Validate()
    {
        if (MultiplierVisualDatas.Count == 0)
            yield return "has no colours";
    }
}

public sealed class MultiplierVisualData
{
    public Rgba Color = Rgba.White;
}
