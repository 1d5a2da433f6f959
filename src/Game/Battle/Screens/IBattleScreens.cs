using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The screens of a level, as its flow sees them.</summary>
public interface IBattleScreens
{
    /// <summary>Calls back once nothing hides the arena any more: at once where no match is presented.</summary>
    void WhenMatchIsPresented(Action done);

    void CloseMatch();

    /// <summary>Makes the screens of a level ahead, one a frame.</summary>
    IEnumerator<Wait> Prepare();

    // While a level is played

    void OpenGame(GameScreenProperties properties);

    void CloseGame();

    void ShowHomeButton(bool visible);

    /// <summary>A finger shows how to play, while a fight waits for the first touch.</summary>
    void ShowHand(bool visible);

    void ClosePowerUps();

    /// <summary>Added to the title of special levels; empty takes it away.</summary>
    void SetTitleSuffix(string suffix);

    /// <summary>Coins fly from a place in the world to their counter. They are in the level's sum already.</summary>
    void ShowCoins(int coins, Vector3 place);

    /// <summary>The player steers and shoots, and aims nothing.</summary>
    void ShowNormalState(UltimateProgressController ultimate, Action onUltimateButtonPressed);

    /// <summary>The counters leave, and the finger aims.</summary>
    void ShowUltimate(Action<Vector2, bool> onScreenDragged, Action onUltimateActivated, Action onUltimateCanceled);

    void HideUltimateSelector();

    /// <summary>Over the arena, until everybody who asked for it has hidden it.</summary>
    void ShowFullScreenEffect(ITemplate<EffectController> effect);

    void HideFullScreenEffect(ITemplate<EffectController> effect);

    /// <summary>On from the first touch of a chunk to its end.</summary>
    void SetUltimateCollectorActive(bool active);

    /// <summary>Called at the first touch of a chunk.</summary>
    void OnChunkStarted();

    void OnChunkCompleted();

    /// <summary>The counters make room for what the storm shows.</summary>
    void OnEndLevelSequenceStarted();

    /// <summary>The enemy's base is stormed.</summary>
    void OpenEndSequence(EndLevelSequenceProperties properties);

    /// <summary>Waits for the rewards that are still flying.</summary>
    void HideEndSequence(Action done);

    void OfferRevive(RevivePopupProperties properties);

    // After it

    void OpenSuccess(SuccessScreenProperties properties);

    void OpenLose(LoseScreenProperties properties);

    /// <summary>Something keeps the finger from the road: the offer before a fight, the wall around a video, a popup that still leaves.</summary>
    bool IsCovered { get; }

    /// <summary>Calls back once the loading picture covers everything.</summary>
    void CoverWithLoading(Action covered);
}
