/*
 * Binds the endless offer's manager with its chains from the content, its debug page, and the
 * provider through which a bought step is given. NullEndlessIapManager is named to the base as the
 * manager that does nothing.
 */
using Tumbrix.Core;
using Tumbrix.Events;

namespace Tumbrix.Shop;

/// <summary>The offer that goes on step by step.</summary>
public sealed class EndlessIapInstaller : EventInstaller<NullEndlessIapManager, EndlessIapConfiguration>
{
    protected override void InstallManager(Bindings b)
    {
        b.Bind<EndlessIapManager>().Interfaces().Args(Content.Get<EndlessIapRewardConfigsContainer>("offers/endless"));
        b.BindDebugPage<EndlessIapCheats>();
    }

    protected override void InstallGameDependencies(Bindings b) => b.Bind<EndlessIapRewardProvider>().Interfaces();
}
