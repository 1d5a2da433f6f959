namespace Tumbrix.Events;

/// <summary>The new player's chapters before his first season.</summary>
public sealed class PreludeSeasonInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<NullPreludeSeasonManager>().Interfaces();
    }
}
