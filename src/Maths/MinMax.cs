namespace Tumbrix.Maths;

/// <summary>A value that may lie between two, each a number or a curve over time.</summary>
public readonly record struct MinMax
{
    private readonly float m_Min,
        m_Max;
    private readonly Curve? m_MinCurve,
        m_MaxCurve;

    public MinMax(float value)
        : this(value, value) { }

    public MinMax(float min, float max)
    {
        m_Min = min;
        m_Max = max;
    }

    public MinMax(Curve curve)
        : this(curve, curve) { }

    public MinMax(Curve min, Curve max)
    {
        m_MinCurve = min;
        m_MaxCurve = max;
    }

    public static implicit operator MinMax(float value) => new(value);

    public static implicit operator MinMax(Curve curve) => new(curve);

    /// <summary>Always the same number.</summary>
    public bool IsConstant => !IsCurve && m_Min == m_Max;

    public bool IsCurve => m_MinCurve is not null;

    /// <summary>The value at a time; blend, 0 to 1, chooses between the lower and the upper one.</summary>
    public float At(float time, float blend)
    {
        float min = m_MinCurve?.At(time) ?? m_Min,
            max = m_MaxCurve?.At(time) ?? m_Max;
        return min + (max - min) * blend;
    }
}
