/*
 * Answers the switch from the saved city and hands the work on: tables to the settings, the scenes
 * of the move to the transition, which is resolved only when first used. The controller given to
 * TriggerEnterCityRoutine must be a CityController, as Create makes it, or the cast fails.
 */
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>The city as the switch between the two forms of a base sees it.</summary>
public sealed class CityMeta(CityData data, CitySettings settings, IDioramaConfigProvider dioramas, Lazy<DioramaToCityTransition> transition)
    : CityProgressController(data, settings, dioramas),
        ICity
{
    private readonly CityData m_Data = data;
    private readonly CitySettings m_Settings = settings;

    /// <summary>
    /// Reads without creating a record.
    /// </summary>
    public int GetBuildingLevel(EBuildingId buildingId) => m_Data.FindBuilding(buildingId)?.Level ?? -1;

    public void LoadConfigs(int balanceConfigIndex) => m_Settings.LoadConfigs(balanceConfigIndex);

    public IMetaController Create(Instantiator instantiator) => instantiator.Create<CityController>();

    public IEnumerator<Wait> TriggerLeaveDioramaRoutine() => transition.Value.TriggerLeaveDioramaRoutine();

    public IEnumerator<Wait> TriggerEnterCityRoutine(IMetaController city) => transition.Value.TriggerEnterCityRoutine((CityController)city);
}
