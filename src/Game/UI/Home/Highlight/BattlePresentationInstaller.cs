namespace Tumbrix.UI;

/// <summary>Shows a new player the way into his second battle.</summary>
public sealed class BattlePresentationInstaller : Installer
{
    public override void Install(Bindings b) => b.Bind<BattlePresentationSequenceTrigger>().Interfaces();
}
