using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Battle;

/// <summary>The screens of a level, opened in the game's frame.</summary>
public sealed class BattleScreens(UIFrame frame) : IBattleScreens
{
    private GameScreen Game => frame.GetScreen<GameScreen>()!;

    private MatchMakingScreenBase? Match =>
        frame.IsVisible<MatchMakingScreen>() ? frame.GetScreen<MatchMakingScreen>()
        : frame.IsVisible<MatchMakerPvpAttackScreen>() ? frame.GetScreen<MatchMakerPvpAttackScreen>()
        : frame.IsVisible<VolkronsMatchMakingScreen>() ? frame.GetScreen<VolkronsMatchMakingScreen>()
        : null;

    public void WhenMatchIsPresented(Action done)
    {
        if (Match?.Properties is { PresentationDone: false } match)
            match.OnSequenceFinished += done;
        else
            done();
    }

    public void CloseMatch() => Match?.UI_Close();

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

    public void ShowHand(bool visible) => Game.ShowHand(visible);

    public void ClosePowerUps() => frame.TryClose<PowerUpsSelectorScreen>();

    public void SetTitleSuffix(string suffix) => Game.AddToTitle(suffix);

    public void ShowCoins(int coins, Vector3 place) =>
        Game.EarnedCoinsDisplay.AddCoins(coins, Camera.Main is { } camera ? camera.ToScreen(place) with { Z = 0 } : default);

    public void ShowNormalState(UltimateProgressController ultimate, Action onUltimateButtonPressed) =>
        Game.ShowNormalState(ultimate, onUltimateButtonPressed);

    public void ShowUltimate(Action<Vector2, bool> onScreenDragged, Action onUltimateActivated, Action onUltimateCanceled) =>
        Game.ShowUltimate(onScreenDragged, onUltimateActivated, onUltimateCanceled);

    public void HideUltimateSelector() => Game.HideUltimateSelector();

    public void ShowFullScreenEffect(ITemplate<EffectController> effect) => Game.ShowFullScreenEffect(effect);

    public void HideFullScreenEffect(ITemplate<EffectController> effect) => frame.GetScreen<GameScreen>()?.HideFullScreenEffect(effect);

    public void SetUltimateCollectorActive(bool active) => Game.SetUltimateCollectorActive(active);

    public void OnChunkStarted() => Game.OnChunkStarted();

    public void OnChunkCompleted() => Game.OnChunkCompleted();

    public void OnEndLevelSequenceStarted() => Game.OnEndLevelSequenceStarted();

    public void OpenEndSequence(EndLevelSequenceProperties properties) => frame.Open<EndLevelSequenceScreen>(properties);

    public void HideEndSequence(Action done) => frame.GetScreen<EndLevelSequenceScreen>()!.Hide(done);

    public void OfferRevive(RevivePopupProperties properties) => frame.Open<RevivePopup>(properties);

    public void OpenSuccess(SuccessScreenProperties properties) => frame.Open<SuccessScreen>(properties);

    public void OpenLose(LoseScreenProperties properties) => frame.Open<LoseScreen>(properties);

    public bool IsCovered => !frame.IsClear || frame.IsVisible<PowerUpsSelectorScreen>();

    public void CoverWithLoading(Action covered) => frame.Open<LoadingScreen>()!.Show(covered);
}
