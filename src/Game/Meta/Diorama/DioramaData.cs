using Tumbrix.Battle;

namespace Tumbrix.Meta;

/// <summary>One diorama as the designer made it, and where the levels are played while it is being built.</summary>
public sealed class DioramaData : Asset
{
    /// <summary>Key of its name in the texts.</summary>
    public string DioramaName = "";
    /// <summary>Of its buildings: bay, fair, kingdom, dunes, frost or stars.</summary>
    public string Theme = "bay";
    public ZoningData? Zoning;
    public Link<EnvironmentSettings> EnvironmentSettingsLink;
    /// <summary>Drawn from when the diorama names no environment of its own.</summary>
    public EnvironmentSettingsList? RandomEnvironmentSettings;

    public Link<EnvironmentSettings> GetEnvironmentSettingsLink() =>
        EnvironmentSettingsLink.IsSet || RandomEnvironmentSettings is null ? EnvironmentSettingsLink : RandomEnvironmentSettings.GetRandomEnvironmentSetting();
}
