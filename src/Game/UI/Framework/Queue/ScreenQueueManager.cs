namespace Tumbrix.UI;

/// <summary>Something that waits for its turn on the screen.</summary>
public interface IQueueableTask
{
    event Action<IQueueableTask>? OnComplete;

    /// <summary>The lowest comes first.</summary>
    int Priority { get; }

    void Execute();
}

/// <summary>Shows screens one after the other, in order of their priority.</summary>
public sealed class ScreenQueueManager
{
    /// <summary>Tasks that are added together are put in order before the first begins.</summary>
    private const float ExecutionDelay = 0.003f;

    private readonly List<IQueueableTask> m_Queue = [];
    private bool m_InProgress;

    public void AddSort(IQueueableTask task)
    {
        m_Queue.Add(task);
        m_Queue.StableSort((a, b) => a.Priority.CompareTo(b.Priority));
        if (!m_InProgress && m_Queue.Count == 1)
            Start();
    }

    private async void Start()
    {
        await Async.Seconds(ExecutionDelay, clock: Clock.Real);
        Next(null);
    }

    private void Next(IQueueableTask? completed)
    {
        if (completed is not null)
            completed.OnComplete -= Next;
        m_InProgress = m_Queue.Count > 0;
        if (!m_InProgress)
            return;
        var task = m_Queue[0];
        m_Queue.RemoveAt(0);
        task.OnComplete += Next;
        task.Execute();
    }
}
