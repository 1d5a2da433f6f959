namespace Tumbrix.Battle;

/// <summary>A set of chunks that levels are drawn from.</summary>
public sealed class ChunkCategory : Asset
{
    public List<ChunkLink> ChunkLinks = [];
}
