namespace Tumbrix.Meta;

/// <summary>What one diorama costs: bricks for each segment in order.</summary>
public sealed class DioramaConfiguration(IReadOnlyList<int> segments, bool isComingSoon)
{
    /// <summary>Stands behind the last diorama that is built yet.</summary>
    public bool IsComingSoon => isComingSoon;

    public int SegmentsCount => segments.Count;

    public int GetSegmentResources(int segmentIndex) => segments[segmentIndex];
}
