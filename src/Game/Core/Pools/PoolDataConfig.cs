namespace Tumbrix.Core;

/// <summary>Chooses by a name what one pool makes. What the pool has made already stays, so the choice comes before its scene.</summary>
public sealed class PoolDataConfig : Asset
{
    public PoolDatas Data = null!;
    public Link<Template<PoolObject>> DefaultPrefab;
    public Dictionary<string, Link<Template<PoolObject>>> PrefabByConfig = [];

    /// <param name="name">Empty for the default.</param>
    public void ApplyConfig(string name)
    {
        Data.Prefab = DefaultPrefab;
        if (name.Length == 0)
            return;
        if (PrefabByConfig.TryGetValue(name, out var prefab))
            Data.Prefab = prefab;
        else
            Log.Error($"Couldn't find config {name} in PoolDataConfig for {Data.Path}");
    }
}
