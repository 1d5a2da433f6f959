using Tumbrix.Battle;

namespace Tumbrix.Meta;

/// <summary>The player's base, what it costs, and the bricks for it. Where no remote records are at hand, it is told which layout levels have.</summary>
public sealed class DioramaInstaller(NewEnvironmentsConfig? environments = null) : Installer
{
    public override void Install(Bindings b)
    {
        var config = environments ?? b.Get<IRemoteConfig>().Get<NewEnvironmentsConfig>();
        b.Instance(config);
        var descriptor = Content.Get<DioramaProgressionDescriptor>("dioramas/progression")!;
        if (!config.UseNewEnvironmentsValue)
            descriptor = descriptor.WithoutEnvironments();
        b.Instance(descriptor);
        b.Instance(descriptor.GenerateConfiguration());
        b.Bind<DioramaConfigProvider>().Interfaces();
        b.Bind<DioramaFactory>();
        b.Bind<PlayerDiorama>();
        b.Bind<DioramaManager>();
        b.Bind<PlayerStanding>().Interfaces();
        b.Bind<DioramaInstantiator>();
        b.Bind<DioramaProgressController>();
        b.Bind<MetaProgress>();
        b.Bind<MetaManager>();
    }
}
