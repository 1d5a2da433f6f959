/*
 * Builds the states of one level when the component starts and wires their exits to one another.
 * Loading comes first, then one of two playing states, then success or failure, and going home
 * last; a playing state may also go home directly. The playing states write their outcome into one
 * shared GamePlayData. OnDestroy reads it once the machine has stopped, and does the paying and
 * releasing there, whichever state was current.
 */
using Tumbrix.Core;
using Tumbrix.Minigames;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>Runs one level for the life of its scene: load, play, show the result, go home. When the scene goes, it pays what was won.</summary>
public sealed class GameplayFlow : Component
{
    [Inject]
    private GameplayRewardsManager m_Rewards = null!;

    [Inject]
    private GameEventsDispatcher m_Events = null!;

    [Inject]
    private ITruePvp m_Pvp = null!;

    [Inject]
    private LevelManager m_LevelManager = null!;

    [Inject]
    private RoundManager m_RoundManager = null!;

    [Inject]
    private GameControllerBridge m_Driver = null!;

    [Inject]
    private IGameplayTracking m_Tracking = null!;

    [Inject]
    private PreloadLoadingScreenHandle m_BootScreen = null!;

    /// <summary>
    /// Handed to both playing states, so whichever one runs fills the same object that OnDestroy
    /// reads.
    /// </summary>
    private readonly GamePlayData m_GamePlayData = new();
    private readonly FiniteStateMachine m_StateMachine = new();
    private GameplayPlayingState m_PlayingState = null!;
    private GameplaySuccessState m_SuccessState = null!;
    private GameplayFailureState m_FailureState = null!;
    private GameplayGoHomeState m_GoHomeState = null!;

    /// <summary>The loading picture covers everything: the scene can go.</summary>
    public static Signal OnGameplayFinished { get; } = new();

    protected override void OnStart()
    {
        GameController.Reset();
        m_PlayingState = Instantiator.New<GameplayPlayingState>(m_GamePlayData);
        // The exits are wired before loading begins, since OnLoadingDone may enter a playing state
        // as soon as it is called.
        m_PlayingState.SetTransitions(ToSuccessState, ToFailureState, ToHomeState);
        var digging = Instantiator.New<CastleRaidMinigameGameplayPlayingState>(m_GamePlayData);
        digging.SetTransitions(ToSuccessState, ToFailureState, ToHomeState);
        m_SuccessState = Instantiator.New<GameplaySuccessState>();
        m_SuccessState.OnHomeButtonPressed = ToHomeState;
        m_FailureState = Instantiator.New<GameplayFailureState>();
        m_FailureState.OnHomeButtonPressed = ToHomeState;
        m_GoHomeState = Instantiator.New<GameplayGoHomeState>();
        m_GoHomeState.ExitTransition = () => OnGameplayFinished.Invoke();

        var loading = Instantiator.New<GameplayLoadingState>(this);
        loading.OnLoadingDone = () =>
        {
            // A round with a CastleRaidLevelDefinition is dug, and one without is fought in the
            // arena. The choice is made only when loading is done, and the boot screen stays until
            // the next state has been set.
            m_StateMachine.SetCurrentState(m_RoundManager.CurrentRound!.LevelConfig.CastleRaidLevelDefinition is null ? m_PlayingState : digging);
            m_BootScreen.Destroy();
        };
        m_StateMachine.SetCurrentState(loading);
    }

    protected override void OnDestroy()
    {
        // Stopped before anything below reads m_GamePlayData, because the states are what write
        // the end reason and the kill count.
        m_StateMachine.Stop();
        m_Tracking.OnGameFinished(m_GamePlayData.EndGameReason, m_GamePlayData.KillCount, m_GamePlayData.ShouldGiveCommitRewards);
        m_Events.TriggerGameCompleted(m_GamePlayData);
        if (m_GamePlayData.ShouldGiveCommitRewards)
        {
            m_Rewards.CommitRewards();
            m_Rewards.CommitDeadEnemies(m_GamePlayData.KillCount);
        }
        // Comes after the commits, which need the rewards still there, and runs also when nothing
        // was to be committed.
        m_Rewards.ResetRewards();

        // The result states pass this same method on as onPresented, so the level may already have
        // been destroyed by then.
        m_LevelManager.DestroyLevel();
        m_RoundManager.ReleaseRound();
        m_Driver.Reset();
        Content.ReleaseUnused();
        m_Pvp.OnReturnToHome();
    }

    private void ToSuccessState() => m_StateMachine.SetCurrentState(m_SuccessState);

    private void ToFailureState() => m_StateMachine.SetCurrentState(m_FailureState);

    private void ToHomeState() => m_StateMachine.SetCurrentState(m_GoHomeState);
}
