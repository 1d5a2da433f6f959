namespace Tumbrix.Battle;

/// <summary>Environments that a level may be played in.</summary>
public sealed class EnvironmentSettingsList : Asset
{
    public List<Link<EnvironmentSettings>> EnvironmentSettings = [];

    public Link<EnvironmentSettings> GetRandomEnvironmentSetting() => EnvironmentSettings.Count == 0 ? default : Rng.Pick(EnvironmentSettings);
}
