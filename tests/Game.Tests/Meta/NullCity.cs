/*
 * Stands in for a city that was never started and has no progress, so code that asks for an ICity
 * gets harmless fixed answers. Creating its controller is the one thing it refuses, by throwing.
 */
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Tests;

/// <summary>For tests that know only dioramas.</summary>
internal sealed class NullCity : ICity
{
    public bool HasStarted => false;
    public bool IsTransitionCompleted => false;
    public int ProgressIndex => 0;
    public int ProgressSegmentIndex => 0;
    public int TotalSegmentIndex => 0;
    public int ProgressSegmentSpentResources => 0;
    public bool IsDamaged => false;
    public string DioramaTrackingType => "City";

    public bool IsChampionsLeagueLocked(int minDioramaIndex, int minDioramaSegmentIndex) => true;

    public int GetProgressIndexByDioramaIndex(int dioramaIndex) => dioramaIndex;

    public int GetBuildingLevel(EBuildingId buildingId) => -1;

    public void LoadConfigs(int balanceConfigIndex) { }

    public IMetaController Create(Instantiator instantiator) => throw new InvalidOperationException("There is no city.");

    /// <summary>
    /// An iterator that ends on its first step, so a caller can run it to the end without waiting.
    /// </summary>
    public IEnumerator<Wait> TriggerLeaveDioramaRoutine()
    {
        yield break;
    }

    public IEnumerator<Wait> TriggerEnterCityRoutine(IMetaController city)
    {
        yield break;
    }
}
