using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The shop of a new player.</summary>
[Showcase("shop", Services = typeof(Trial))]
public sealed class ShopShowcase : Component
{
    protected override void Build(Builder b) => b.Canvas(c => c.Use<ShopScreen>(), order: -1);
}

/// <summary>The club, again whenever it was closed.</summary>
[Showcase("vip", Services = typeof(Trial))]
public sealed class VipShowcase : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private IVipClub m_Club = null!;

    protected override void OnUpdate()
    {
        if (!m_Frame.IsVisible<VIPMainScreen>())
            m_Club.OpenMainScreen(EVipType.Gold);
    }
}
