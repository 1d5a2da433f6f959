/*
 * Maps a position in the progression to the chunks of a level. FindSequence walks the sequences in
 * order and finds the one that covers the position, and GetLevelChunks then lets that sequence
 * draw at random or count on in order. Validate reports the settings that these two can't work
 * with.
 */
namespace Tumbrix.Battle;

/// <summary>The game's progression of levels.</summary>
public sealed class LevelDatas : Asset
{
    /// <summary>Every this many levels comes a special one.</summary>
    public int ExoticLevelFrequency = 3;

    /// <summary>In order; the last one goes on for ever.</summary>
    public List<ProgressionSequence> Sequences = [];

    /// <summary>
    /// With sequences of 10 and 20 levels and a third one last, position 35 becomes 25, then 5: the
    /// third sequence at index 5. The last sequence's NumLevels is not looked at, so the index
    /// there grows without limit. Needs at least one sequence.
    /// </summary>
    public ProgressionSequence FindSequence(int position, out int indexInSequence)
    {
        indexInSequence = position;
        for (int i = 0; ; i++)
        {
            if (i == Sequences.Count - 1 || indexInSequence < Sequences[i].NumLevels)
                return Sequences[i];
            indexInSequence -= Sequences[i].NumLevels;
        }
    }

    public List<ChunkLink> GetLevelChunks(int position, IReadOnlyCollection<ChunkLink> avoid, IReadOnlyCollection<ChunkLink> extra)
    {
        var sequence = FindSequence(position, out int index);
        // Only a random sequence heeds avoid and extra; the linear ones depend on the index alone.
        return sequence.Mode switch
        {
            ProgressionSequenceMode.Random => sequence.GetRandomChunks(avoid, extra),
            ProgressionSequenceMode.Linear or ProgressionSequenceMode.LinearNoSkip => sequence.GetLinearChunks(index),
            _ => throw new ArgumentOutOfRangeException(nameof(position), sequence.Mode, "Unknown progression sequence mode"),
        };
    }

    /// <summary>Each once.</summary>
    public IEnumerable<ChunkLink> GetAllChunks() => Sequences.SelectMany(sequence => sequence.Chunks).Distinct();

    public override IEnumerable<string> Validate()
    {
        if (ExoticLevelFrequency < 1)
            yield return "ExoticLevelFrequency is at least 1";
        if (Sequences.Count == 0)
            yield return "at least one sequence is needed";
        foreach (var (sequence, i) in Sequences.Select((sequence, i) => (sequence, i)))
        {
            if (sequence.Chunks.Count == 0)
                yield return $"sequence {i} has no chunks";
            if (sequence.NumChunksPerLevel < 1)
                yield return $"sequence {i} needs at least one chunk a level";
        }
    }
}
