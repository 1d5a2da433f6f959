/*
 * Binds the clock, the cheats, the server and the player's records.
 */
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Data;

namespace Tumbrix.Shell;

public sealed class ServerAndDataInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<CheatsManager>().Interfaces().Self();
        b.Bind<DateTimeProvider>().Interfaces();
        b.Bind<BackendServer>().Interfaces().Self();
        b.Bind<BackendServerManager>().Interfaces();
        var player = new PlayerDataInstaller();
        player.Install(b);
        // The records' installer has to run first: it fills the list that is handed over here, in
        // loading order.
        b.Bind<DataManager>().Interfaces().Self().Args(player.Records);
    }
}
