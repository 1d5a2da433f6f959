namespace Tumbrix.Progression;

/// <summary>Achievements and their rewards.</summary>
public sealed class AchievementsInstaller : Installer
{
    public override void Install(Bindings b) { }
}
