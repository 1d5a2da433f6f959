/*
 * Lists a tile for each starter pack and closes itself once none is left to take. The tiles are
 * made on opening and destroyed on closing. Each gets Refresh as its callback, which updates the
 * whole list and then checks what is still available.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The starter packs over the home page. It closes when all are taken.</summary>
public sealed class StarterPacksPopup : UIScreen
{
    /// <summary>
    /// The column is 810 high and its room 730: 810 times 0.89 is about 721, so it fits.
    /// </summary>
    private const float PackScale = 0.89f;

    [Inject]
    private StarterPacks m_StarterPacks = null!;

    private readonly List<StarterPackShopProductView> m_Views = [];
    private Column m_Packs = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, this, "shop", "Shop_StarterPacks", headHeight: EventPopup.LowBanner, body: c =>
            c.Child("Room", r => r.Size(900, 730).Column(out m_Packs, p => p.Scale(PackScale), gap: 34, size: new(ShopScreen.Width, 810)))
                .Label("quiet", "StandIn_PlayMoney")
        );

    protected override void OnCreated() => Get<EventPopup>()!.Hero.Active = false;

    protected override void OnOpening()
    {
        foreach (var pack in m_StarterPacks.All)
        {
            m_Views.Add(Create<StarterPackShopProductView>(m_Packs));
            m_Views[^1].Initialize(pack, null, Refresh);
        }
    }

    protected override void OnClosed()
    {
        m_Views.ForEach(view => view.Destroy());
        m_Views.Clear();
    }

    private void Refresh()
    {
        m_Views.ForEach(view => view.Refresh());
        if (!m_StarterPacks.AreAvailable)
            UI_Close();
    }
}
