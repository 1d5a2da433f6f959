/*
 * Binds the crash log, tracking, reload and timed services of the boot scene, from which the other
 * scenes descend, and takes the loading screen, its handle and the frame from the scene itself.
 */
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shell;

public sealed class BaseInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<CrashLogManager>().Interfaces();
        b.Bind<TrackingManager>();
        b.Bind<GameReloadManager>().Eager();
        b.FromScene<GameLoadingScreen>();
        b.FromScene<PreloadLoadingScreenHandle>();
        b.FromScene<UIFrame>();
        b.Bind<BootScreens>().Eager();
        b.Bind<TimedElementsManager>().Interfaces().Self();
    }
}
