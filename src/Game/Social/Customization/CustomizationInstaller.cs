namespace Tumbrix.Social;

/// <summary>What the player chooses for his profile.</summary>
public sealed class CustomizationInstaller : Installer
{
    public override void Install(Bindings b) { }
}
