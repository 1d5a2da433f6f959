namespace Tumbrix.Meta;

/// <summary>Lets the player build on his way to the main menu, and reports it.</summary>
public sealed class ConstructionInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<ConstructionSequenceTrigger>().Interfaces();
        b.Bind<DioramaTracking>().Eager();
        b.Bind<DioramaViewerTracking>();
        b.Bind<DioramaCheats>().Interfaces();
    }
}
