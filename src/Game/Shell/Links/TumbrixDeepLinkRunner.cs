using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>Hands a link to the screen on top. One that comes during a level, a popup or a wait is dropped.</summary>
public sealed class TumbrixDeepLinkRunner(UIFrame frame) : IRuntimeDeepLinkRunner
{
    public void RunLink(DeepLink deepLink)
    {
        // The system has chosen the game by the scheme already.
        deepLink.DropToken();
        if (deepLink.HasToken && frame.IsClear)
            (frame.GetTopScreen() as IRuntimeDeepLinkRunner)?.RunLink(deepLink);
    }
}
