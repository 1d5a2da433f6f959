/*
 * Binds the manager, the trigger that explains after the first ad, and the debug page. The manager
 * gets the configuration that the remote record holds at the time of installing.
 */
using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>The explanation that comes with the first advert.</summary>
public sealed class FirstAdExplanationInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<FirstAdExplanationManager>().Interfaces().Self().Args(b.Get<IRemoteConfig>().Get<FirstAdExplanationConfiguration>());
        b.Bind<FirstAdExplanationAfterFirstAdSequenceTrigger>().Interfaces();
        b.BindDebugPage<FirstAdExplanationCheats>();
    }
}
