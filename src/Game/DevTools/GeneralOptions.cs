/*
 * Offers switches and commands that do not depend on a level: time, network, reload and downloads.
 * Each passes straight on to a manager or a static setting, and nothing is stored here.
 */
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>What a developer wants at hand in every part of the game.</summary>
public sealed class GeneralOptions(GameReloadManager reload, UIFrame frame, DlcManager downloads, TimeScaleManager time)
{
    /// <summary>
    /// Written to the manager's Pace but read from Time.Scale, so what is read back depends on the
    /// manager.
    /// </summary>
    public float TimeScale
    {
        get => Time.Scale;
        set => time.Pace = value;
    }

    public bool Offline
    {
        get => Device.ForceOffline;
        set => Device.ForceOffline = value;
    }

    public void ReloadGame() => reload.TrySafeReload();

    /// <summary>Over whatever is open.</summary>
    public void ShowQuestion() =>
        frame.Open<ConfirmationPopup>(new ConfirmationPopupProperties("Really?", "Nothing happens, whatever you answer.", null));

    public void ClearDownloads() => downloads.ClearCache();

    public void AddAnHour() => Time.ShiftUtc(TimeSpan.FromHours(1));

    public void AddADay() => Time.ShiftUtc(TimeSpan.FromDays(1));
}
