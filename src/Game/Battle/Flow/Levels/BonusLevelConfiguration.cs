namespace Tumbrix.Battle;

/// <summary>The level of chests that follows a completed base.</summary>
public sealed class BonusLevelConfiguration : Asset
{
    /// <summary>Seconds.</summary>
    public int BonusLevelDuration = 30;
    public int BonusLevelChunkCount = 1;
    public List<ChunkLink> BonusLevelChunkLinks = [];
}
