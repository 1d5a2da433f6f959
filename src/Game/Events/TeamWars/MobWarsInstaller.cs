/*
 * Puts the war's services into the bindings if the remote config has it enabled, which is the
 * default. Install only makes that decision; InstallFeature binds regardless, and MobWarsShowcase
 * calls it directly to skip the switch.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

public sealed class MobWarsConfig
{
    public bool Enabled = true;
}

/// <summary>Team wars and their duels. Nobody else knows of them, so they need no null twin.</summary>
public sealed class MobWarsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        if (b.Get<IRemoteConfig>().Get<MobWarsConfig>().Enabled)
            InstallFeature(b);
    }

    internal static void InstallFeature(Bindings b)
    {
        // The rules are bound as a loaded instance, since MobWarsManager and MobWarsRewardsManager
        // take them in their constructors.
        b.Instance(Content.Get<MobWarsSettings>("wars/settings")!);
        b.Bind<MobWarsDataManager>();
        b.Bind<MobWarsServerManager>();
        b.Bind<MobWarsDuelsManager>();
        b.Bind<MobWarsRewardsManager>();
        b.Bind<MobWarsLifeTimeManager>();
        b.Bind<MobWarsWidgetsManager>().Interfaces().Self();
        b.Bind<MobWarsTracker>();
        b.Bind<MobWarsDuelResultSequence>().Interfaces().Self();
        b.Bind<ShowCompletedWarPopupSequenceTrigger>().Interfaces();
        b.Bind<MobWarsManager>().Interfaces().Self();
        b.BindDebugPage<MobWarsCheats>();
    }
}
