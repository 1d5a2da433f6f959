namespace Tumbrix.Meta;

/// <summary>How far the player's base is, in terms that hold for every form of it.</summary>
public sealed class MetaProgress(PlayerDiorama diorama, IDioramaConfigProvider provider)
{
    /// <summary>The diorama that is being built, from 0.</summary>
    public int ProgressIndex => diorama.DioramaIndex;

    public int ProgressSegmentIndex => diorama.DioramaSegmentIndex;
    public int ProgressSegmentSpentResources => diorama.DioramaSegmentSpentResources;

    /// <summary>The segment that is being built, counted over all dioramas, from 1.</summary>
    public int TotalSegmentIndex => provider.TotalSegmentIndex(diorama.DioramaIndex, diorama.DioramaSegmentIndex) + 1;

    public bool IsDamaged => diorama.IsDamaged;
    public string ProgressTrackingType => diorama.DioramaTrackingType;

    /// <summary>There is no city yet.</summary>
    public bool IsInCityMeta => false;

    /// <summary>The number, less one, under which the player knows that diorama.</summary>
    public int GetProgressIndexByDioramaIndex(int dioramaIndex) => dioramaIndex;
}
