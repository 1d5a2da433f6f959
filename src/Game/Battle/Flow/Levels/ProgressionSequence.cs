/*
 * Supplies the chunks for one level of a sequence, either drawn from a pool without the recent
 * ones or counted off in order from the index in the sequence. An empty category logs an error and
 * gives an empty list in both cases.
 */
namespace Tumbrix.Battle;

public enum ProgressionSequenceMode
{
    Random = 0,
    Linear = 1,

    /// <summary>In order, and a lost level is played again.</summary>
    LinearNoSkip = 2,
}

/// <summary>A run of levels whose chunks come from one category.</summary>
public sealed class ProgressionSequence
{
    public int NumLevels;
    public int NumChunksPerLevel = 2;
    public ProgressionSequenceMode Mode;
    public ChunkCategory? ChunkCategory;

    public IReadOnlyList<ChunkLink> Chunks => ChunkCategory?.ChunkLinks ?? [];

    /// <param name="avoid">Played lately.</param>
    public List<ChunkLink> GetRandomChunks(IReadOnlyCollection<ChunkLink> avoid, IReadOnlyCollection<ChunkLink> extra)
    {
        var chunks = new List<ChunkLink>();
        if (Chunks.Count == 0)
        {
            Log.Error("ProgressionSequence::GetRandomChunks: the category is empty");
            return chunks;
        }
        // A copy, so that drawing takes nothing out of the category.
        List<ChunkLink> pool = [.. Chunks, .. extra];
        pool.RemoveAll(avoid.Contains);
        for (int i = 0; i < NumChunksPerLevel; i++)
        {
            // The refill ignores avoid and what was already drawn, so a small category can give
            // the same chunk twice in a level.
            if (pool.Count == 0)
            {
                Log.Error("ProgressionSequence::GetRandomChunks: No chunks available, adding all chunks from category");
                pool.AddRange(Chunks);
            }
            int drawn = Rng.Int(0, pool.Count);
            chunks.Add(pool[drawn]);
            pool.RemoveAt(drawn);
        }
        return chunks;
    }

    public List<ChunkLink> GetLinearChunks(int indexInSequence)
    {
        if (Chunks.Count == 0)
        {
            Log.Error("ProgressionSequence::GetLinearChunks: the category is empty");
            return [];
        }
        // With 2 chunks a level and 5 in the category, index 2 takes places 4 and 5, and 5 wraps
        // round to 0.
        return [.. Enumerable.Range(indexInSequence * NumChunksPerLevel, NumChunksPerLevel).Select(i => Chunks[i % Chunks.Count])];
    }
}
