/*
 * Registers the achievements' configuration, content, tracking, manager, home page check and debug
 * page with the container.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>Achievements and their rewards.</summary>
public sealed class AchievementsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(new ConfigurationProvider<AchievementsConfiguration>(b.Get<IRemoteConfig>()).AddToCheatsMenu(b.Get<CheatsManager>()));
        b.Instance(Content.Get<AchievementsConfigContainer>("achievements/all")!);
        b.Bind<AchievementsTracking>();
        b.Bind<AchievementsManager>().Interfaces().Self();
        // Its constructor subscribes to the manager's announcements; one made before that would
        // bring up no toast.
        b.Bind<CheckAchievementsSequence>().Interfaces().Eager();
        b.BindDebugPage<AchievementsCheats>();
    }
}
