using Tumbrix.UI;

namespace Tumbrix.Core;

/// <summary>Keeps the link that started the game until the arrival at the main menu has shown all that it has to show.</summary>
public sealed class TumbrixOnLaunchDeepLinkRunner(MainMenuSequenceManager arrival, IRuntimeDeepLinkRunner runner) : IOnLaunchDeepLinkRunner
{
    public void RunLinkOnLaunch(DeepLink deepLink)
    {
        arrival.Arrived += Follow;

        void Follow()
        {
            arrival.Arrived -= Follow;
            App.ForgetLaunchLink();
            runner.RunLink(deepLink);
        }
    }
}
