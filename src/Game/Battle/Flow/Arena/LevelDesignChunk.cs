namespace Tumbrix.Battle;

/// <summary>The top of a chunk file: the gates, obstacles and opponents of one stretch of the arena, and what describes them.</summary>
public sealed class LevelDesignChunk : Component
{
    public ELDChunkTags Tags;

    /// <summary>Every bit of the mask is set.</summary>
    public bool ContainsTag(ELDChunkTags mask) => (Tags & mask) == mask;

    public bool IsTag(ELDChunkTags tag) => Tags == tag;
}
