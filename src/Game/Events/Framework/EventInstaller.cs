using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Binds an event's real manager or its null twin, as its remote record says at this start.</summary>
public abstract class EventInstaller<TNullEventManager, TEventConfig> : Installer
    where TNullEventManager : NullEventManager
    where TEventConfig : class, IEventConfiguration, new()
{
    /// <summary>The values that a developer wants to try in place of the remote ones.</summary>
    protected virtual TEventConfig? CheatConfig => null;

    public sealed override void Install(Bindings b)
    {
        var provider = new ConfigurationProvider<TEventConfig>(b.Get<IRemoteConfig>(), CheatConfig).AddToCheatsMenu(b.Get<CheatsManager>());
        b.Instance(provider);
        if (provider.Config.IsEventEnabled)
            InstallManager(b);
        else
            b.Bind<TNullEventManager>().Interfaces();
        InstallGameDependencies(b);
    }

    /// <summary>The real manager, under its interfaces, and what only it needs.</summary>
    protected abstract void InstallManager(Bindings b);

    /// <summary>What is there whether the event is or not.</summary>
    protected virtual void InstallGameDependencies(Bindings b) { }
}
