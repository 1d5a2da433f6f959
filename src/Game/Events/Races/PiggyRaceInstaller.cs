namespace Tumbrix.Events;

/// <summary>Races and the space race.</summary>
public sealed class PiggyRaceInstaller : Installer
{
    public override void Install(Bindings b) { }
}
