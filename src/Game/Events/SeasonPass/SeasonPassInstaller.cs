/*
 * Binds the season events communicator, and NullSeasonsManager under its interfaces.
 */
namespace Tumbrix.Events;

public sealed class SeasonPassInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<SeasonsEventsCommunicator>();
        b.Bind<NullSeasonsManager>().Interfaces();
    }
}
