using Tumbrix.Battle;

namespace Tumbrix.DevTools;

/// <summary>Tries another share of the waves for one opponent of every chunk. The enemy reads the shares when a chunk's fight begins.</summary>
public sealed class OpponentWeightChanger
{
    public OpponentWeightChanger(GameEventsDispatcher events, Lifetime lifetime) => events.onStartChunk.Listen(lifetime, Apply);

    /// <summary>Counted from 0, in the order of the chunk's file.</summary>
    public int TargetOpponent { get; set; }

    public ESpawnPriority OverrideSpawnPriority { get; set; }

    /// <summary>From the next chunk on.</summary>
    public bool IsOverridingSpawnPriority { get; set; }

    private void Apply(LevelChunk chunk)
    {
        if (IsOverridingSpawnPriority)
            chunk.LDChunk?.Opponents.ElementAtOrDefault(TargetOpponent)?.SpawnPriority = OverrideSpawnPriority;
    }
}
