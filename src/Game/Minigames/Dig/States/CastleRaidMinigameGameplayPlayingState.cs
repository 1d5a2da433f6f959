using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Minigames;

/// <summary>A level of the dig game is played: the player digs until a unit enters the last chunk, then the squad storms the castle.</summary>
public sealed class CastleRaidMinigameGameplayPlayingState(
    GamePlayData gamePlayData,
    Instantiator instantiator,
    GameEventsDispatcher events,
    LevelManager levels,
    RoundManager rounds,
    ProgressionManager progression,
    IBattleScreens screens,
    IPerformanceAdapter performance
) : IState, ISubphaseManager
{
    private readonly FiniteStateMachine m_Machine = new();
    private readonly LevelReport m_Report = instantiator.New<LevelReport>(gamePlayData);
    private readonly LevelSettlement m_Settlement = instantiator.New<LevelSettlement>(gamePlayData);
    private CastleRaidMinigameController m_Controller = null!;
    private Action m_OnWin = null!,
        m_OnLose = null!,
        m_OnGoHome = null!;

    public void SetTransitions(Action onWin, Action onLose, Action onGoHome)
    {
        m_OnWin = onWin;
        m_OnLose = onLose;
        m_OnGoHome = onGoHome;
    }

    public void ChangeSubPhase(GameSubPhase gameSubPhase) => events.TriggerOnGameSubPhaseChanged(gameSubPhase);

    public void OnEnter()
    {
        performance.ApplyGameplaySettings();
        events.SetPhase(GamePhase.GAME);
        var round = rounds.CurrentRound!;
        var level = round.LevelConfig;
        m_Controller = levels.GenerateCastleRaidGameController(instantiator);
        m_Controller.Init(level.CastleRaidLevelDefinition!, round.MobsConfiguration, LoseGame, onLevelWon: null, TriggerEndLevelSequence);
        screens.OpenGame(new(m_OnGoHome, level.IsBonusLevel));
        m_Machine.SetCurrentState(instantiator.New<CastleRaidMinigameChunksPlayingState>(this));
        m_Report.Begin(progression.Level, level.LevelGameMode, [m_Controller.Level.Name]);
    }

    public void OnExit()
    {
        m_Controller.Stop();
        m_Machine.Stop();
        screens.CloseGame();
        ChangeSubPhase(GameSubPhase.NONE);
        // Who leaves before anything is decided has gone home.
        m_Settlement.Settle(EndGameReason.GoHome);
        m_Report.End();
        performance.ApplyMenuSettings();
    }

    private void TriggerEndLevelSequence()
    {
        var storm = instantiator.New<CastleRaidMinigameEndLevelSequenceState>(this);
        storm.OnTimerEnds = m_Controller.ClearUnits;
        storm.OnFinish = m_OnWin;
        m_Machine.SetCurrentState(storm);
        m_Settlement.Settle(EndGameReason.Success);
    }

    private void LoseGame()
    {
        m_Settlement.Settle(EndGameReason.Fail);
        m_OnLose();
    }
}
