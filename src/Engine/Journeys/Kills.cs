namespace Tumbrix.Engine;

/// <summary>
/// Plays the lines between "kills" and "again" in peace, and keeps the data folder as a kill would have left it at some moments.
/// Then the game is started from each of these, the lines are played again, and the player must own what he did in peace.
/// Only a frame that saves or asks the server changes what a kill leaves behind, so the moments are drawn from those.
/// </summary>
/// <param name="luck">How all dice fall meanwhile, 0 to 1: a pack holds the same whenever it is opened.</param>
internal sealed class Kills(Journey journey, int count, float luck, int seed)
{
    private readonly int m_FirstLine = journey.NextLine;
    private readonly Random m_Random = new(seed + journey.NextLine);
    private readonly List<Remains> m_Drawn = [];
    private IReadOnlyDictionary<string, long>? m_Before,
        m_InPeace;
    private Remains? m_Current;
    private int m_Commits = Saves.Commits,
        m_Moments;

    public bool IsOver { get; private set; }

    private IReadOnlyDictionary<string, long> Possessions => journey.Guide?.Possessions ?? throw new JourneyException("this scene has no player");

    public override string ToString() => m_Current is null ? "played in peace" : $"killed at moment {m_Current.Moment} of {m_Moments}";

    public void Begin()
    {
        m_Before = Possessions;
        Rng.Use(new LoadedDice(luck));
    }

    /// <summary>Called before each frame. Every moment has the same chance to be among those that are kept.</summary>
    public void Watch()
    {
        if (m_InPeace is not null || m_Commits == Saves.Commits)
            return;
        int place = m_Moments < count ? m_Moments : m_Random.Next(m_Moments + 1);
        m_Moments++;
        if (place < count)
        {
            if (place < m_Drawn.Count)
                m_Drawn.RemoveAt(place);
            m_Drawn.Add(new(m_Moments, FolderCopy.OfRunningGame(), Time.Utc));
        }
        m_Commits = Saves.Commits;
    }

    public IEnumerable<bool> EndRound()
    {
        if (m_InPeace is null)
            EndPeace();
        else if (Differences(m_InPeace, Possessions) is { Length: > 0 } differences)
            throw new JourneyException($"the kill has changed what he owns: {differences}");

        IsOver = m_Drawn.Count == 0;
        if (IsOver)
        {
            Rng.Reseed(seed);
            yield break;
        }
        m_Current = m_Drawn[0];
        m_Drawn.RemoveAt(0);
        journey.WantsGame = false;
        yield return true;
        m_Current.Folder.PutBack();
        journey.Date = m_Current.Date;
        journey.NextLine = m_FirstLine;
        journey.WantsGame = true;
        yield return true;
        Rng.Use(new LoadedDice(luck));
    }

    private void EndPeace()
    {
        m_InPeace = Possessions;
        if (Differences(m_Before!, m_InPeace) is not { Length: > 0 } gains)
            throw new JourneyException("nothing was gained, so nothing could be lost");
        Console.WriteLine($"Line {m_FirstLine}: {m_Drawn.Count} kills among {m_Moments} moments; {gains}");
    }

    public static string Differences(IReadOnlyDictionary<string, long> from, IReadOnlyDictionary<string, long> to) =>
        string.Join(
            ", ",
            from.Keys.Union(to.Keys)
                .Select(thing => (Thing: thing, More: to.GetValueOrDefault(thing) - from.GetValueOrDefault(thing)))
                .Where(change => change.More != 0)
                .Select(change => $"{change.Thing} {change.More:+0;-0}")
        );

    private sealed record Remains(int Moment, FolderCopy Folder, DateTime Date);

    private sealed class LoadedDice(float luck) : Random
    {
        public override int Next() => Next(0, int.MaxValue);

        public override int Next(int minValue, int maxValue) => (int)NextInt64(minValue, maxValue);

        public override long NextInt64(long minValue, long maxValue) => minValue + (long)((maxValue - minValue) * NextDouble());

        public override double NextDouble() => Math.Clamp(luck, 0, 0.999);
    }
}
