/*
 * Shows the star total that StarsManager holds. While it is enabled, stars from the cheating
 * location redraw the count at once, because no flight brings them in; stars from elsewhere cause
 * no refresh here.
 */
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The player's stars. They count up as new ones land.</summary>
public sealed class StarsCollector : BaseCollector
{
    [Inject]
    private StarsManager m_StarsManager = null!;

    public StarsCollector()
    {
        Type = ERewardConfigType.Stars;
        Flight = Content.Get<Flight>("ui/flights/stars")!;
        Icon = "icons/star";
        DoAbbreviate = true;
    }

    protected override int Amount => m_StarsManager.Stars;

    protected override void OnEnable()
    {
        base.OnEnable();
        m_StarsManager.onStarsCollected.Listen(WhileOn, (location, _) =>
        {
            // Others fly in.
            if (location == EGameLocation.cheating)
                Refresh();
        });
    }
}
