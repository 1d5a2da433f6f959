/*
 * Binds the manager of promo codes with its settings from shop/promo-codes.
 */
namespace Tumbrix.Shop;

/// <summary>Codes that give rewards.</summary>
public sealed class PromoCodeInstaller : Installer
{
    public override void Install(Bindings b) => b.Bind<PromoCodeManager>().Args(Content.Get<PromoCodeManagerSettings>("shop/promo-codes"));
}
