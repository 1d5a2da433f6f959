using Tumbrix.Core;

namespace Tumbrix.Shell;

/// <summary>Takes links from the system: the one that started the game, and those that come while it runs.</summary>
public sealed class DeepLinkManager(IRuntimeDeepLinkRunner runtimeLinkRunner, IOnLaunchDeepLinkRunner onLaunchDeepLinkRunner, Lifetime lifetime)
    : IInitialize
{
    public void RunLink(string url) => runtimeLinkRunner.RunLink(new(url));

    public void RunLaunchLink(string url) => onLaunchDeepLinkRunner.RunLinkOnLaunch(new(url));

    void IInitialize.Initialize()
    {
        App.LinkOpened.Listen(lifetime, OnLinkOpened);
        if (App.LaunchLink.Length > 0)
            RunLaunchLink(App.LaunchLink);
    }

    private void OnLinkOpened(string url)
    {
        if (onLaunchDeepLinkRunner.IsLaunching)
            RunLaunchLink(url);
        else
            RunLink(url);
    }
}
