using Tumbrix.Core;

namespace Tumbrix.Shop;

public enum FirstAdExplanationPlacement
{
    None = 0,
    BeforeFirstAd = 1,
    AfterFirstAd = 2,
}

/// <summary>Remote record: when the player is told that the game shows advertisements.</summary>
public sealed class FirstAdExplanationConfiguration
{
    /// <summary>The name of a placement, or its number.</summary>
    public string Placement = "None";

    public FirstAdExplanationPlacement GetPlacement()
    {
        if (Enum.TryParse(Placement, out FirstAdExplanationPlacement placement) && Enum.IsDefined(placement))
            return placement;
        ZorvicLogger.LogError($"FirstAdExplanationConfiguration::GetPlacement() - Unknown placement type: {Placement}");
        return FirstAdExplanationPlacement.None;
    }
}
