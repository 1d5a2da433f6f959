using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Every offer that the player could buy, each when the one before was closed.</summary>
[PlayerShowcase("offers", "day-3")]
public sealed class OffersShowcase : Component
{
    [Inject]
    private RecommendationsHandler m_Handler = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private int m_Shown;

    protected override void OnUpdate()
    {
        if (!m_Frame.IsClear)
            return;
        var offers = Content.Get<OffersToScreens>("offers/screens")!.Offers;
        m_Handler.HandleRecommendations([new(0, offers[m_Shown++ % offers.Count].PackId, [])]);
    }
}
