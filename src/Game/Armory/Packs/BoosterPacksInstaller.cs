namespace Tumbrix.Armory;

/// <summary>Packs of cards: giving and opening them.</summary>
public sealed class BoosterPacksInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<NullBoosterPacks>().Interfaces();
    }
}
