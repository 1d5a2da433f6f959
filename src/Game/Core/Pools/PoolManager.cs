namespace Tumbrix.Core;

/// <summary>Lends nodes out and takes them back, so that a battle makes none in its hot moments.</summary>
public sealed class PoolManager : SingletonMB<PoolManager>
{
    private sealed record Pool(Node Container, List<PoolObject> Free, List<PoolObject> Used);

    private readonly Dictionary<PoolDatas, Pool> m_Pools = [];

    public T? GetFromPool<T>(PoolDatas kind, bool inChildren)
        where T : class
    {
        var pool = PoolOf(kind);
        PoolObject obj;
        if (pool.Free.Count > 0)
        {
            obj = pool.Free[0];
            pool.Free.RemoveAt(0);
        }
        else
        {
            if (kind.Prefab.Load() is not { } template)
                return null;
            obj = Instantiator.Create(template, pool.Container, o => (o.PoolType, o.Active) = (kind, false));
        }
        pool.Used.Add(obj);
        obj.IsFree = false;
        obj.Active = true;
        return inChildren ? obj.Below<T>() : obj.Get<T>();
    }

    public void ReturnToPool(PoolObject obj)
    {
        // Given back twice, it would serve two users at once.
        if (obj.IsFree || !obj.Alive || obj.PoolType is not { } kind)
            return;
        var pool = PoolOf(kind);
        pool.Used.Remove(obj);
        pool.Free.Add(obj);
        obj.IsFree = true;
        obj.SetParent(pool.Container);
        obj.Active = false;
    }

    public void ForEach(PoolDatas kind, Action<PoolObject> action)
    {
        foreach (var obj in PoolOf(kind).Free.ToArray())
            action(obj);
    }

    /// <summary>At the end of a level: nothing pooled stays alive.</summary>
    public void Reset()
    {
        foreach (var pool in m_Pools.Values)
        {
            foreach (var obj in pool.Used)
                obj.Destroy();
            pool.Container.Destroy();
        }
        m_Pools.Clear();
    }

    private Pool PoolOf(PoolDatas kind)
    {
        if (!m_Pools.TryGetValue(kind, out var pool))
            m_Pools[kind] = pool = new(new Node(kind.Path, this), [], []);
        return pool;
    }
}
