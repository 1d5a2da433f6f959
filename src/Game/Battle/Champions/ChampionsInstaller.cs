/*
 * Binds the champion cards and exports ChampionsManager, while the cheat record and the
 * configuration provider that it needs are bound in the inner scope.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

public sealed class ChampionsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(Content.Get<ChampionsConfigs>("champions/all")!);
        b.Export<ChampionsManager>(inner =>
        {
            inner.Instance(Content.Get<ChampionsCheatConfiguration>("champions/cheats")!);
            inner.Bind<ConfigurationProvider<IChampionsConfiguration, ChampionsConfiguration, ChampionsCheatConfiguration>>();
            inner.Bind<ChampionsManager>();
        });
    }
}
