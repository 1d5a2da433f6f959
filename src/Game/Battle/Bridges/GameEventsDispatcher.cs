namespace Tumbrix.Battle;

/// <summary>The one place where the flow of the game announces where play stands. It outlives every menu and level: who listens from a scene leaves when he is destroyed.</summary>
public sealed class GameEventsDispatcher
{
    public Signal<GamePhase> onGamePhaseChanged { get; } = new();
    public Signal<GameSubPhase> onGameSubPhaseChanged { get; } = new();
    public Signal<LevelChunk> onStartChunk { get; } = new();
    public Signal<LevelChunk> onCompletedChunk { get; } = new();

    /// <summary>It is decided how the level ends. What is still shown of it may be cut short.</summary>
    public Signal<EndGameReason> OnLevelSettled { get; } = new();
    public Signal<GamePlayData> OnCompletedGame { get; } = new();

    /// <summary>Whole seconds left on a bonus level.</summary>
    public Signal<int> onBonusLevelTimerUpdated { get; } = new();

    public GamePhase CurrentPhase { get; private set; } = GamePhase.NONE;

    public void SetPhase(GamePhase phase)
    {
        CurrentPhase = phase;
        onGamePhaseChanged.Invoke(phase);
    }

    public void TriggerOnGameSubPhaseChanged(GameSubPhase subPhase) => onGameSubPhaseChanged.Invoke(subPhase);

    public void TriggerOnStartChunk(LevelChunk currentChunk) => onStartChunk.Invoke(currentChunk);

    public void TriggerOnCompletedChunk(LevelChunk currentChunk) => onCompletedChunk.Invoke(currentChunk);

    public void TriggerLevelSettled(EndGameReason reason) => OnLevelSettled.Invoke(reason);

    public void TriggerGameCompleted(GamePlayData gamePlayData) => OnCompletedGame.Invoke(gamePlayData);

    public void TriggerOnBonusLevelTimerUpdated(int duration) => onBonusLevelTimerUpdated.Invoke(duration);
}
