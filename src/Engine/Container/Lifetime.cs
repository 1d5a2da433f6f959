namespace Tumbrix.Engine;

/// <summary>Ends with its container: for subscriptions and for tasks that must not outlive it.</summary>
public sealed class Lifetime : IDisposable
{
    private readonly CancellationTokenSource m_Source = new();
    private readonly List<IDisposable> m_Owned = [];

    public CancellationToken Token => m_Source.Token;

    public void Add(IDisposable owned) => m_Owned.Add(owned);

    public void Add(Action atEnd) => m_Owned.Add(new Ending(atEnd));

    public void Dispose()
    {
        m_Source.Cancel();
        for (int i = m_Owned.Count - 1; i >= 0; i--)
        {
            try
            {
                m_Owned[i].Dispose();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
        m_Owned.Clear();
    }

    private sealed class Ending(Action atEnd) : IDisposable
    {
        public void Dispose() => atEnd();
    }
}
