/*
 * Debug page that sends the link in its property to the runtime runner.
 */
using Tumbrix.Core;

namespace Tumbrix.Shell;

public sealed class DeepLinkCheats(IRuntimeDeepLinkRunner runner)
{
    public string Link { get; set; } = "tumbrix://";

    public void RunLink() => runner.RunLink(new(Link));
}
