namespace Tumbrix.Battle;

/// <summary>Whether the next level is a bonus level. The answer survives the game's end until such a level was played.</summary>
public sealed class BonusLevelManager(BonusLevelConfiguration configuration)
{
    private const string BONUS_LEVEL_KEY = "BonusLevel",
        LAST_CHUNK_KEY = "LastBonusChunk";

    /// <summary>An event, whatever its name says: BonusLevelFlag was written.</summary>
    public Signal IsBonusChanged { get; } = new();

    public bool BonusLevelFlag
    {
        get => Prefs.Int(BONUS_LEVEL_KEY) != 0;
        set
        {
            Prefs.Set(BONUS_LEVEL_KEY, value ? 1 : 0);
            IsBonusChanged.Invoke();
        }
    }

    /// <summary>Seconds.</summary>
    public int BonusLevelDuration => configuration.BonusLevelDuration;

    public void ResetBonusLevelFlag()
    {
        if (BonusLevelFlag)
            BonusLevelFlag = false;
    }

    /// <summary>
    /// Drawn one by one, so a chunk may come twice; but the next level is another one than the last. Everybody begins with the list's first, which
    /// shows best that it pays to aim.
    /// </summary>
    public List<ChunkLink> GetBonusLevelDesignChunks()
    {
        string last = Prefs.Text(LAST_CHUNK_KEY);
        var links = configuration.BonusLevelChunkLinks;
        if (last.Length == 0)
            links = [.. links.Take(1)];
        if (links.FindAll(link => link.Name != last) is { Count: > 0 } fresh)
            links = fresh;
        List<ChunkLink> chunks = links.Count == 0 ? [] : [.. Enumerable.Range(0, configuration.BonusLevelChunkCount).Select(_ => Rng.Pick(links))];
        if (chunks.Count > 0)
            Prefs.Set(LAST_CHUNK_KEY, chunks[^1].Name!);
        return chunks;
    }
}
