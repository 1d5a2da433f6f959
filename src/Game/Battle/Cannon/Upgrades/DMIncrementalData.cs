namespace Tumbrix.Battle;

/// <summary>Prices from a table first, or growing by a factor that shrinks with each step.</summary>
public sealed class DMIncrementalData : IncrementalData
{
    public float MinPriceMultiplier = 1.08f,
        PriceMultiplierDecrease = 0.01f;
    public int[]? FixedPrices;

    public override int GetPriceAtStep(int step)
    {
        if (FixedPrices is { } table && step < table.Length)
            return table[step];
        float price = BasePrice,
            multiplier = PriceMultiplier;
        for (int i = 0; i < step; i++)
        {
            price *= multiplier;
            multiplier = Math.Max(MinPriceMultiplier, multiplier - PriceMultiplierDecrease);
        }
        return (int)MathF.Floor(price);
    }
}
