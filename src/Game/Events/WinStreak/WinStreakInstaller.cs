using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The streak of won levels. It has no null twin: switched off, the manager does nothing.</summary>
public sealed class WinStreakInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(new ConfigurationProvider<WinStreakConfiguration>(b.Get<IRemoteConfig>()).AddToCheatsMenu(b.Get<CheatsManager>()).Config);
        b.Instance(Content.Get<WinStreakSettings>("challenges/win-streak")!);
        b.Bind<WinStreakManager>().Interfaces().Self();
        b.BindDebugPage<WinStreakCheats>();
    }
}
