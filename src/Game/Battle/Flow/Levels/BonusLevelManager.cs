namespace Tumbrix.Battle;

/// <summary>Whether the next level is a bonus level. The answer survives the game's end until such a level was played.</summary>
public sealed class BonusLevelManager(BonusLevelConfiguration configuration)
{
    private const string BONUS_LEVEL_KEY = "BonusLevel";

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

    /// <summary>Drawn one by one, so a chunk may come twice.</summary>
    public List<ChunkLink> GetBonusLevelDesignChunks()
    {
        var links = configuration.BonusLevelChunkLinks;
        return links.Count == 0 ? [] : [.. Enumerable.Range(0, configuration.BonusLevelChunkCount).Select(_ => Rng.Pick(links))];
    }
}
