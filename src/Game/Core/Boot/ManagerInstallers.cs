/*
 * Binds the event dispatcher, time scale and options as plain services, and the game flow under
 * its interfaces too.
 */
using Tumbrix.Battle;
using Tumbrix.DevTools;

namespace Tumbrix.Core;

public sealed class ManagerInstallers : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<GameEventsDispatcher>();
        b.Bind<TimeScaleManager>();
        b.Bind<GeneralOptions>();
        // Last, when everybody else has started.
        b.Bind<GameFlowManager>().Interfaces().Self().Order(1);
    }
}
