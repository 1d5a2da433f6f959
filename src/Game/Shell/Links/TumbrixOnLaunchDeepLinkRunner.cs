using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>
/// Keeps a link until the next arrival at the main menu has shown all that it has to show: the one that started the game, or one that a level's
/// end offers. One that comes meanwhile takes its place.
/// </summary>
public sealed class TumbrixOnLaunchDeepLinkRunner(MainMenuSequenceManager arrival, IRuntimeDeepLinkRunner runner, Lifetime lifetime)
    : IOnLaunchDeepLinkRunner,
        IInitialize
{
    private DeepLink? m_Link;

    public bool IsLaunching { get; private set; } = true;

    public bool HasLink => m_Link is not null;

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
