/*
 * Loads the meta scene and, once that is done, removes the loading screen, enters the menu phase
 * and shows the main menu. The state allows a reload from then until its exit.
 */
using Tumbrix.Backend;
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>The home of the player: the meta scene with the main menu over it.</summary>
public sealed class MainMenuState(
    GameEventsDispatcher events,
    GameReloadManager reload,
    PreloadLoadingScreenHandle loadingScreen,
    UIFrame frame,
    IWinStreak winStreak,
    IGodTierManager godTier
) : IState
{
    public void OnEnter() => Scenes.Load(SceneNumbers.Meta).Completed += OnLoaded;

    /// <summary>
    /// The meta scene is left loaded here; MatchmakingState unloads it through the callback it
    /// gives its screen.
    /// </summary>
    public void OnExit()
    {
        reload.SetSafeToReload(false);
        godTier.SyncIfNeeded();
    }

    private void OnLoaded(SceneLoad load)
    {
        Scenes.Active = load.Scene;
        loadingScreen.Destroy();
        events.SetPhase(GamePhase.MAIN_MENU);
        reload.SetSafeToReload(true);
        var menu = frame.GetScreen<MainMenuScreen>()!;
        menu.Show();
        frame.GetLayerById(ELayerId.Screens)!.AddScreenToStack(menu);
        winStreak.ResetWinStreakByGameLoss();
    }
}
