/*
 * Presents the player's diorama as general meta progress, reading the current values from
 * PlayerDiorama at each access and storing none itself.
 */
namespace Tumbrix.Meta;

public sealed class DioramaProgressController(IDioramaConfigProvider provider, PlayerDiorama diorama) : IMetaProgressController
{
    public int ProgressIndex => diorama.DioramaIndex;

    public int ProgressSegmentIndex => diorama.DioramaSegmentIndex;

    public int TotalSegmentIndex => provider.TotalSegmentIndex(diorama.DioramaIndex, diorama.DioramaSegmentIndex) + 1;

    public int ProgressSegmentSpentResources => diorama.DioramaSegmentSpentResources;

    public bool IsDamaged => diorama.IsDamaged;

    public string DioramaTrackingType => diorama.DioramaTrackingType;

    /// <summary>
    /// Reaching the minimum isn't enough, the base must be past it: with a minimum of (2, 3), it is
    /// locked at (2, 3) and open at (2, 4) or (3, 0).
    /// </summary>
    public bool IsChampionsLeagueLocked(int minDioramaIndex, int minDioramaSegmentIndex) =>
        (diorama.DioramaIndex, diorama.DioramaSegmentIndex).CompareTo((minDioramaIndex, minDioramaSegmentIndex)) <= 0;

    public int GetProgressIndexByDioramaIndex(int dioramaIndex) => dioramaIndex;
}
