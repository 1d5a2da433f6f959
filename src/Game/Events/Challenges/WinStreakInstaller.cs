namespace Tumbrix.Events;

/// <summary>The streak of won levels.</summary>
public sealed class WinStreakInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<NullWinStreak>().Interfaces();
    }
}
