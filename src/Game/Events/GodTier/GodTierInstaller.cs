/*
 * Binds the god tier and its invitation letters by two separate remote switches, with a null twin
 * for whichever is off. The settings are bound in either case.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

public sealed class GodTierConfiguration
{
    public bool Enabled = true,
        InviteEnabled;
}

/// <summary>The tier above the leagues, and its letters.</summary>
public sealed class GodTierInstaller : Installer
{
    public override void Install(Bindings b)
    {
        var configuration = b.Get<IRemoteConfig>().Get<GodTierConfiguration>();
        b.Instance(Content.Get<GodTierSettings>("god-tier/settings")!);
        if (configuration.Enabled)
        {
            b.Bind<GodTierDataManager>();
            b.Bind<GodTierServerManager>();
            b.Bind<GodTierTracking>();
            b.Bind<GodTierManager>().Interfaces();
            b.Bind<GodTierJoinSequenceTrigger>().Interfaces();
            b.Bind<GodTierResultSequenceTrigger>().Interfaces();
            // Bound in this branch because the page needs the server and data managers, which the
            // other branch does not bind.
            b.BindDebugPage<GodTierCheats>();
        }
        else
        {
            b.Bind<NullGodTierManager>().Interfaces();
        }

        // Does not look at Enabled, so the letters can be on while the null manager stands in for
        // the tier.
        if (configuration.InviteEnabled)
        {
            b.Bind<GodTierInviteController>().Interfaces();
            b.BindDebugPage<GodTierInviteCheats>();
        }
        else
        {
            b.Bind<NullGodTierInviteController>().Interfaces();
        }
    }
}
