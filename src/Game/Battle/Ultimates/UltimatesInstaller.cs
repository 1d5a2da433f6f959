/*
 * Binds the loaded ultimate configs and the manager that needs them.
 */
namespace Tumbrix.Battle;

public sealed class UltimatesInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(Content.Get<UltimatesConfigs>("ultimates/all")!);
        b.Bind<UltimatesManager>();
    }
}
