/*
 * Binds one of three facades: the null one, the in-house cycle or the outside service. The kinds
 * and the handler are bound in each case, before the choice.
 */
using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>Offers that come by themselves. Without the player's consent nobody watches what he does.</summary>
public sealed class InAppOffersInstaller : Installer
{
    public override void Install(Bindings b)
    {
        var config = new ConfigurationProvider<InAppOffersConfig>(b.Get<IRemoteConfig>()).AddToCheatsMenu(b.Get<CheatsManager>()).Config;
        b.Instance(Content.Get<OfferEngineConfiguration>("offers/kinds")!);
        b.Bind<RecommendationsHandler>().Args(Content.Get<OffersToScreens>("offers/screens"));
        // Returning early also leaves out InAppOffersEventsBuilder, so no manager is listened to.
        if (!config.InAppOffersActiveValue || !b.Get<IPublisher>().HasConsent)
        {
            b.Bind<NullInAppOffersFacade>().Interfaces();
            return;
        }
        if (config.UseInHouseSystemValue)
        {
            b.Instance(Content.Get<PromotionCycle>("offers/cycle")!);
            // Self is needed besides the interfaces, because PromotionCycleCheats asks for the
            // concrete class.
            b.Bind<BrokkaInAppOffersFacade>().Interfaces().Self().Args(config);
            b.BindDebugPage<PromotionCycleCheats>();
        }
        else
            b.Bind<OfferEngineFacade>().Interfaces();
        b.Bind<InAppOffersEventsBuilder>().Interfaces();
    }
}
