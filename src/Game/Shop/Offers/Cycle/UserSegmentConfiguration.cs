/*
 * Maps a sum spent to a UserSegment by the bounds in Segments. GetUserSegment always gives an
 * answer: where no range fits, it logs a warning and takes a neighbouring segment or AllUsers.
 * Validate checks that the ranges join up.
 */
namespace Tumbrix.Shop;

public enum UserSegment
{
    AllUsers = 0,
    NonPayer = 1,
    Minnow = 2,
    Dolphin = 3,
    Whale = 4,
}

public sealed class SegmentDefinition
{
    public UserSegment UserSegment;

    public float Min,
        Max = float.MaxValue;

    /// <summary>
    /// Both bounds belong to the segment, so two segments that share a bound both match it.
    /// </summary>
    public bool IsInSegment(float spending) => Min <= spending && spending <= Max;
}

/// <summary>Sorts players by what they have spent in the last days.</summary>
public sealed class UserSegmentConfiguration
{
    public int NumberOfDaysToKeep = 30;

    /// <summary>From the most of one segment to the least of the next.</summary>
    public float Step = 0.01f;
    /// <summary>
    /// Keep these in rising order: Validate compares neighbours, and the search for the closest
    /// segment takes the first or last hit in the list.
    /// </summary>
    public List<SegmentDefinition> Segments = [];

    public UserSegment GetUserSegment(double spending)
    {
        if (Segments.Count == 0)
            return Instead(UserSegment.AllUsers, "There is no segment defined, returning the segment AllUsers");
        if (spending < 0)
            return Instead(UserSegment.AllUsers, "User spending is negative, returning the segment AllUsers");
        // In the precision of the bounds, or 9.99 would lie above a bound of 9.99.
        float spent = (float)spending;
        // Where ranges overlap, the one with the highest Max wins: with 0 to 10 and 10 to 50, a
        // sum of 10 falls in the second.
        if (Segments.Where(segment => segment.IsInSegment(spent)).OrderBy(segment => segment.Max).LastOrDefault() is { } widest)
            return widest.UserSegment;
        // In a gap the next segment above is taken, else the last one below. With 0 to 9.99 and 10
        // to 50, a sum of 9.995 goes to the second range, and so does 60.
        return (Segments.Find(segment => segment.Min > spent) ?? Segments.FindLast(segment => segment.Max < spent)) is { } closest
            ? Instead(closest.UserSegment, $"There is no segment for this user spending, returning the closest one: {closest.UserSegment}")
            : Instead(UserSegment.AllUsers, "There is no segment for this user spending, returning the segment AllUsers");
    }

    /// <summary>Every sum belongs to one segment.</summary>
    public IEnumerable<string> Validate()
    {
        // Half a Step of tolerance absorbs float rounding: with 0.01, gaps from about 0.005 to
        // 0.015 pass, while an overlap is reported.
        foreach (var (before, next) in Segments.Zip(Segments.Skip(1)))
            if (MathF.Abs(next.Min - before.Max - Step) > Step / 2)
                yield return $"the segment {next.UserSegment} must begin one Step above the Max of {before.UserSegment}";
        if (Segments is [.., { Max: < float.MaxValue } last])
            yield return $"the last segment, {last.UserSegment}, must have no Max";
    }

    private static UserSegment Instead(UserSegment segment, string problem)
    {
        Log.Warn($"UserSegmentManager::GetUserSegment - {problem}");
        return segment;
    }
}
