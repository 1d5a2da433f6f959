using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>A level is played, in the arena or in the sand: built and peopled on entry, and wholly taken down on exit, whatever the way out.</summary>
public abstract class LevelPlayingState(
    GamePlayData gamePlayData,
    Instantiator instantiator,
    GameEventsDispatcher events,
    RoundManager rounds,
    BattleScreens screens,
    IPerformanceAdapter performance
) : IState, ISubphaseManager
{
    private readonly LevelReport m_Report = instantiator.New<LevelReport>(gamePlayData);
    private readonly LevelSettlement m_Settlement = instantiator.New<LevelSettlement>(gamePlayData);
    private Action m_OnGoHome = null!;

    protected Instantiator Instantiator { get; } = instantiator;
    protected FiniteStateMachine Machine { get; } = new();
    protected Action OnWin { get; private set; } = null!;
    protected Action OnLose { get; private set; } = null!;

    /// <summary>None for a level that is dug.</summary>
    protected virtual Level? Arena => null;

    public void SetTransitions(Action onWin, Action onLose, Action onGoHome)
    {
        OnWin = onWin;
        OnLose = onLose;
        m_OnGoHome = onGoHome;
    }

    public void ChangeSubPhase(GameSubPhase gameSubPhase) => events.TriggerOnGameSubPhaseChanged(gameSubPhase);

    public void OnEnter()
    {
        performance.ApplyGameplaySettings();
        events.SetPhase(GamePhase.GAME);
        var round = rounds.CurrentRound!;
        var chunks = SetUp(round);
        screens.OpenGame(new(m_OnGoHome, round.LevelConfig.IsBonusLevel));
        Begin();
        m_Report.Begin(round.LevelIndex, round.LevelConfig.LevelGameMode, chunks);
    }

    public void OnExit()
    {
        Machine.Stop();
        screens.CloseGame();
        ChangeSubPhase(GameSubPhase.NONE);
        Clear();
        // Who leaves before anything is decided has gone home.
        Settle(EndGameReason.GoHome);
        m_Report.End();
        performance.ApplyMenuSettings();
    }

    /// <summary>Builds the level and answers what its chunks are called.</summary>
    protected abstract List<string> SetUp(GameplayRoundConfig round);

    /// <summary>The screen is there: enters the first state.</summary>
    protected abstract void Begin();

    protected abstract void Clear();

    protected void Settle(EndGameReason reason) => m_Settlement.Settle(reason, Arena);
}
