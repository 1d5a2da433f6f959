using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The level is played: built and peopled on entry, chunk after chunk, and wholly taken down on exit, whatever the way out.</summary>
public sealed class GameplayPlayingState : IState, ISubphaseManager
{
    private readonly GameEventsDispatcher m_Events;
    private readonly RoundManager m_RoundManager;
    private readonly LevelStage m_Stage;
    private readonly IBattleScreens m_Screens;
    private readonly IPerformanceAdapter m_Performance;

    private readonly LevelReport m_Report;
    private readonly LevelSettlement m_Settlement;
    private readonly FiniteStateMachine m_Machine = new();
    private readonly ChunkTransitState m_ChunkTransit;
    private readonly ChunkPlayingState m_ChunkPlaying;
    private readonly GameplayPreFailureState m_PreFailure;
    private readonly LevelEndSequenceState m_EndSequence;

    private Action m_OnWin = null!,
        m_OnLose = null!,
        m_OnGoHome = null!;

    public GameplayPlayingState(
        GamePlayData gamePlayData,
        Instantiator instantiator,
        GameEventsDispatcher events,
        RoundManager roundManager,
        LevelStage stage,
        IBattleScreens screens,
        IPerformanceAdapter performance
    )
    {
        m_Events = events;
        m_RoundManager = roundManager;
        m_Stage = stage;
        m_Screens = screens;
        m_Performance = performance;
        m_Report = instantiator.New<LevelReport>(gamePlayData);
        m_Settlement = instantiator.New<LevelSettlement>(gamePlayData);

        m_ChunkTransit = instantiator.New<ChunkTransitState>(this);
        m_ChunkPlaying = instantiator.New<ChunkPlayingState>(this, gamePlayData);
        m_PreFailure = instantiator.New<GameplayPreFailureState>();
        m_EndSequence = instantiator.New<LevelEndSequenceState>(this, gamePlayData);
        m_ChunkTransit.OnStartDone = () => m_Machine.SetCurrentState(m_ChunkPlaying);
        m_ChunkPlaying.SetTransitions(
            OnLastChunk,
            onLose: () => Decide(EndGameReason.Fail, m_PreFailure),
            onTransit: () => m_Machine.SetCurrentState(m_ChunkTransit)
        );
        m_PreFailure.OnContinue = () => m_OnLose();
        m_EndSequence.OnFinish = () => m_OnWin();
    }

    public void SetTransitions(Action onWin, Action onLose, Action onGoHome)
    {
        m_OnWin = onWin;
        m_OnLose = onLose;
        m_OnGoHome = onGoHome;
    }

    public void ChangeSubPhase(GameSubPhase gameSubPhase) => m_Events.TriggerOnGameSubPhaseChanged(gameSubPhase);

    public void OnEnter()
    {
        m_Performance.ApplyGameplaySettings();
        m_Events.SetPhase(GamePhase.GAME);
        var round = m_RoundManager.CurrentRound!;
        m_Stage.SetUp(round);
        m_Screens.OpenGame(new(m_OnGoHome, m_Stage.Level.IsBonusLevel));
        m_Stage.FollowPlayer();
        // What loading has left behind goes now, and not in the middle of the fight. Older garbage is collected beside the frames anyway.
        GC.Collect(1);
        m_Machine.SetCurrentState(m_ChunkTransit);
        m_Report.Begin(round.LevelIndex, round.LevelConfig.LevelGameMode, [.. m_Stage.Level.LevelChunks.Select(chunk => chunk.Link.Name!)]);
    }

    public void OnExit()
    {
        m_Machine.Stop();
        m_Screens.CloseGame();
        ChangeSubPhase(GameSubPhase.NONE);
        m_Stage.Clear();
        // Who leaves before anything is decided has gone home.
        m_Settlement.Settle(EndGameReason.GoHome, m_Stage.Level);
        m_Report.End();
        m_Performance.ApplyMenuSettings();
    }

    private void OnLastChunk()
    {
        if (m_Stage.Level.IsEndLevelSequenceChunk)
        {
            Decide(EndGameReason.Success, m_EndSequence);
            return;
        }
        m_Settlement.Settle(EndGameReason.Success, m_Stage.Level);
        m_OnWin();
    }

    /// <param name="spectacle">Shows it. It begins first, for it looks at the player as he was.</param>
    private void Decide(EndGameReason reason, IState spectacle)
    {
        m_Machine.SetCurrentState(spectacle);
        m_Settlement.Settle(reason, m_Stage.Level);
    }
}
