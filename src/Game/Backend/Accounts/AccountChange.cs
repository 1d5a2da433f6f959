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
    /// <summary>Some possessions, such as shields and unopened packs, are in no record. They wait here under their owner's id.</summary>
    private const string Shelf = "LeftBy/";

    private (string? Leaving, string? Returning)? m_Change;

    /// <param name="leaving">Who may come back; none when his account is no more.</param>
    /// <param name="returning">Who plays from now on; none for a new player.</param>
    public void StartOver(string? leaving = null, string? returning = null)
    {
        m_Change = (leaving, returning);
        reload.TrySafeReload();
    }

    // Only now have the features ended, so that none writes its preferences back.
    public void Dispose()
    {
        if (m_Change is not var (leaving, returning))
            return;
        var kept = Content.Get<DevicePreferences>("backend/device-preferences")!.Beginnings;
        string[] staying = [Shelf, .. kept];
        Prefs.Rename(key =>
            staying.Any(beginning => key.StartsWith(beginning, StringComparison.Ordinal)) ? key
            : leaving is null ? null
            : ShelfOf(leaving) + key
        );
        if (returning is not null)
        {
            string his = ShelfOf(returning);
            Prefs.Rename(key => key.StartsWith(his, StringComparison.Ordinal) ? key[his.Length..] : key);
        }
        Saves.Flush();
    }

    private static string ShelfOf(string userId) => $"{Shelf}{userId}/";
}
