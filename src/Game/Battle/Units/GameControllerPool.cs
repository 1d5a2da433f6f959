namespace Tumbrix.Battle;

/// <summary>Idle scene objects of one template. None is destroyed during play.</summary>
public abstract class GameControllerPool<T> : IDisposable
    where T : Component, IPooleable
{
    private readonly Queue<T> m_PooledEntities = new(2000);
    private readonly Instantiator m_Instantiator;
    private readonly ITemplate<T> m_Prefab;
    private readonly Node m_PoolParent;

    protected GameControllerPool(Instantiator instantiator, ITemplate<T> prefab)
    {
        m_Instantiator = instantiator;
        m_Prefab = prefab;
        m_PoolParent = new Node($"{typeof(T).Name} {prefab.Name} pool", instantiator.Root);
    }

    public T GetEntityFromPool()
    {
        if (!m_PooledEntities.TryDequeue(out var entity))
        {
            entity = m_Instantiator.Create(m_Prefab, m_PoolParent);
            InitializeEntity(entity);
        }
        entity.Active = true;
        return entity;
    }

    public void PutEntityBackInPool(T entity)
    {
        entity.CleanBeforePooling();
        // One whose own pool was disposed is gone.
        if (!entity.Alive)
            return;
        entity.Active = false;
        m_PooledEntities.Enqueue(entity);
    }

    /// <summary>Makes objects ahead, so that the first crowd of a level costs no frame.</summary>
    /// <param name="prepare">What else its first life would wait for.</param>
    public void Warm(int amount, Action<T>? prepare = null)
    {
        for (int i = m_PooledEntities.Count; i < amount; i++)
        {
            var entity = m_Instantiator.Create(m_Prefab, m_PoolParent);
            InitializeEntity(entity);
            prepare?.Invoke(entity);
            entity.Active = false;
            m_PooledEntities.Enqueue(entity);
        }
    }

    /// <summary>Destroys the idle ones; those in use are not touched.</summary>
    public void Reset()
    {
        foreach (var entity in m_PooledEntities)
            entity.Destroy();
        m_PooledEntities.Clear();
    }

    public void Dispose()
    {
        DisposeInternal();
        m_PooledEntities.Clear();
        m_PoolParent.Destroy();
    }

    protected virtual void DisposeInternal() { }

    protected abstract void InitializeEntity(T entity);
}

public sealed class MobBridgePool(Instantiator instantiator, ITemplate<MobBridge> prefab, GameControllerBridge driver)
    : GameControllerPool<MobBridge>(instantiator, prefab)
{
    protected override void InitializeEntity(MobBridge entity) => entity.SetDependencies(driver);
}
