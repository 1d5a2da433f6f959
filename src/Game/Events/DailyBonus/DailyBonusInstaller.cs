namespace Tumbrix.Events;

/// <summary>A chest for each day.</summary>
public sealed class DailyBonusInstaller : Installer
{
    public override void Install(Bindings b) { }
}
