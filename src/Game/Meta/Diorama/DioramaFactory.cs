/*
 * Builds Diorama objects from a position and the configuration that the provider has for it.
 * CreateDiorama first fits its numbers to that configuration through Sanitise; the other methods
 * use the index as given and set the segment and bricks themselves.
 */
namespace Tumbrix.Meta;

/// <summary>Makes bases from stored, received or invented numbers.</summary>
public sealed class DioramaFactory(IDioramaConfigProvider provider)
{
    public Diorama CreateDiorama(int dioramaIndex, int segmentIndex, int dioramaSegmentSpentResources, bool isDamaged, int shieldsCount)
    {
        // Negative indices become 0 before the provider is asked.
        dioramaIndex = Math.Max(dioramaIndex, 0);
        var configuration = provider.GetDioramaConfiguration(dioramaIndex);
        Sanitise(configuration, ref segmentIndex, ref dioramaSegmentSpentResources);
        return new(dioramaIndex, configuration, segmentIndex, dioramaSegmentSpentResources, isDamaged, shieldsCount);
    }

    public Diorama CreateCompletedDiorama(int dioramaIndex, bool isDamaged, int shieldsCount)
    {
        var configuration = provider.GetDioramaConfiguration(dioramaIndex);
        int last = configuration.SegmentsCount - 1;
        // Completed means the last segment with all its bricks, not an index past the end:
        // ProgressFactor is 1, yet IsCompleted stays false.
        return new(dioramaIndex, configuration, last, configuration.GetSegmentResources(last), isDamaged, shieldsCount);
    }

    public Diorama CreateEmptyDiorama(int dioramaIndex, bool isDamaged, int shieldsCount) =>
        new(dioramaIndex, provider.GetDioramaConfiguration(dioramaIndex), 0, 0, isDamaged, shieldsCount);

    /// <summary>Everything before this segment, and one brick of it.</summary>
    public Diorama CreateCompletedDioramaSegment(int dioramaIndex, int segmentIndex) =>
        new(dioramaIndex, provider.GetDioramaConfiguration(dioramaIndex), segmentIndex, 1, isDamaged: false, 0);

    /// <summary>A position that no longer fits its diorama moves to the nearest one that does.</summary>
    internal static void Sanitise(DioramaConfiguration configuration, ref int segmentIndex, ref int spentResources)
    {
        segmentIndex = Math.Clamp(segmentIndex, 0, configuration.SegmentsCount - 1);
        // Relies on the segment index already being clamped, as the cost is looked up with it. At
        // most one brick less than the cost remains, so 130 of 100 becomes 99 and the segment is
        // still unfinished. Costs must be at least 1, or Math.Clamp throws.
        spentResources = Math.Clamp(spentResources, 0, configuration.GetSegmentResources(segmentIndex) - 1);
    }
}
