using System.Globalization;

namespace Tumbrix.UI;

/// <summary>How many there are, as "x3", in the text beside it.</summary>
public sealed class UiCounter : Component
{
    public string CounterFormat = "x{0}";

    public int Value { get; private set; }

    public void SetValue(int value)
    {
        Value = value;
        SetValue(string.Format(CultureInfo.InvariantCulture, CounterFormat, value));
    }

    /// <summary>Other words; the number stays.</summary>
    public void SetValue(string text) => Get<Text>()!.Value = text;
}
