/*
 * Sets up a collector for skip tickets: the constructor names the reward kind, flight and icon,
 * Amount reads the manager's current count, and each update that the manager reports leads to a
 * refresh.
 */
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The player's skip tickets. They count up as new ones land.</summary>
public sealed class SkipetsCollector : BaseCollector
{
    [Inject]
    private SkipetsManager m_SkipetsManager = null!;

    public SkipetsCollector()
    {
        Type = ERewardConfigType.Skipets;
        Flight = Content.Get<Flight>("ui/flights/tickets")!;
        Icon = "icons/ticket";
    }

    protected override int Amount => m_SkipetsManager.NbSkipetsOwned;

    protected override void OnEnable()
    {
        base.OnEnable();
        m_SkipetsManager.OnNbSkipetsUpdated.Listen(WhileOn, (_, _) => Refresh());
    }
}
