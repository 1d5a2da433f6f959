namespace Tumbrix.Core;

/// <summary>Tells each time it is written, also when the value stays the same.</summary>
public sealed class ValueWithEvent<T>(T value)
{
    private T m_Value = value;

    public event Action<T>? OnValueChanged;

    public T Value
    {
        get => m_Value;
        set
        {
            m_Value = value;
            OnValueChanged?.Invoke(value);
        }
    }
}
