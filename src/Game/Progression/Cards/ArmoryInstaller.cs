/*
 * Registers the card services and their settings, and loads the economy that the remote
 * configuration names before it is handed to ArmoryData.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>The player's cards.</summary>
public sealed class ArmoryInstaller : Installer
{
    public override void Install(Bindings b)
    {
        var settings = Content.Get<ArmorySettings>("cards/armory")!;
        var configuration = b.Get<IRemoteConfig>().Get<ArmoryConfiguration>();
        settings.CardsEconomy.LoadConfig(configuration.EconomyConfigId);
        b.Instance(configuration);
        b.Instance(b.Get<IRemoteConfig>().Get<CardBlackListConfig>());
        b.Instance(settings);
        b.Instance(settings.CardsConfig);
        // Args supplies the tier profile and the economy; the cards config is bound just above for
        // the remaining constructor parameter of its type.
        b.Bind<ArmoryData>().Args(settings.TierProfile, settings.CardsEconomy);
        b.Bind<ArmoryManager>().Interfaces().Self();
        b.Bind<ArmoryCardUnlocker>().Eager();
        b.BindDebugPage<DeckCheats>();
        b.BindDebugPage<ArmoryCheats>();
    }
}
