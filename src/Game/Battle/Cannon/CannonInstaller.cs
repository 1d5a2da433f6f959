namespace Tumbrix.Battle;

public sealed class CannonInstaller : Installer
{
    public override void Install(Bindings b) => b.Instance(Content.Get<CannonConfigs>("cannons/all")!);
}
