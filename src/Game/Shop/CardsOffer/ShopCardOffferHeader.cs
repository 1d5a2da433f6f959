using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Counts down to the next cards.</summary>
public sealed class ShopCardOffferHeader : ShopSectionHeaderView
{
    [Inject]
    private ShopCardsOfferManager m_OfferManager = null!;

    private TimerChip m_Timer = null!;

    protected override void BuildEnd(Builder b) => b.TimerChip(out m_Timer);

    // The manager renews the cards before anybody asks it, so the count never ends.
    public override void Refresh()
    {
        m_Timer.LateFrom = TimeSpan.Zero;
        m_Timer.CountDown(() => m_OfferManager.RemainingTime);
    }
}
