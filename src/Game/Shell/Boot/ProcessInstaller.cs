using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.DevTools;

namespace Tumbrix.Shell;

/// <summary>What outlives a reload besides the outside services.</summary>
public sealed class ProcessInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(Content.Get<BackendSettings>("backend/server")!);
        b.Bind<LocalBackend>().Interfaces().Self();
        b.Bind<PerformanceAdapter>()
            .Interfaces()
            .Self()
            .Args(Content.Get<QualityLevels>("quality/levels"), Content.Get<VariableFPSCheatConfig>("quality/cheats"))
            .Eager();
        // Outlives the boot scene's services, so Preload hands it the current ones with each call
        // of FillRecords.
        b.Bind<PlayerPreparation>();
        b.Bind<JourneyGuide>().Interfaces();
        b.Bind<StandInScreens>().Interfaces();
    }
}
