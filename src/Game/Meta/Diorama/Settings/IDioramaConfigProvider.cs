namespace Tumbrix.Meta;

/// <summary>Answers what the dioramas cost.</summary>
public interface IDioramaConfigProvider
{
    int DioramasCount { get; }

    /// <summary>Beyond the last diorama: the one that is coming soon.</summary>
    DioramaConfiguration GetDioramaConfiguration(int dioramaIndex);

    bool DoDioramaExists(int dioramaIndex);

    /// <summary>The diorama that holds this segment of the whole progression, counted from 1; -1 for none.</summary>
    int GetDioramaIndexFromTotalSegment(int segmentIndex);

    int TotalSegmentIndex(int dioramaIndex, int dioramaSegmentIndex);

    /// <summary>All bricks that lead to this segment.</summary>
    int GetResourcesNeeded(int dioramaIndex, int dioramaSegmentIndex);
}
