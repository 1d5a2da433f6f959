using Tumbrix.Core;

namespace Tumbrix.Minigames;

/// <summary>What outlives a level of the dig game. The level's own share is bound with its scene.</summary>
public sealed class DigInstaller : Installer
{
    public override void Install(Bindings b) => b.BindDebugPage<DigCheats>();
}
