namespace Tumbrix.Battle;

/// <summary>One chunk of the level that is being played: the floor, and what stands on it.</summary>
public sealed class LevelChunk
{
    public Platform? Platform { get; set; }

    public LevelDesignChunk? LDChunk { get; set; }

    public ChunkLink Link { get; set; }

    public StepBase? StepBase => Platform?.StepBase;
}
