namespace Tumbrix.Core;

/// <summary>Looks for one kind of pooled node, by the name of a configuration.</summary>
public sealed class PoolDataConfig : Asset
{
    public PoolDatas Data = null!;
    public Link<Template<PoolObject>> DefaultPrefab;
    public List<PrefabByConfig> PrefabByConfig = [];

    public void ApplyConfig(string name)
    {
        Data.Prefab = DefaultPrefab;
        if (name.Length == 0)
            return;
        if (PrefabByConfig.Find(p => p.Config == name) is { } found)
            Data.Prefab = found.Prefab;
        else
            Log.Error($"Couldn't find config {name} in PoolDataConfig for {Data.Path}");
    }
}

public sealed class PrefabByConfig
{
    public string Config = "";
    public Link<Template<PoolObject>> Prefab;
}
