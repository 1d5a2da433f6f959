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

    public List<ChunkLink> GetBonusLevelDesignChunks() =>
        configuration.BonusLevelChunkLinks is { Count: > 0 } links
            ? [.. Enumerable.Range(0, configuration.BonusLevelChunkCount).Select(_ => ChunkCategory.Draw(links, LAST_CHUNK_KEY))]
            : [];
}
