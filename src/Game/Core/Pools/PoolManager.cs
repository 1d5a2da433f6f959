namespace Tumbrix.Core;

/// <summary>Lends nodes out and takes them back, so that a battle makes none in its hot moments. They all end with its scene.</summary>
public sealed class PoolManager : SingletonMB<PoolManager>
{
    private sealed record Pool(Node Container, List<PoolObject> Free);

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
        pool.Free.Add(obj);
        obj.IsFree = true;
        obj.SetParent(pool.Container);
        obj.Active = false;
    }

    private Pool PoolOf(PoolDatas kind)
    {
        if (!m_Pools.TryGetValue(kind, out var pool))
            m_Pools[kind] = pool = new(new Node(kind.Path, this), []);
        return pool;
    }
}
