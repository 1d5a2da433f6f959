/*
 * Keeps callbacks with their due times on the real clock and runs them from Tick, so nothing fires
 * between ticks.
 */
namespace Tumbrix.Backend;

/// <summary>Calls back after some real time.</summary>
public sealed class BackendTimer
{
    private sealed record BackendDelayedCallback(double CallbackTime, Action Callback);

    private readonly List<BackendDelayedCallback> m_Callbacks = [];
    private readonly List<BackendDelayedCallback> m_Due = [];

    /// <summary>
    /// Stored as an absolute time: a delay of 5 asked for at 100 runs in the first Tick at 105 or
    /// later.
    /// </summary>
    public void DelayedCallback(Action callback, double delay) => m_Callbacks.Add(new(Time.RealNow + delay, callback));

    public void CancelCallback(Action callback) => m_Callbacks.RemoveAll(x => x.Callback == callback);

    /// <summary>What is added meanwhile waits for the next frame.</summary>
    public void Tick()
    {
        // Due entries are gathered first, since a callback may add or cancel others, and changing
        // m_Callbacks inside its own foreach would throw.
        foreach (var x in m_Callbacks)
        {
            if (x.CallbackTime <= Time.RealNow)
                m_Due.Add(x);
        }
        foreach (var x in m_Due)
        {
            m_Callbacks.Remove(x);
            x.Callback();
        }
        m_Due.Clear();
    }
}
