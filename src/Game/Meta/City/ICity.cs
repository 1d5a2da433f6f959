using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>The other form of a base, as the switch between the two sees it.</summary>
public interface ICity : IMetaProgressController
{
    /// <summary>The player has taken his first steps in it.</summary>
    bool HasStarted { get; }

    /// <summary>His diorama has given way to it, for good.</summary>
    bool IsTransitionCompleted { get; }

    /// <summary>-1 for a building that isn't there.</summary>
    int GetBuildingLevel(EBuildingId buildingId);

    void LoadConfigs(int balanceConfigIndex);

    IMetaController Create(Instantiator instantiator);

    /// <summary>Says farewell to the diorama and completes the transition.</summary>
    IEnumerator<Wait> TriggerLeaveDioramaRoutine();

    IEnumerator<Wait> TriggerEnterCityRoutine(IMetaController city);
}
