namespace Tumbrix.Core;

/// <summary>A link into the game, as the words between its slashes. Whoever understands the first word takes it off and hands the rest on.</summary>
public sealed class DeepLink(string url)
{
    private readonly Queue<string> m_TokenizedUrl = new(url.Split('/', StringSplitOptions.RemoveEmptyEntries));

    public string FullUrl => url;

    public bool HasToken => m_TokenizedUrl.Count > 0;

    /// <summary>Empty when none is left.</summary>
    public string CurrentToken => HasToken ? m_TokenizedUrl.Peek() : "";

    public string DropToken() => HasToken ? m_TokenizedUrl.Dequeue() : "";
}

public interface IRuntimeDeepLinkRunner
{
    void RunLink(DeepLink deepLink);
}

public interface IOnLaunchDeepLinkRunner
{
    /// <summary>No screen could follow a link yet.</summary>
    bool IsLaunching { get; }

    void RunLinkOnLaunch(DeepLink deepLink);
}
