/*
 * Registers the loaded mob configs and the MobsManager that needs them.
 */
namespace Tumbrix.Battle;

public sealed class MobsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(Content.Get<MobsConfigs>("mobs/all")!);
        b.Bind<MobsManager>();
    }
}
