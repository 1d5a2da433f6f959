using Tumbrix.Data;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Core;

/// <summary>Every record of the player, and the services that are made of them alone.</summary>
public sealed class PlayerDataInstaller : Installer
{
    /// <summary>In the order in which they are loaded.</summary>
    public List<BaseData> Records { get; } = [];

    public override void Install(Bindings b)
    {
        var player = Add<PlayerData>(b);
        Add<DioramaProgressData>(b);
        Add<SerializableArmory>(b);
        Add<InventoryData>(b);

        b.Bind<CurrencyManager>();
        b.Bind<CumulativeCurrencyEventTrigger>().Eager();
        b.Bind<InventoryManager>();
        var progression = new ProgressionManager(player);
        var stars = new StarsManager(player);
        b.Instance(progression).Interfaces().Self();
        b.Instance(stars).Interfaces().Self();
        // Reports begin with the coins of a new player, before anybody asks for a service.
        (EconomyTracking.Analytics, EconomyTracking.ProgressionManager, EconomyTracking.StartsManager) = (b.Get<IAnalytics>(), progression, stars);
    }

    private T Add<T>(Bindings b) where T : BaseData, new()
    {
        var record = new T();
        Records.Add(record);
        b.Instance(record).Interfaces().Self();
        return record;
    }
}
