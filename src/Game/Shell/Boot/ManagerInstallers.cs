/*
 * Binds the general managers of the core scene, such as camera, time scale, audio and player
 * settings.
 */
using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Shell;

public sealed class ManagerInstallers : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<GameEventsDispatcher>();
        b.Bind<CameraManager>();
        b.Bind<TimeScaleManager>();
        b.Bind<AudioManager>().Args(Content.Get<AudioManagerConfig>("music/volumes")).Eager();
        b.Bind<PlayerSettingsManager>();
        // Read once, during installation, so the audience must know the player's level by then;
        // SecondPreload sees to that before it lets this scene in.
        b.Instance(b.Get<IRemoteConfig>().Get<GameUnlocks>());
        b.Bind<GameStages>().Interfaces();
        b.BindDebugPage<StandInsCheats>();
        // Last, when everybody else has started.
        b.Bind<GameFlowManager>().Interfaces().Self().Order(1);
    }
}
