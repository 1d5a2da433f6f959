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
    /// Everybody meets each chunk once, in the list's order: it begins with those that show best that it pays to aim. Then they are drawn one by one, so a
    /// chunk may come twice; but the next level is another one than the last.
    /// </summary>
    /// <param name="played">Bonus levels so far.</param>
    public List<ChunkLink> GetBonusLevelDesignChunks(int played)
    {
        var links = configuration.BonusLevelChunkLinks;
        if (played < links.Count)
            links = [links[played]];
        else if (links.FindAll(link => link.Name != Prefs.Text(LAST_CHUNK_KEY)) is { Count: > 0 } fresh)
            links = fresh;
        List<ChunkLink> chunks = links.Count == 0 ? [] : [.. Enumerable.Range(0, configuration.BonusLevelChunkCount).Select(_ => Rng.Pick(links))];
        if (chunks.Count > 0)
            Prefs.Set(LAST_CHUNK_KEY, chunks[^1].Name!);
        return chunks;
    }
}
