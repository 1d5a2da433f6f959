/*
 * Selects one of a season's three mission pools in SeasonConfigMissions.GetConfigForType.
 */
namespace Tumbrix.Events;

public enum SeasonMissionsContainerType
{
    Daily = 0,
    Weekly = 1,
    Seasonal = 2,
}
