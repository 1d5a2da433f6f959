using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.DevTools;

/// <summary>What a developer wants at hand in every part of the game.</summary>
public sealed class GeneralOptions(
    CheatsManager cheats,
    GameReloadManager reload,
    CurrencyManager currency,
    PlayerData player,
    UIFrame frame,
    Instantiator instantiator
) : IInitialize, IDisposable
{
    public float TimeScale
    {
        get => Time.Scale;
        set => Time.Scale = value;
    }

    public bool Offline
    {
        get => Device.ForceOffline;
        set => Device.ForceOffline = value;
    }

    public int Level
    {
        get => player.Level;
        set => player.Level = value;
    }

    public bool ShowMemory
    {
        get => MemoryProfiler.IsSerializedAsEnabled();
        set
        {
            if (value == ShowMemory)
                return;
            if (!value)
            {
                MemoryProfiler.SerializeAsDisabled();
                return;
            }
            MemoryProfiler.SerializeAsEnabled();
            MemoryProfiler.CreateOverlayObject(instantiator);
        }
    }

    public void GiveCoins() => currency.AddCoins(10_000, EGameLocation.cheating);

    public void ReloadGame() => reload.TrySafeReload();

    /// <summary>Over whatever is open.</summary>
    public void ShowQuestion() =>
        frame.Open<ConfirmationPopup>(new ConfirmationPopupProperties("Really?", "Nothing happens, whatever you answer.", null));

    public void AddAnHour() => Time.ShiftUtc(TimeSpan.FromHours(1));

    void IInitialize.Initialize()
    {
        cheats.AddDebugPanelOption(this);
        if (ShowMemory)
            MemoryProfiler.CreateOverlayObject(instantiator);
    }

    void IDisposable.Dispose() => cheats.RemoveDebugPanelOption(this);
}
