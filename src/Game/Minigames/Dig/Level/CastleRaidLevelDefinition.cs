namespace Tumbrix.Minigames;

/// <summary>One level of the dig game: its chunks from the bottom up, and what its ground looks like.</summary>
public sealed class CastleRaidLevelDefinition : Asset
{
    public List<Link<Template<CastleRaidChunk>>> LevelChunks = [];
    public DigGround Ground = new();

    public override IEnumerable<string> Validate()
    {
        if (LevelChunks.Count < 2)
            yield return "is won by entering its last chunk, so it needs two or more";
    }
}
