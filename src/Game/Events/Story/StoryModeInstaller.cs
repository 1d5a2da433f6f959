namespace Tumbrix.Events;

/// <summary>The story and its levels.</summary>
public sealed class StoryModeInstaller : Installer
{
    public override void Install(Bindings b) { }
}
