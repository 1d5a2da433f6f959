namespace Tumbrix.Battle;

public static class ChunkElements
{
    /// <summary>Exactly this chunk's elements take part, with what stands around it; all others leave the world.</summary>
    public static void Activate(LevelChunk chunk)
    {
        foreach (var design in Scenes.All(new List<LevelDesignChunk>(), inactive: true))
        {
            bool active = design == chunk.LDChunk;
            foreach (var element in design.AllBelow(new List<IChunkElement>(), inactive: true))
                element.ActivateInChunk(active);
        }
        foreach (var alarm in Scenes.All(new List<PlayerAlarm>()))
            alarm.ActivateInChunk(true);
        foreach (var edge in Scenes.All(new List<PlatformEdge>(), inactive: true))
            edge.ActivateInChunk(true);
    }
}
