namespace Tumbrix.Core;

/// <summary>Switches of the whole game. The names are the remote item's keys.</summary>
public sealed class RemoteConfig
{
    public bool useAutoQuality;
    public bool disableBanner = true;
    public bool audioEnabled = true;
}
