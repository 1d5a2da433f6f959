using Tumbrix.Battle;

namespace Tumbrix.Core;

/// <summary>The home of the player: the meta scene with the main menu over it.</summary>
public sealed class MainMenuState(GameEventsDispatcher events, GameReloadManager reload, PreloadLoadingScreenHandle loadingScreen) : IState
{
    public Action OnPlayButtonPressed { get; set; } = null!;

    public void OnEnter() => Scenes.Load(SceneNumbers.Meta).Completed += OnLoaded;

    public void OnExit() => reload.SetSafeToReload(false);

    private void OnLoaded(SceneLoad load)
    {
        Scenes.Active = load.Scene;
        loadingScreen.Destroy();
        events.SetPhase(GamePhase.MAIN_MENU);
        reload.SetSafeToReload(true);
    }
}
