using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Shields go to the base that they protect.</summary>
public sealed class ShieldsCollector : ArrivalsCollector
{
    public ShieldsCollector()
    {
        Type = ERewardConfigType.Shields;
        Flight = Content.Get<Flight>("ui/flights/shields")!;
        Icon = "icons/shield";
    }
}
