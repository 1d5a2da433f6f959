namespace Tumbrix.Maths;

public enum ProgressionType
{
    Linear,
    Exponential,
    ExponentialDecay,
}

/// <summary>How a number grows with a level. Levels count from 1, where every kind gives its base value.</summary>
public struct NumberProgression
{
    /// <summary>ln 0.001: at the last level a thousandth of the way is left.</summary>
    private const float LnThousandth = -6.9077554f;
    private const float Tolerance = 0.001f;
    private const int MaxRounds = 100;

    public ProgressionType ProgressionType;

    /// <summary>The base value.</summary>
    public float Value0;

    /// <summary>Linear: added at each level. Exponential: multiplied at each level. ExponentialDecay: what the base comes to at last, minus the base.</summary>
    public float Value1;

    /// <summary>ExponentialDecay: in how many levels the way that is left shrinks by e.</summary>
    public float Value2;

    public NumberProgression(ProgressionType progressionType, float baseValue, float increment)
        : this(progressionType, baseValue, increment, -1) { }

    public NumberProgression(ProgressionType progressionType, float value0, float value1, float value2)
    {
        ProgressionType = progressionType;
        Value0 = value0;
        Value1 = value1;
        Value2 = value2;
    }

    /// <summary>An <see cref="ProgressionType.ExponentialDecay"/> that passes through two points.</summary>
    public NumberProgression(float baseValue, int midLevel, float valueMidLevel, int maxLevel, float valueMaxLevel)
    {
        ProgressionType = ProgressionType.ExponentialDecay;
        Value0 = baseValue;
        FindProjectedOffsetAndExtraLol(midLevel, valueMidLevel - baseValue, maxLevel, valueMaxLevel - baseValue, out Value1, out Value2);
    }

    public static NumberProgression Linear(float baseValue, float increment) => new(ProgressionType.Linear, baseValue, increment);

    public static NumberProgression Exponential(float baseValue, float multiplier) => new(ProgressionType.Exponential, baseValue, multiplier);

    public static NumberProgression ExponentialDecay(float baseValue, int midLevel, float valueMidLevel, int maxLevel, float valueMaxLevel) =>
        new(baseValue, midLevel, valueMidLevel, maxLevel, valueMaxLevel);

    public static NumberProgression ExponentialDecay(float baseValue, float projectedOffset, float extralol) =>
        new(ProgressionType.ExponentialDecay, baseValue, projectedOffset, extralol);

    public readonly float GetValueAtLevel(int level) =>
        ProgressionType switch
        {
            ProgressionType.Linear => Value0 + Value1 * (level - 1),
            ProgressionType.Exponential => Value0 * MathF.Pow(Value1, level - 1),
            ProgressionType.ExponentialDecay => Value0 + InverseExponentialDecay(level, Value2, Value1),
            _ => throw new ArgumentOutOfRangeException(nameof(ProgressionType), ProgressionType, "No known progression"),
        };

    public readonly int GetIntegerValueAtLevel(int level) => Num.Round(GetValueAtLevel(level));

    /// <summary>How far above the base an <see cref="ProgressionType.ExponentialDecay"/> is at a level.</summary>
    public static float InverseExponentialDecay(int level, float extralol, float projectedOffset) =>
        (1 - MathF.Exp((1 - level) / extralol)) * projectedOffset;

    /// <summary>Fits a decay to two offsets above the base, as well as a hundred rounds can.</summary>
    public static void FindProjectedOffsetAndExtraLol(
        int midLevel,
        float midOffset,
        int maxLevel,
        float maxOffset,
        out float projectedOffset,
        out float extralol
    )
    {
        float offset = maxOffset,
            length = -maxLevel / LnThousandth;
        for (int round = 0; round < MaxRounds && !(IsMet(maxLevel, maxOffset) && IsMet(midLevel, midOffset)); round++)
        {
            length = FindValueByDivideAndConquer(x => InverseExponentialDecay(midLevel, x, offset), midOffset, 1, 100);
            offset = FindValueByDivideAndConquer(x => InverseExponentialDecay(maxLevel, length, x), maxOffset, midOffset, 4 * midOffset);
        }
        projectedOffset = offset;
        extralol = length;

        bool IsMet(int level, float wanted) => MathF.Abs(InverseExponentialDecay(level, length, offset) - wanted) <= Tolerance * wanted;
    }

    /// <summary>Where a function that only rises, or only falls, has the wanted value.</summary>
    public static float FindValueByDivideAndConquer(
        Func<float, float> func,
        float searchedResult,
        float lowerBound,
        float upperBound,
        int steps = 100
    )
    {
        var (low, high) = func(lowerBound) > func(upperBound) ? (upperBound, lowerBound) : (lowerBound, upperBound);
        float middle = (high + low) * 0.5f,
            result = func(middle);
        for (int step = 0; step <= steps && MathF.Abs(result - searchedResult) > float.Epsilon && MathF.Abs(high - low) > float.Epsilon; step++)
        {
            if (result > searchedResult)
                high = middle;
            else
                low = middle;
            middle = (high + low) * 0.5f;
            result = func(middle);
        }
        return middle;
    }
}
