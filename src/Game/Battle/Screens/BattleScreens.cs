using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The screens of a level, as its flow sees them: opened in the game's frame.</summary>
public sealed class BattleScreens(UIFrame frame)
{
    private GameScreen Game => frame.GetScreen<GameScreen>()!;

    private MatchMakingScreenBase? Match =>
        frame.IsVisible<MatchMakingScreen>() ? frame.GetScreen<MatchMakingScreen>()
        : frame.IsVisible<MatchMakerPvpAttackScreen>() ? frame.GetScreen<MatchMakerPvpAttackScreen>()
        : frame.IsVisible<VolkronsMatchMakingScreen>() ? frame.GetScreen<VolkronsMatchMakingScreen>()
        : null;

    /// <summary>Calls back once nothing hides the arena any more: at once where no match is presented.</summary>
    public void WhenMatchIsPresented(Action done)
    {
        if (Match?.Properties is { PresentationDone: false } match)
            match.OnSequenceFinished += done;
        else
            done();
    }

    public void CloseMatch() => Match?.UI_Close();

    /// <summary>Makes the screens of a level ahead, one a frame.</summary>
    public IEnumerator<Wait> Prepare()
    {
        frame.Prepare<GameScreen>();
        yield return Wait.Frame;
        frame.Prepare<EndLevelSequenceScreen>();
        yield return Wait.Frame;
        frame.Prepare<SuccessScreen>();
        yield return Wait.Frame;
        frame.Prepare<LoseScreen>();
        yield return Wait.Frame;
    }

    public void OpenGame(GameScreenProperties properties) => frame.Open<GameScreen>(properties);

    public void CloseGame()
    {
        frame.TryClose<RevivePopup>();
        frame.TryClose<EndLevelSequenceScreen>();
        frame.TryClose<GameScreen>();
    }

    public void ShowHomeButton(bool visible) => Game.ShowHomeButton(visible);

    /// <summary>A finger shows how to play, while a fight waits for the first touch.</summary>
    public void ShowHand(bool visible) => Game.ShowHand(visible);

    public void ClosePowerUps() => frame.TryClose<PowerUpsSelectorScreen>();

    /// <summary>Added to the title of special levels; empty takes it away.</summary>
    public void SetTitleSuffix(string suffix) => Game.AddToTitle(suffix);

    /// <summary>Coins fly from a place in the world to their counter. They are in the level's sum already.</summary>
    public void ShowCoins(int coins, Vector3 place) =>
        Game.EarnedCoinsDisplay.AddCoins(coins, Camera.Main is { } camera ? camera.ToScreen(place) with { Z = 0 } : default);

    /// <summary>The player steers and shoots, and aims nothing.</summary>
    public void ShowNormalState(UltimateProgressController ultimate, Action onUltimateButtonPressed) =>
        Game.ShowNormalState(ultimate, onUltimateButtonPressed);

    /// <summary>The counters leave, and the finger aims.</summary>
    public void ShowUltimate(Action<Vector2, bool> onScreenDragged, Action onUltimateActivated, Action onUltimateCanceled) =>
        Game.ShowUltimate(onScreenDragged, onUltimateActivated, onUltimateCanceled);

    public void HideUltimateSelector() => Game.HideUltimateSelector();

    /// <summary>Over the arena, until everybody who asked for it has hidden it.</summary>
    public void ShowFullScreenEffect(ITemplate<EffectController> effect) => Game.ShowFullScreenEffect(effect);

    public void HideFullScreenEffect(ITemplate<EffectController> effect) => frame.GetScreen<GameScreen>()?.HideFullScreenEffect(effect);

    /// <summary>On from the first touch of a chunk to its end.</summary>
    public void SetUltimateCollectorActive(bool active) => Game.SetUltimateCollectorActive(active);

    /// <summary>Called at the first touch of a chunk.</summary>
    public void OnChunkStarted() => Game.OnChunkStarted();

    public void OnChunkCompleted() => Game.OnChunkCompleted();

    /// <summary>The counters make room for what the storm shows.</summary>
    public void OnEndLevelSequenceStarted() => Game.OnEndLevelSequenceStarted();

    /// <summary>The enemy's base is stormed.</summary>
    public void OpenEndSequence(EndLevelSequenceProperties properties) => frame.Open<EndLevelSequenceScreen>(properties);

    /// <summary>Waits for the rewards that are still flying.</summary>
    public void HideEndSequence(Action done) => frame.GetScreen<EndLevelSequenceScreen>()!.Hide(done);

    public void OfferRevive(RevivePopupProperties properties) => frame.Open<RevivePopup>(properties);

    public void OpenSuccess(SuccessScreenProperties properties) => frame.Open<SuccessScreen>(properties);

    public void OpenLose(LoseScreenProperties properties) => frame.Open<LoseScreen>(properties);

    /// <summary>Something keeps the finger from the road: the offer before a fight, the wall around a video, a popup that still leaves.</summary>
    public bool IsCovered => !frame.IsClear || frame.IsVisible<PowerUpsSelectorScreen>();

    /// <summary>Calls back once the loading picture covers everything.</summary>
    public void CoverWithLoading(Action covered) => frame.Open<LoadingScreen>()!.Show(covered);
}
