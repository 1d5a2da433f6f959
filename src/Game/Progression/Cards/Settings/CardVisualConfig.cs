namespace Tumbrix.Progression;

/// <summary>How a card is named, drawn and heard.</summary>
public sealed class CardVisualConfig
{
    public string NameKey = "",
        DescriptionKey = "";

    public Sprite? MainImage;

    /// <summary>What it tells about itself.</summary>
    public List<CardStatDefinition> DisplayedStats = [];

    /// <summary>When its page opens.</summary>
    public string OpenCardDetailSound = "";

    /// <summary>Its name in reports.</summary>
    public string TrackingName = "";
}
