using Tumbrix.Battle;

namespace Tumbrix.Meta;

/// <summary>One diorama as the designer made it, and where the levels are played while it is being built.</summary>
public sealed class DioramaData : Asset
{
    /// <summary>Key of its name in the texts.</summary>
    public string DioramaName = "";

    /// <summary>Names its models and its <see cref="DioramaTheme"/>.</summary>
    public string Theme = "bay";

    /// <summary>Its colours, which its levels take.</summary>
    public ZoningData Zoning = null!;
    public Link<EnvironmentSettings> EnvironmentSettingsLink;

    /// <summary>Drawn from when the diorama names no environment of its own.</summary>
    public EnvironmentSettingsList? RandomEnvironmentSettings;

    public Link<EnvironmentSettings> GetEnvironmentSettingsLink() =>
        EnvironmentSettingsLink.IsSet || RandomEnvironmentSettings is null
            ? EnvironmentSettingsLink
            : RandomEnvironmentSettings.GetRandomEnvironmentSetting();

    public override IEnumerable<string> Validate()
    {
        if (Zoning is null)
            yield return "its levels have no colours";
    }
}
