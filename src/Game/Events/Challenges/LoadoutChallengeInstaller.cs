namespace Tumbrix.Events;

/// <summary>The challenge to win with given cards.</summary>
public sealed class LoadoutChallengeInstaller : Installer
{
    public override void Install(Bindings b) { }
}
