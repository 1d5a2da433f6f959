namespace Tumbrix.Meta;

/// <summary>How far the base is, whatever its form.</summary>
public interface IMetaProgressController
{
    /// <summary>The player's progress, as the index of a diorama.</summary>
    int ProgressIndex { get; }

    /// <summary>The segment under construction, within the diorama.</summary>
    int ProgressSegmentIndex { get; }

    /// <summary>The same over all dioramas, counted from 1.</summary>
    int TotalSegmentIndex { get; }

    int ProgressSegmentSpentResources { get; }

    bool IsDamaged { get; }

    string DioramaTrackingType { get; }

    /// <summary>The base must have got beyond this place before the league opens.</summary>
    bool IsChampionsLeagueLocked(int minDioramaIndex, int minDioramaSegmentIndex);

    /// <summary>The number under which this form of the base shows the milestone of that diorama, less one.</summary>
    int GetProgressIndexByDioramaIndex(int dioramaIndex);
}
