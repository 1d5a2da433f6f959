using System.Collections.Concurrent;

namespace Tumbrix.Engine;

/// <summary>Awaits in game time. Tasks continue on the main thread and outlive the deactivation of a node.</summary>
public static class Async
{
    private sealed record Pending(Func<bool> Test, TaskCompletionSource Source, CancellationToken Token);

    private static readonly TimeSpan s_UsualPatience = TimeSpan.FromSeconds(30);

    private static readonly List<Pending> s_Pending = [];
    private static readonly List<(Task Work, TaskCompletionSource Turn)> s_Outside = [];

    /// <summary>How long the fixed clock stands still for an answer from outside.</summary>
    internal static TimeSpan Patience { get; set; } = s_UsualPatience;

    /// <summary>On fixed frame time: the seconds that an answer from outside is on its way. It outlasts the end of a game, like the server.</summary>
    internal static float Lag { get; set; }

    public static Task Seconds(float seconds, CancellationToken token = default, Clock clock = Clock.Game)
    {
        double until = Time.At(clock) + seconds;
        return seconds <= 0 ? Task.CompletedTask : Add(() => Time.At(clock) >= until - 1e-6, token);
    }

    public static Task Frame(CancellationToken token = default)
    {
        long frame = Time.Frame;
        return Add(() => Time.Frame > frame, token);
    }

    public static Task Until(Func<bool> test, CancellationToken token = default) => test() ? Task.CompletedTask : Add(test, token);

    /// <summary>
    /// For what another thread or a server does. On fixed frame time the clock stands still until it is done, and answers
    /// come in the order in which they were asked for: so they take no game time, and a run can be repeated.
    /// </summary>
    public static async Task<T> Outside<T>(Task<T> work)
    {
        if (Time.IsFixed && !work.IsCompleted)
        {
            var turn = new TaskCompletionSource();
            s_Outside.Add((work, turn));
            await turn.Task;
            await Seconds(Lag, clock: Clock.Real);
        }
        return await work;
    }

    /// <summary>Waits for what was asked, and then lets the answers come in the next frame.</summary>
    internal static void AwaitOutside()
    {
        if (s_Outside.Count == 0)
            return;
        // A request that was made between two frames waits for this.
        Saves.Commit();
        foreach (var (work, turn) in s_Outside)
        {
            // Whoever asked hears of a failure; here only the end counts.
            try
            {
                work.Wait(Patience);
            }
            catch (AggregateException) { }
            MainQueue.Current.Post(_ => turn.SetResult(), null);
        }
        s_Outside.Clear();
    }

    private static Task Add(Func<bool> test, CancellationToken token)
    {
        var source = new TaskCompletionSource();
        s_Pending.Add(new(test, source, token));
        return source.Task;
    }

    internal static void Poll()
    {
        for (int i = 0; i < s_Pending.Count; i++)
        {
            var p = s_Pending[i];
            bool done;
            try
            {
                done = p.Token.IsCancellationRequested || p.Test();
            }
            catch (Exception e)
            {
                s_Pending.RemoveAt(i--);
                p.Source.TrySetException(e);
                continue;
            }
            if (!done)
                continue;
            s_Pending.RemoveAt(i--);
            if (p.Token.IsCancellationRequested)
                p.Source.TrySetCanceled(p.Token);
            else
                p.Source.TrySetResult();
        }
    }

    internal static void Reset()
    {
        Patience = s_UsualPatience;
        s_Pending.Clear();
        s_Outside.Clear();
    }
}

/// <summary>Brings the continuations of tasks to the main thread, once a frame, in order of arrival.</summary>
internal sealed class MainQueue : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Run, object? State)> m_Arrived = new();

    public static new MainQueue Current { get; private set; } = new();

    public bool HasNews => !m_Arrived.IsEmpty;

    public static void Install()
    {
        Current = new MainQueue();
        SetSynchronizationContext(Current);
    }

    public override void Post(SendOrPostCallback d, object? state) => m_Arrived.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (MainThread.IsCurrent)
        {
            d(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(
            _ =>
            {
                try
                {
                    d(state);
                }
                finally
                {
                    done.Set();
                }
            },
            null
        );
        done.Wait();
    }

    public void Run()
    {
        for (int left = m_Arrived.Count; left > 0 && m_Arrived.TryDequeue(out var next); left--)
        {
            try
            {
                next.Run(next.State);
            }
            catch (OperationCanceledException)
            {
                // The owner of a wait has ended, which is no fault.
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
