namespace Tumbrix.DevTools;

/// <summary>The testing-mode screen and the cheats menu.</summary>
public sealed class TestingModeInstaller : Installer
{
    public override void Install(Bindings b) { }
}
