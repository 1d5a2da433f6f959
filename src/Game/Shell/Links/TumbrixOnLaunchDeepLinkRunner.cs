using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>Keeps the link that started the game until the arrival at the main menu has shown all that it has to show. One that comes meanwhile takes its place.</summary>
public sealed class TumbrixOnLaunchDeepLinkRunner(MainMenuSequenceManager arrival, IRuntimeDeepLinkRunner runner, Lifetime lifetime)
    : IOnLaunchDeepLinkRunner,
        IInitialize
{
    private DeepLink? m_Link;

    public bool IsLaunching { get; private set; } = true;

    public void RunLinkOnLaunch(DeepLink deepLink) => m_Link = deepLink;

    void IInitialize.Initialize() => arrival.Arrived.Listen(lifetime, Follow);

    private void Follow()
    {
        if (IsLaunching)
            App.ForgetLaunchLink();
        IsLaunching = false;
        if (m_Link is { } link)
            runner.RunLink(link);
        m_Link = null;
    }
}
