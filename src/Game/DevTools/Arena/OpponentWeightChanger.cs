using Tumbrix.Battle;

namespace Tumbrix.DevTools;

/// <summary>Tries another share of the waves for one opponent of every chunk. The enemy reads the shares when a chunk's fight begins.</summary>
public sealed class OpponentWeightChanger(GameEventsDispatcher events) : IDisposable
{
    /// <summary>Counted from 0, in the order of the chunk's file.</summary>
    public int TargetOpponent { get; set; }

    public ESpawnPriority OverrideSpawnPriority { get; set; }

    /// <summary>From the next chunk on.</summary>
    public bool IsOverridingSpawnPriority
    {
        get;
        set
        {
            field = value;
            events.onStartChunk -= Apply;
            if (value)
                events.onStartChunk += Apply;
        }
    }

    public void Dispose() => IsOverridingSpawnPriority = false;

    private void Apply(LevelChunk chunk) => chunk.LDChunk?.Opponents.ElementAtOrDefault(TargetOpponent)?.SpawnPriority = OverrideSpawnPriority;
}
