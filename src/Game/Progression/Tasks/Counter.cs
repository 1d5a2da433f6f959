namespace Tumbrix.Progression;

/// <summary>Turns one kind of event into a number. It listens from its creation until it is disposed.</summary>
public sealed class Counter : IDisposable
{
    /// <summary>Asked before each step: the last answer counts, and without one nothing moves.</summary>
    public event Func<bool>? CanProgress;

    /// <summary>A step is allowed, and counts after this.</summary>
    public event Action? OnStep;

    public event Action? OnCounterProgress;

    /// <summary>Whatever makes it count listens for this time.</summary>
    public Lifetime Life { get; } = new();

    public int Count { get; private set; }

    public void IncrementCount(int amount = 1)
    {
        if (amount <= 0 || CanProgress?.Invoke() != true)
            return;
        OnStep?.Invoke();
        Count = (int)Math.Min((long)Count + amount, int.MaxValue);
        OnCounterProgress?.Invoke();
    }

    /// <summary>Asks nobody.</summary>
    public void OverrideCount(int count)
    {
        Count = count;
        OnCounterProgress?.Invoke();
    }

    public void Dispose() => Life.Dispose();
}
