namespace Tumbrix.Meta;

/// <summary>The journey from base to base, and the viewer of earlier ones.</summary>
public sealed class DioramaJourneyInstaller : Installer
{
    public override void Install(Bindings b) { }
}
