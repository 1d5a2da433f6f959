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
        var records = new List<BaseData>();
        b.Bind<DataManager>().Interfaces().Self().Args(records);
        Add<PlayerData>();
        Add<DioramaProgressData>();
        b.Bind<CurrencyManager>();
        b.Bind<ProgressionManager>().Interfaces().Self();

        void Add<T>() where T : BaseData, new()
        {
            var record = new T();
            records.Add(record);
            b.Instance(record).Interfaces().Self();
        }
    }
}
