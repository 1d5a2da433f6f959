namespace Tumbrix.Core;

/// <summary>Objects of one type that are used again, with callbacks for their coming and going.</summary>
public sealed class GenericPool<T>(Func<T> create, Action<T>? dispose = null, Action<T>? pool = null, Action<T>? unpool = null)
{
    private readonly Stack<T> m_Pooled = new();
    private readonly List<T> m_Unpooled = [];

    /// <summary>Those in use.</summary>
    public IReadOnlyList<T> Unpooled => m_Unpooled;

    public T Get()
    {
        if (m_Pooled.TryPop(out var obj))
            unpool?.Invoke(obj);
        else
            obj = create();
        m_Unpooled.Add(obj);
        return obj;
    }

    public void Pool(T obj)
    {
        if (!m_Unpooled.Remove(obj))
        {
            // Given back twice, it would serve two users at once.
            if (m_Pooled.Contains(obj))
                return;
            Log.Error("Pooling an object that was not created from this pool");
        }
        pool?.Invoke(obj);
        m_Pooled.Push(obj);
    }

    public void RetreiveAllUnpooled(bool reverseLoop)
    {
        using var used = ListPool.Get(m_Unpooled);
        if (reverseLoop)
            used.Reverse();
        foreach (var obj in used)
            Pool(obj);
    }

    public void ClearPool()
    {
        RetreiveAllUnpooled(reverseLoop: false);
        while (m_Pooled.TryPop(out var obj))
            dispose?.Invoke(obj);
    }
}
