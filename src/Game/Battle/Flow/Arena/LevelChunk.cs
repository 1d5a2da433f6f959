namespace Tumbrix.Battle;

/// <summary>One chunk of the level that is being played.</summary>
public sealed class LevelChunk
{
    public LevelDesignChunk? LDChunk { get; private set; }

    public ChunkLink Link { get; private set; }

    public bool IsLastChunk { get; set; }

    public void SetLDChunk(LevelDesignChunk chunk) => LDChunk = chunk;

    public void SetLink(ChunkLink link) => Link = link;
}
