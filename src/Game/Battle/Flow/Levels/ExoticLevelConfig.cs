using Tumbrix.Minigames;

namespace Tumbrix.Battle;

/// <summary>The special levels that come between the ordinary ones: one chunk alone, or a level of the dig game.</summary>
public sealed class ExoticLevelConfig : Asset
{
    public List<ChunkLink> ExoticLevelChunkLinks = [];

    /// <summary>The first is also played as the game's first level, where that is asked for.</summary>
    public List<CastleRaidLevelDefinition> CastleRaidLevels = [];

    /// <summary>Every level is a special one; developers only.</summary>
    public bool IsForced;

    public bool IsExoticLevel(int level, int frequency) => IsForced && Device.IsDevelopment || frequency > 0 && level % frequency == frequency - 1;

    /// <summary>None where there are no special chunks yet.</summary>
    public List<ChunkLink> GetExoticLevelDesignChunks(int index) =>
        ExoticLevelChunkLinks.Count == 0 ? [] : [ExoticLevelChunkLinks[Wrap(index, ExoticLevelChunkLinks.Count)]];

    public CastleRaidLevelDefinition? GetCastleRaidFirstLevel() => CastleRaidLevels.FirstOrDefault();

    public CastleRaidLevelDefinition? GetCastleRaidLevel(int frequency, int minLevel, int exoticLevel, int period, FirstLevelType firstLevelType)
    {
        if (CastleRaidLevels.Count == 0)
            return null;
        int index = (int)MathF.Floor((exoticLevel - minLevel / Math.Max(frequency, 1)) / (float)period);
        // The first one was already played as the game's first level.
        if (firstLevelType == FirstLevelType.CastleRaid)
            index++;
        return CastleRaidLevels[Wrap(index, CastleRaidLevels.Count)];
    }

    private static int Wrap(int index, int count) => (index % count + count) % count;
}
