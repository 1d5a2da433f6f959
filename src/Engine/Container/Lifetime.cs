namespace Tumbrix.Engine;

/// <summary>Ends with its container: for tasks that must not outlive it.</summary>
public sealed class Lifetime : IDisposable
{
    private readonly CancellationTokenSource m_Source = new();

    public CancellationToken Token => m_Source.Token;

    public void Dispose() => m_Source.Cancel();
}
