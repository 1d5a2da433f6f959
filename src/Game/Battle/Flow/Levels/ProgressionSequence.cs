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
    /// <param name="before">Played just now: the first chunk asks for something else.</param>
    /// <param name="after">May come next: the last chunk asks for something else.</param>
    public List<ChunkLink> GetRandomChunks(
        IReadOnlyCollection<ChunkLink> avoid,
        IReadOnlyCollection<ChunkLink> extra,
        ChunkLink before,
        ChunkLink after
    )
    {
        var chunks = new List<ChunkLink>();
        if (Chunks.Count == 0)
        {
            Log.Error("ProgressionSequence::GetRandomChunks: the category is empty");
            return chunks;
        }
        List<ChunkLink> pool = [.. Chunks, .. extra];
        pool.RemoveAll(avoid.Contains);
        for (int i = 0; i < NumChunksPerLevel; i++)
        {
            if (pool.Count == 0)
            {
                Log.Error("ProgressionSequence::GetRandomChunks: No chunks available, adding all chunks from category");
                pool.AddRange(Chunks);
            }
            int drawn = Rng.Int(0, pool.Count);
            bool isLast = i == NumChunksPerLevel - 1,
                hasLong = chunks.Exists(IsLong);
            // From there on the first that suits: so few chunks are read.
            int fresh = Enumerable.Range(drawn, pool.Count).Select(next => next % pool.Count).FirstOrDefault(next => Suits(pool[next]), drawn);
            before = pool[fresh];
            chunks.Add(before);
            pool.RemoveAt(fresh);

            bool Suits(ChunkLink next) => !AskTheSame(before, next) && !(isLast && AskTheSame(next, after)) && !(hasLong && IsLong(next));
        }
        return chunks;
    }

    public static bool AskTheSame(ChunkLink one, ChunkLink other) =>
        one.Load()?.Sample.Asks is { } asked and not ChunkAsk.None && other.Load()?.Sample.Asks == asked;

    private static bool IsLong(ChunkLink chunk) => chunk.Load()?.Sample.IsLong == true;

    public List<ChunkLink> GetLinearChunks(int indexInSequence)
    {
        if (Chunks.Count == 0)
        {
            Log.Error("ProgressionSequence::GetLinearChunks: the category is empty");
            return [];
        }
        return [.. Enumerable.Range(indexInSequence * NumChunksPerLevel, NumChunksPerLevel).Select(i => Chunks[i % Chunks.Count])];
    }
}
