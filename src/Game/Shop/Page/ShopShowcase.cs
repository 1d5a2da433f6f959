/*
 * Shows single screens of the shop with the Trial services. ShopShowcase builds its screen
 * straight into a canvas. The others derive from ReopeningShowcase, which looks at UIFrame on each
 * update and opens its screen again, with the same properties, once it is no longer visible.
 */
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The shop of a new player.</summary>
[Showcase("shop", Services = typeof(Trial))]
public sealed class ShopShowcase : Component
{
    protected override void Build(Builder b) => b.Canvas(c => c.Use<ShopScreen>(), order: -1);
}

/// <summary>A screen that opens again whenever it was closed.</summary>
public abstract class ReopeningShowcase<TScreen>(ScreenPropertiesBase? properties = null) : Component
    where TScreen : UIScreenBase
{
    [Inject]
    private UIFrame m_Frame = null!;

    protected override void OnUpdate()
    {
        // Waiting until there is no top popup keeps the screen from opening again while the player
        // is still busy with one.
        if (!m_Frame.IsVisible<TScreen>() && m_Frame.GetTopPopup() is null)
            m_Frame.Open<TScreen>(properties);
    }
}

[Showcase("vip", Services = typeof(Trial))]
public sealed class VipShowcase() : ReopeningShowcase<VIPMainScreen>(new VIPMainScreenProperties(EVipType.Gold));

[Showcase("first-ad", Services = typeof(Trial))]
public sealed class FirstAdShowcase() : ReopeningShowcase<FirstAdExplanationPopup>(new FirstAdExplanationPopupProperties(null));

[Showcase("offline-popup", Services = typeof(Trial))]
public sealed class OfflineShowcase() : ReopeningShowcase<AirplaneModePopup>(new AirplaneModePopupProperties(() => { }));
