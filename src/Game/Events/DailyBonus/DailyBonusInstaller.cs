using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>A chest for each day. Other features can give chests also while it is off.</summary>
public sealed class DailyBonusInstaller : Installer
{
    public override void Install(Bindings b)
    {
        var configuration = b.Get<IRemoteConfig>().Get<DailyBonusConfiguration>();
        if (configuration.IsFeatureEnabled)
            b.Bind<DailyBonusManager>().Interfaces().Args(configuration, Content.Get<DailyBonusRewardsConfigContainer>("daily-bonus/week"));
        else
            b.Bind<NullDailyBonusManager>().Interfaces();
        b.Bind<Chests>();
        b.Bind<DailyRewardsProvider>().Interfaces();
        b.BindDebugPage<DailyBonusCheat>();
    }
}
