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

    public bool IsInSegment(float spending) => Min <= spending && spending <= Max;
}

/// <summary>Sorts players by what they have spent in the last days.</summary>
public sealed class UserSegmentConfiguration
{
    public int NumberOfDaysToKeep = 30;
    public List<SegmentDefinition> Segments = [];

    public UserSegment GetUserSegment(double spending)
    {
        if (Segments.Count == 0)
            return Instead(UserSegment.AllUsers, "There is no segment defined, returning the segment AllUsers");
        if (spending < 0)
            return Instead(UserSegment.AllUsers, "User spending is negative, returning the segment AllUsers");
        // In the precision of the bounds, or 9.99 would lie above a bound of 9.99.
        float spent = (float)spending;
        if (Segments.Where(segment => segment.IsInSegment(spent)).OrderBy(segment => segment.Max).LastOrDefault() is { } widest)
            return widest.UserSegment;
        return (Segments.Find(segment => segment.Min > spent) ?? Segments.FindLast(segment => segment.Max < spent)) is { } closest
            ? Instead(closest.UserSegment, $"There is no segment for this user spending, returning the closest one: {closest.UserSegment}")
            : Instead(UserSegment.AllUsers, "There is no segment for this user spending, returning the segment AllUsers");
    }

    private static UserSegment Instead(UserSegment segment, string problem)
    {
        Log.Warn($"UserSegmentManager::GetUserSegment - {problem}");
        return segment;
    }
}
