namespace Tumbrix.Core;

/// <summary>One kind of node that is used again and again.</summary>
public sealed class PoolDatas : Asset
{
    public Link<Template<PoolObject>> Prefab;

    /// <param name="inChildren">The component may stand below the top node.</param>
    public T? Get<T>(bool inChildren = false)
        where T : class => PoolManager.Instance?.GetFromPool<T>(this, inChildren);

    public void Return(PoolObject obj) => PoolManager.Instance?.ReturnToPool(obj);
}
