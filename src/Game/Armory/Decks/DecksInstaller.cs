namespace Tumbrix.Armory;

/// <summary>The decks, and the choice among them before a level.</summary>
public sealed class DecksInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(b.Get<IRemoteConfig>().Get<CardSelectorConfig>());
        b.Bind<ArmoryDeckFrontCardDataContainer>();
    }
}
