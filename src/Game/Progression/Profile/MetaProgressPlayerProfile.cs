using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>How far another player's base is built.</summary>
public sealed class MetaProgressPlayerProfile(DioramaBase? diorama)
{
    public DioramaBase? Diorama => diorama;

    public int GetDioramaIndex() => diorama?.DioramaIndex ?? 0;

    public bool HasShield() => diorama?.HasShield ?? false;

    /// <summary>Shows the base complete.</summary>
    public void SetFull()
    {
        if (diorama is null)
            return;
        diorama.OverrideDioramaSegmentIndexFromGameplay(diorama.SegmentsCount - 1);
        diorama.OverrideDioramaSegmentSpentResourcesFromGameplay(diorama.GetSegmentResources(diorama.DioramaSegmentIndex));
    }
}
