namespace Tumbrix.Core;

/// <summary>Stands on every node that a pool lends out.</summary>
public class PoolObject : Component
{
    public PoolDatas? PoolType { get; internal set; }

    /// <summary>Lies in the pool, waiting for its next use.</summary>
    internal bool IsFree { get; set; }

    public void Clear() => PoolType?.Return(this);
}
