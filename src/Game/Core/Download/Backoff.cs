namespace Tumbrix.Core;

/// <summary>Waits in whole seconds, each as long as the one before makes it.</summary>
public abstract class Backoff(int firstDelay) : IWaitable
{
    private int m_NextTimeDelay = firstDelay;

    public IEnumerator<Wait> Wait()
    {
        yield return Engine.Wait.Seconds(m_NextTimeDelay, Clock.Real);
        m_NextTimeDelay = Next(m_NextTimeDelay);
    }

    protected abstract int Next(int delay);
}

public sealed class ConstantBackoff(int factor = 1) : Backoff(factor)
{
    protected override int Next(int delay) => delay;
}

public sealed class LinearBackoff(int additiveFactor = 1) : Backoff(1)
{
    protected override int Next(int delay) => delay + additiveFactor;
}

/// <summary>Stops growing after a day, long before the number would overflow.</summary>
public sealed class ExponentialBackoff(int multiplicativeFactor = 2) : Backoff(1)
{
    private const int Longest = 86400;

    protected override int Next(int delay) => (int)Math.Min((long)delay * multiplicativeFactor, Longest);
}
