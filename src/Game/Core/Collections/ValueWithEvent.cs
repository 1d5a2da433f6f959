namespace Tumbrix.Core;

/// <summary>A value that tells of every write, also of one that leaves it as it was.</summary>
public sealed class ValueWithEvent<T>(T initial)
{
    public event Action<T>? OnValueChanged;

    public T Value
    {
        get;
        set
        {
            field = value;
            OnValueChanged?.Invoke(value);
        }
    } = initial;
}
