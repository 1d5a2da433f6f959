/*
 * Looks up dioramas by index and converts between a segment's place in its diorama and its place
 * in the whole row. The sums go through GetDioramaConfiguration, so an index past the list counts
 * with the coming-soon configuration.
 */
namespace Tumbrix.Meta;

public sealed class DioramaConfigProvider(DioramaProgressionConfiguration configuration) : IDioramaConfigProvider
{
    private readonly IReadOnlyList<DioramaConfiguration> m_Dioramas = configuration.DioramaConfigurations;

    public int DioramasCount => m_Dioramas.Count;

    public DioramaConfiguration GetDioramaConfiguration(int dioramaIndex) =>
        DoDioramaExists(dioramaIndex) ? m_Dioramas[dioramaIndex] : configuration.ComingSoonDioramaConfiguration;

    public bool DoDioramaExists(int dioramaIndex) => dioramaIndex < DioramasCount;

    /// <summary>
    /// Counts segments from 1, and anything lower gives -1. With dioramas of 3 and 4 segments, 3
    /// gives diorama 0 and 4 gives diorama 1.
    /// </summary>
    public int GetDioramaIndexFromTotalSegment(int segmentIndex)
    {
        if (segmentIndex < 1)
            return -1;
        int index = 0;
        int left = segmentIndex - GetDioramaConfiguration(index).SegmentsCount;
        while (left > 0)
        {
            index++;
            left -= GetDioramaConfiguration(index).SegmentsCount;
        }
        return index;
    }

    public int TotalSegmentIndex(int dioramaIndex, int dioramaSegmentIndex)
    {
        for (int i = 0; i < dioramaIndex; i++)
            dioramaSegmentIndex += GetDioramaConfiguration(i).SegmentsCount;
        return dioramaSegmentIndex;
    }

    /// <summary>
    /// Bricks for all segments before the given one, which is itself left out: (1, 2) adds the
    /// whole of diorama 0 and segments 0 and 1 of diorama 1.
    /// </summary>
    public int GetResourcesNeeded(int dioramaIndex, int dioramaSegmentIndex)
    {
        int bricks = 0;
        for (int i = 0; i < dioramaIndex; i++)
            bricks += Sum(i, GetDioramaConfiguration(i).SegmentsCount);
        return bricks + Sum(dioramaIndex, dioramaSegmentIndex);

        int Sum(int diorama, int segments) => Enumerable.Range(0, segments).Sum(GetDioramaConfiguration(diorama).GetSegmentResources);
    }
}
