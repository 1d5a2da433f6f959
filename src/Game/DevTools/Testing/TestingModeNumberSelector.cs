/*
 * Keeps a number of any numeric type in a value with an event, which both the label and outside
 * listeners follow. The two buttons change it by multiples of Increment.
 */
using System.Globalization;
using Tumbrix.Core;

namespace Tumbrix.DevTools;

/// <summary>A number from 0 on, between a minus and a plus.</summary>
public abstract class TestingModeNumberSelector<T> : Component
    where T : INumber<T>
{
    public T Increment = T.One;
    public string Format = "{0:0.##}";

    private readonly ValueWithEvent<T> m_Value = new(T.Zero);
    private TestingModeTwoButtonsNumberSelector m_Selector = null!;

    public event Action<T>? Changed
    {
        add => m_Value.OnValueChanged += value;
        remove => m_Value.OnValueChanged -= value;
    }

    public T Value
    {
        get => m_Value.Value;
        // The limit sits in the setter, so it holds for buttons and callers alike.
        set => m_Value.Value = T.Max(value, T.Zero);
    }

    protected override void Build(Builder b)
    {
        b.Size(250, 76).With(out m_Selector);
        // The invariant culture keeps a point as the decimal sign: 1.256 is shown as 1.26.
        Changed += value => m_Selector.Label.Value = string.Format(CultureInfo.InvariantCulture, Format, value);
    }

    /// <summary>
    /// With an increment of 0.5 and a factor of -1, 0.3 becomes -0.2 and is then raised to 0.
    /// </summary>
    protected override void OnCreate() => m_Selector.Clicked += factor => Value += Increment * T.CreateChecked(factor);
}

public sealed class TestingModeIntSelector : TestingModeNumberSelector<int>;

public sealed class TestingModeFloatSelector : TestingModeNumberSelector<float>;
