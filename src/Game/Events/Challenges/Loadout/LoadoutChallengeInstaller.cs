/*
 * Binds the loadout challenge: its Ui, its manager and its cheats page.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The challenge to win with given cards.</summary>
public sealed class LoadoutChallengeInstaller : EventInstaller<NullLoadoutChallengeManager, LoadoutChallengeConfiguration>
{
    protected override void InstallManager(Bindings b)
    {
        b.Bind<LoadOutChallengeUi>();
        // Self is needed because widget, info screen and cheats ask for the concrete class.
        b.Bind<LoadoutChallengeManager>().Interfaces().Self().Args(Content.Get<LoadoutMissionsConfig>("challenges/loadout"));
        b.BindDebugPage<LoadoutChallengeCheats>();
    }
}
