/*
 * Offers a link field and a run action in the debug panel between Initialize and Dispose. Each run
 * builds a new DeepLink, since dropping tokens uses one up.
 */
namespace Tumbrix.Core;

public sealed class DeepLinkCheats(CheatsManager cheats, IRuntimeDeepLinkRunner runner) : IInitialize, IDisposable
{
    public string Link { get; set; } = "tumbrix://";

    public void RunLink() => runner.RunLink(new(Link));

    void IInitialize.Initialize() => cheats.AddDebugPanelOption(this);

    void IDisposable.Dispose() => cheats.RemoveDebugPanelOption(this);
}
