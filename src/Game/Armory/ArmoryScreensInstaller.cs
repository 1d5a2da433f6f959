/*
 * Binds the classes that the card screens share; the offer, the gate and the unlocking sequence
 * are bound with Interfaces() too.
 */
namespace Tumbrix.Armory;

/// <summary>What the screens about cards share.</summary>
public sealed class ArmoryScreensInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<ArmoryCardStatDataCreationHelper>();
        b.Bind<CardsPresenter>();
        b.Bind<SeasonPassCardOffer>().Interfaces();
        b.Bind<CardTierUpGate>().Interfaces();
        b.Bind<UnlockedCardPresentationSequence>().Interfaces();
    }
}
