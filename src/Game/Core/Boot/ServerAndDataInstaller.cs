/*
 * Binds the cheats, clock, backend and data services, then makes the player's records and the
 * managers that work on them.
 */
using Tumbrix.Backend;
using Tumbrix.Data;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Core;

public sealed class ServerAndDataInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<CheatsManager>().Interfaces().Self();
        b.Bind<DateTimeProvider>().Interfaces();
        b.Bind<BackendServer>().Interfaces().Self();
        b.Bind<BackendServerManager>().Interfaces();
        InstallRecords(b);
    }

    /// <summary>Their order is the order in which they are loaded.</summary>
    private static void InstallRecords(Bindings b)
    {
        // Still empty when it is handed to DataManager's binding; Add fills it afterwards, so the
        // calls below set the order.
        var records = new List<BaseData>();
        b.Bind<DataManager>().Interfaces().Self().Args(records);
        var player = Add<PlayerData>();
        Add<DioramaProgressData>();
        Add<SerializableArmory>();
        Add<InventoryData>();
        b.Bind<CurrencyManager>();
        b.Bind<CumulativeCurrencyEventTrigger>().Eager();
        b.Bind<InventoryManager>();
        // Made here and not by the container, so that the bindings and EconomyTracking share the
        // same two objects.
        var progression = new ProgressionManager(player);
        var stars = new StarsManager(player);
        b.Instance(progression).Interfaces().Self();
        b.Instance(stars).Interfaces().Self();
        // Reports begin with the coins of a new player, before anybody asks for a service.
        (EconomyTracking.Analytics, EconomyTracking.ProgressionManager, EconomyTracking.StartsManager) = (b.Get<IAnalytics>(), progression, stars);

        // Puts one object into both the load list and the bindings, so that services read the very
        // record that is in the list.
        T Add<T>() where T : BaseData, new()
        {
            var record = new T();
            records.Add(record);
            b.Instance(record).Interfaces().Self();
            return record;
        }
    }
}
