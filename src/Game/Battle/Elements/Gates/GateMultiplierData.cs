namespace Tumbrix.Battle;

/// <summary>How often a chunk gets super gates, and how much more they multiply.</summary>
public sealed class GateMultiplierData : Asset
{
    public float SpawnChance;

    /// <summary>Added to the chance by each chunk that goes by without.</summary>
    public float AntiBadLuckChanceAddition;

    /// <summary>Chunks without any: after one that had them, and at the beginning.</summary>
    public int ChunksCooldown,
        StartChunksCooldown;

    /// <summary>Least and most: of the factor on a gate's number, and of what comes of it.</summary>
    public Vector2 MinMaxMultiplier,
        MinMaxFinalMultiplier;

    /// <summary>How many gates of each chunk it changes; less than 0 means all.</summary>
    public int AffectedGates = -1;

    public override IEnumerable<string> Validate()
    {
        if (MinMaxMultiplier.X < 1 || MinMaxMultiplier.Y < MinMaxMultiplier.X)
            yield return "MinMaxMultiplier must rise from 1 at least";
        if (MinMaxFinalMultiplier.X < 2 || MinMaxFinalMultiplier.Y < MinMaxFinalMultiplier.X)
            yield return "MinMaxFinalMultiplier must rise from 2 at least";
    }
}
