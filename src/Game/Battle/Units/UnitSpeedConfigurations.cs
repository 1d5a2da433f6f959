using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Speeds under names that levels ask for, and the one that holds when nobody asks.</summary>
public sealed class UnitSpeedConfigurations : Asset
{
    public UnitSpeedConfig DefaultConfig;
    public List<UnitSpeedConfig> Configs = [];

    /// <summary>Chosen by the level flow before the round's units are prepared.</summary>
    public static string? CurrentName { get; set; }

    public UnitSpeedConfig Current
    {
        get
        {
            if (!string.IsNullOrEmpty(CurrentName))
                foreach (var config in Configs)
                    if (config.Name == CurrentName)
                        return config;
            return DefaultConfig;
        }
    }

    public override IEnumerable<string> Validate()
    {
        if (DefaultConfig.BaseSpeed <= 0)
            yield return "the default speed must be above 0";
    }
}
