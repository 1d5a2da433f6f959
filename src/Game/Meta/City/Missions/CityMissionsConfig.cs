using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>The city's missions in the order in which they are handed out.</summary>
public sealed class CityMissionsConfig : Asset
{
    public int ActiveMissions = 3;
    public List<MissionSetting> MissionSettings = [];

    public override IEnumerable<string> Validate() => MissionSetting.Validate(MissionSettings);
}
