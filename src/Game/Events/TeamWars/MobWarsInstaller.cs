namespace Tumbrix.Events;

/// <summary>Team wars and their duels.</summary>
public sealed class MobWarsInstaller : Installer
{
    public override void Install(Bindings b) { }
}
