using Tumbrix.Core;

namespace Tumbrix.Backend;

/// <summary>Which preferences belong to the device. All others are a player's (his league, shields, invitations), and go when he goes.</summary>
public sealed class DevicePreferences : Asset
{
    /// <summary>A key belongs to the device when it begins with one of these.</summary>
    public List<string> Beginnings = [];
}

/// <summary>Starts the game over for another player, who must inherit nothing of the last one.</summary>
public sealed class AccountChange(GameReloadManager reload) : IDisposable
{
    private bool m_HasChanged;

    public void StartOver()
    {
        m_HasChanged = true;
        reload.TrySafeReload();
    }

    // Only now have the features ended, so that none writes its preferences back.
    public void Dispose()
    {
        if (!m_HasChanged)
            return;
        var kept = Content.Get<DevicePreferences>("backend/device-preferences")!.Beginnings;
        Prefs.DeleteWhere(key => !kept.Exists(beginning => key.StartsWith(beginning, StringComparison.Ordinal)));
        Prefs.Save();
    }
}
