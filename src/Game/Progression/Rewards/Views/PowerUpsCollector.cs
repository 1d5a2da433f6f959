using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Power-ups go to the button that leads to the battle, where they are used.</summary>
public sealed class PowerUpsCollector : ArrivalsCollector
{
    public PowerUpsCollector()
    {
        Type = ERewardConfigType.PowerUps;
        Flight = Content.Get<Flight>("ui/flights/power-ups")!;
        Icon = "icons/power-up";
    }
}
