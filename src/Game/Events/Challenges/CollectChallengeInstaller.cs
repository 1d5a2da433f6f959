namespace Tumbrix.Events;

/// <summary>The challenge to collect at gates.</summary>
public sealed class CollectChallengeInstaller : Installer
{
    public override void Install(Bindings b) { }
}
