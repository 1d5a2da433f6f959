namespace Tumbrix.Minigames;

/// <summary>The chunks of a level, stacked from the bottom up. Each is entered only after the one below it.</summary>
public sealed class CastleRaidLevel
{
    private readonly List<CastleRaidChunk> m_LevelChunks = [];

    public CastleRaidLevel(CastleRaidLevelDefinition definition, Instantiator instantiator, Thing root)
    {
        Name = definition.Name;
        foreach (var link in definition.LevelChunks)
        {
            // Colliders stay where they first stand, so the chunk is raised before it wakes.
            m_LevelChunks.Add(instantiator.Create(link.Load()!, root, chunk => chunk.Move(Vector3.UnitY * Height)));
            m_LevelChunks[^1].DeactivateChunk();
            Height += m_LevelChunks[^1].Height;
        }
    }

    public event Action? OnLastChunkEntered;

    public string Name { get; }
    public int Height { get; }
    public IReadOnlyList<CastleRaidChunk> Chunks => m_LevelChunks;

    public void StartLevel() => ActivateChunk(0);

    private void ActivateChunk(int index)
    {
        if (index > 0)
            m_LevelChunks[index - 1].DeactivateChunk();
        m_LevelChunks[index].ActivateChunk();
        if (index + 1 < m_LevelChunks.Count)
            m_LevelChunks[index + 1].ActivateChunkEnterDetection(() => ActivateChunk(index + 1));
        else if (index > 0)
            OnLastChunkEntered?.Invoke();
    }
}
