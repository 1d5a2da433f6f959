using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>The player's base, what it costs, and the bricks for it.</summary>
public sealed class DioramaInstaller : Installer
{
    public override void Install(Bindings b)
    {
        var descriptor = Content.Get<DioramaProgressionDescriptor>("dioramas/progression")!;
        b.Instance(descriptor);
        b.Instance(descriptor.GenerateConfiguration());
        b.Bind<DioramaConfigProvider>().Interfaces();
        b.Bind<DioramaFactory>();
        b.Bind<PlayerDiorama>();
        b.Bind<DioramaManager>();
        b.Bind<PlayerStanding>().Interfaces();
        b.Bind<DioramaInstantiator>();
        b.Bind<DioramaProgressController>();
        b.Bind<NullCity>().Interfaces();
        b.Bind<MetaProgress>();
        b.Bind<MetaManager>();
    }
}
