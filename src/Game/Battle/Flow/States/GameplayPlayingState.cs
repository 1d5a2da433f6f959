using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>A level is fought in the arena, chunk after chunk.</summary>
public sealed class GameplayPlayingState : LevelPlayingState
{
    private readonly LevelStage m_Stage;
    private readonly ChunkTransitState m_ChunkTransit;
    private readonly GameplayPreFailureState m_PreFailure;
    private readonly LevelEndSequenceState m_EndSequence;

    public GameplayPlayingState(
        GamePlayData gamePlayData,
        Instantiator instantiator,
        GameEventsDispatcher events,
        RoundManager rounds,
        LevelStage stage,
        BattleScreens screens,
        IPerformanceAdapter performance
    )
        : base(gamePlayData, instantiator, events, rounds, screens, performance)
    {
        m_Stage = stage;
        m_ChunkTransit = instantiator.New<ChunkTransitState>(this);
        var chunkPlaying = instantiator.New<ChunkPlayingState>(this, gamePlayData);
        m_PreFailure = instantiator.New<GameplayPreFailureState>();
        m_EndSequence = instantiator.New<LevelEndSequenceState>(this, gamePlayData);
        m_ChunkTransit.OnStartDone = () => Machine.SetCurrentState(chunkPlaying);
        chunkPlaying.SetTransitions(
            OnLastChunk,
            onLose: () => Decide(EndGameReason.Fail, m_PreFailure),
            onTransit: () => Machine.SetCurrentState(m_ChunkTransit)
        );
        m_PreFailure.OnContinue = () => OnLose();
        m_EndSequence.OnFinish = () => OnWin();
    }

    protected override Level Arena => m_Stage.Level;

    protected override List<string> SetUp(GameplayRoundConfig round)
    {
        m_Stage.SetUp(round);
        return [.. Arena.LevelChunks.Select(chunk => chunk.Link.Name!)];
    }

    protected override void Begin()
    {
        m_Stage.FollowPlayer();
        // What loading has left behind goes now, and not in the middle of the fight. Older garbage is collected beside the frames anyway.
        GC.Collect(1);
        Machine.SetCurrentState(m_ChunkTransit);
    }

    protected override void Clear() => m_Stage.Clear();

    private void OnLastChunk()
    {
        if (Arena.IsEndLevelSequenceChunk)
        {
            Decide(EndGameReason.Success, m_EndSequence);
            return;
        }
        Settle(EndGameReason.Success);
        OnWin();
    }

    /// <param name="spectacle">Shows it. It begins first, for it looks at the player as he was.</param>
    private void Decide(EndGameReason reason, IState spectacle)
    {
        Machine.SetCurrentState(spectacle);
        Settle(reason);
    }
}
