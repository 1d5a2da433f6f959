namespace Tumbrix.Battle;

/// <summary>Which level data there are, and how long a chunk that was played is left out.</summary>
public sealed class LevelManagerConfig : Asset
{
    /// <summary>Used when the remote record names none that the pool has.</summary>
    public LevelDatas? DefaultLevelDatas;
    public ChunkCategory? DirectAttackChunksCategory;
    public List<LevelDatas> LevelDatasPool = [];

    /// <summary>The list of chunks played lately is trimmed at this size…</summary>
    public int MaxLastSpawnedChunksCount = 30;

    /// <summary>…by this many; -1 clears it.</summary>
    public int LastSpawnedChunksClearCount = 6;

    /// <summary>Every level is the debug level.</summary>
    public bool UseDebugChunks;
    public List<ChunkLink> DebugChunkLinks = [];

    public LevelDatas? GetLevelDataByName(string? name) => string.IsNullOrEmpty(name) ? null : LevelDatasPool.Find(data => data.Name == name);

    public IEnumerable<ChunkLink> GetAllChunks() => LevelDatasPool.SelectMany(data => data.GetAllChunks()).Distinct();

    /// <summary>The level data that the remote record asks for.</summary>
    public LevelDatas ChooseLevelDatas(LevelDatasConfig remote)
    {
        if (GetLevelDataByName(remote.levelDatasName) is { } named)
            return named;
        if (!string.IsNullOrEmpty(remote.levelDatasName))
            Log.Error(
                $"LevelManagerInstaller::InstallLevelManager: abtestLevelData ({remote.levelDatasName}) can't be found in configuration. Using default level data."
            );
        return DefaultLevelDatas ?? throw new InvalidOperationException($"{this} has no default level data.");
    }

    public override IEnumerable<string> Validate()
    {
        if (DefaultLevelDatas is null)
            yield return "DefaultLevelDatas is missing";
    }
}
