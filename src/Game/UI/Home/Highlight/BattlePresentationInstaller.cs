namespace Tumbrix.UI;

/// <summary>Draws the eye to the next battle.</summary>
public sealed class BattlePresentationInstaller : Installer
{
    public override void Install(Bindings b) { }
}
