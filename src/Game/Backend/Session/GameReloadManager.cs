using Tumbrix.Core;
using Tumbrix.Data;

namespace Tumbrix.Backend;

/// <summary>Starts the game over, inside the same process, after a long absence, when the account changes or another device went on; never in the middle of a level.</summary>
public sealed class GameReloadManager : IDisposable
{
    private const int MinutesToReload = 30;

    private readonly CheatsManager m_Cheats;
    private DateTime m_LastFocusTime = Engine.Time.Utc;
    private bool m_NeedsReload,
        m_SafeReload;

    public GameReloadManager(CheatsManager cheats, DataManager data, Lifetime lifetime)
    {
        m_Cheats = cheats;
        cheats.AddShortcut(Key.R, TrySafeReload);
        App.FocusChanged.Listen(lifetime, OnFocusChange);
        data.Outdated.Listen(lifetime, TrySafeReload);
    }

    /// <summary>The main menu is shown.</summary>
    public bool IsSafe => m_SafeReload;

    /// <summary>Now if the main menu is shown, else as soon as it is.</summary>
    public void TrySafeReload()
    {
        if (m_SafeReload)
            Reload();
        else
            m_NeedsReload = true;
    }

    public void SetSafeToReload(bool safe)
    {
        m_SafeReload = safe;
        if (m_NeedsReload && safe)
            Reload();
    }

    // Without this the services of an earlier start would still answer, and reload in the middle of a level.
    public void Dispose() => m_Cheats.RemoveShortcut(Key.R, TrySafeReload);

    private void Reload()
    {
        m_NeedsReload = false;
        Scenes.LoadAlone(SceneNumbers.FirstBoot);
    }

    private void OnFocusChange(bool focus)
    {
        if (!focus)
            m_LastFocusTime = Engine.Time.Utc;
        else if ((Engine.Time.Utc - m_LastFocusTime).TotalMinutes > MinutesToReload)
            TrySafeReload();
    }
}
