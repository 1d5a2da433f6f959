using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A season's skin.</summary>
public sealed class SeasonVisualConfig : Asset
{
    /// <summary>The colours of its pages and popups, and its hero.</summary>
    public FeatureLook Look = null!;

    /// <summary>Stands for the season and for its points.</summary>
    public Sprite? Icon;

    /// <summary>How its points fly.</summary>
    public Flight IconFlight = null!;

    public string SeasonKey = "";
    public string SeasonSubtitleKey = "";
    public string SeasonPassKey = "";
    public string SeasonPassSubtitleKey = "";

    /// <summary>Gets the name of the promoted card as {0}.</summary>
    public string SeasonRewardHighlightDescriptionKey = "";

    /// <summary>The name of a colour of the palette.</summary>
    public string MissionProgressColor = "sun";

    /// <summary>The way between the tiers that is still to go, and the shade behind the pass's button.</summary>
    public Rgba SeasonPassDarkerShadow;

    public override IEnumerable<string> Validate()
    {
        if (Look is null || Icon is null || IconFlight is null)
            yield return "needs a Look, an Icon and an IconFlight";
    }
}
