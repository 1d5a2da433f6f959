/*
 * Chooses one of the skin's two colour pairs by Type and puts it on the Panel of its own node each
 * time it is enabled.
 */
namespace Tumbrix.Events;

/// <summary>Gives a panel two colours of the skin.</summary>
public sealed class SeasonGradientSelector : SeasonsVisualConfigSelector
{
    public enum GradientType
    {
        FreeTab,
        StarMachineBackground,
    }

    /// <summary>
    /// Unset it means FreeTab, which SeasonRewardProgress relies on.
    /// </summary>
    public GradientType Type;

    protected override void SelectAssets(SeasonVisualConfig skin)
    {
        var colors = Type == GradientType.FreeTab ? skin.FreeTabGradientColors : skin.StarMachineBackgroundGradientColors;
        var panel = Get<Panel>()!;
        // A skin without the pair gives null for both, which clears the colours of an earlier
        // season.
        panel.Face = colors?.Color1;
        panel.Lower = colors?.Color2;
    }
}
