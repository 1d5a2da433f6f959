using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>What a prepared player finds in the shop: daily cards that fit his own, and perhaps his membership of the club.</summary>
public sealed class ShopShare : PlayerShare
{
    public EVipType VipType;

    [Inject]
    private ShopCardsOfferManager m_CardsOffer = null!;

    [Inject]
    private VipClub m_Club = null!;

    public override Task Give()
    {
        m_Club.SetSubscription(VipType, EDuration.Month1);
        m_CardsOffer.GenerateNewOffer();
        return Task.CompletedTask;
    }
}
