/*
 * Runs one chunk from the moment it stands ready to its win or loss, and reports the result
 * through the three transitions. ChunkFight does the fighting and calls back when the line is
 * crossed or the enemies are down; this state then decides on a further round, a revive, the next
 * chunk or the end. An inner state machine switches between normal play and aiming an ultimate.
 * StartChunk is the common way into the first round, later rounds and a revived chunk.
 * SetTransitions must be called before OnEnter.
 */
using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>A chunk is fought: in one round or several, and again after a revive, until it is won or lost.</summary>
public sealed class ChunkPlayingState : IState
{
    private readonly ISubphaseManager m_Subphases;
    private readonly GamePlayData m_GamePlayData;
    private readonly LevelStage m_Stage;
    private readonly GameEventsDispatcher m_Events;
    private readonly AudioManager m_Audio;
    private readonly CheatsManager m_Cheats;
    private readonly Celebration m_Celebration;
    private readonly BattleScreens m_Screens;
    private readonly IGameplayTracking m_Tracking;
    private readonly Lifetime m_Lifetime;

    private readonly FiniteStateMachine m_Machine = new();
    private readonly ChunkOpponents m_Opponents;
    private readonly ChunkFight m_Fight;
    private readonly ChunkPlayingNormalState m_Normal;
    private Action m_OnWin = null!,
        m_OnLose = null!,
        m_OnTransit = null!;
    /// <summary>
    /// Spans the whole stay in this state, while each fight gets a shorter lifetime within it.
    /// </summary>
    private Lifetime? m_Stay;

    public ChunkPlayingState(
        ISubphaseManager subphases,
        GamePlayData gamePlayData,
        Instantiator instantiator,
        LevelStage stage,
        GameEventsDispatcher events,
        AudioManager audio,
        CheatsManager cheats,
        Celebration celebration,
        BattleScreens screens,
        IGameplayTracking tracking,
        Lifetime lifetime
    )
    {
        m_Subphases = subphases;
        m_GamePlayData = gamePlayData;
        m_Stage = stage;
        m_Events = events;
        m_Audio = audio;
        m_Cheats = cheats;
        m_Celebration = celebration;
        m_Screens = screens;
        m_Tracking = tracking;
        m_Lifetime = lifetime;
        m_Opponents = instantiator.New<ChunkOpponents>(gamePlayData);
        m_Fight = instantiator.New<ChunkFight>(m_Opponents, instantiator.New<Standstill>());
        m_Normal = instantiator.New<ChunkPlayingNormalState>(subphases);
        var aiming = instantiator.New<ChunkPlayingChampionUltimateSelectionState>(subphases);
        // The two inner states don't know each other; these callbacks are their only link.
        m_Normal.OnUltimateAimTriggered = () => m_Machine.SetCurrentState(aiming);
        aiming.OnFinished = () => m_Machine.SetCurrentState(m_Normal);
    }

    private Level Level => m_Stage.Level;

    /// <summary>
    /// Looked up anew each time, because this state object serves chunk after chunk.
    /// </summary>
    private LevelChunk Chunk => Level.CurrentChunk!;

    private ChunkExtraRoundsManager? ExtraRounds => Chunk.LDChunk!.ExtraRounds;

    public void SetTransitions(Action onWin, Action onLose, Action onTransit)
    {
        m_OnWin = onWin;
        m_OnLose = onLose;
        m_OnTransit = onTransit;
    }

    public void OnEnter()
    {
        // Must exist before StartChunk, which hangs the fight on it.
        m_Stay = new(m_Lifetime);
        PlayerLine.OnCameraShakeFinished.Listen(m_Stay, OfferRevive);
        m_Cheats.AddShortcut(Key.D, GiveUp);
        m_Cheats.AddShortcut(Key.N, BypassChunk);
        m_Subphases.ChangeSubPhase(GameSubPhase.ROUND_PLAY);
        m_Screens.ShowHomeButton(true);
        StartChunk();
        m_Machine.SetCurrentState(m_Normal);
    }

    public void OnExit()
    {
        m_Machine.Stop();
        // The pending round holds StartChunk as a callback, which must not run once m_Stay is
        // disposed.
        ExtraRounds?.CancelNextRound();
        m_Fight.End();
        m_Screens.ShowHomeButton(false);
        m_Screens.OnChunkCompleted();
        m_Stay?.Dispose();
        m_Cheats.RemoveShortcut(Key.D, GiveUp);
        m_Cheats.RemoveShortcut(Key.N, BypassChunk);
    }

    /// <summary>Also after a revive, and for each further round: the same chunk begins again.</summary>
    private void StartChunk()
    {
        // CurrentRound counts from 0, so the first of three rounds shows as 1/3.
        if (ExtraRounds is { } rounds)
            m_Screens.SetTitleSuffix($" {rounds.CurrentRound + 1}/{rounds.MaxRounds}");
        // StandReady first ends a fight that is still open, so starting again needs no clean-up
        // here.
        m_Fight.StandReady(m_Stay!, OnLoseChunk, OnAllEnemiesDown);
        m_Tracking.OnChunkStarted();
    }

    private void OnAllEnemiesDown()
    {
        // While a round is left the chunk isn't won: no tracking of a finished chunk, no completed
        // event and no transition.
        if (ExtraRounds is { HasRound: true } rounds)
        {
            // An ultimate would strike where nobody is left. It waits for the next round.
            m_Machine.SetCurrentState(m_Normal);
            m_Screens.SetUltimateCollectorActive(false);
            rounds.GoNextRound(FinishRound, StartChunk);
        }
        else
            WinChunk();
    }

    private void WinChunk()
    {
        // Taken before Round goes up, so that the event names the chunk that was won, whatever the
        // count does to CurrentChunk.
        var chunk = Chunk;
        Level.Round++;
        m_Tracking.OnChunkFinished();
        m_Events.TriggerOnCompletedChunk(chunk);
        // Exactly one transition follows a win. The sound belongs to the passage between chunks
        // and is not played after the last.
        if (Level.IsLastChunk)
        {
            m_OnWin();
            return;
        }
        m_Audio.PostGameplayChunkCompletedSoundEvent();
        m_OnTransit();
    }

    /// <summary>As after a real victory, no enemy is left who could still reach the line.</summary>
    private void BypassChunk()
    {
        m_Opponents.ClearUnitsAndStop();
        // Goes past OnAllEnemiesDown, so extra rounds that are left are skipped too.
        WinChunk();
    }

    /// <summary>
    /// Without a revive the level is lost at once. With one, the state stays entered and its fight
    /// is closed, and the offer comes when the camera has stopped shaking.
    /// </summary>
    private void OnLoseChunk()
    {
        if (!Level.Config.CanRevive)
        {
            m_OnLose();
            return;
        }
        // Until he goes on. Who closes the window instead of answering the offer is paid for what fell before.
        m_GamePlayData.EndGameReason = EndGameReason.Fail;
        // Stays off through the offer and after a revive, until the player's touch begins the
        // fight.
        GameController.Enabled = false;
        ClearAndFinishChunk();
    }

    /// <summary>The enemy has reached no line, so no camera shakes before the offer.</summary>
    private void GiveUp()
    {
        OnLoseChunk();
        // OnLoseChunk has just set the reason to Fail, which OfferRevive asks for. Without a
        // revive the loss has already been reported.
        if (Level.Config.CanRevive)
            OfferRevive();
    }

    /// <summary>
    /// Handed to GoNextRound together with StartChunk, to close the old round before the new one
    /// opens.
    /// </summary>
    private void FinishRound()
    {
        m_Celebration.BurstCrowd();
        ClearAndFinishChunk();
    }

    private void ClearAndFinishChunk()
    {
        // The chunk goes on later, but no aiming does.
        m_Machine.SetCurrentState(m_Normal);
        GameController.DespawnAllUnitsInstantly();
        // Ending twice does no harm: StandReady and OnExit call End again, and it returns when
        // there is no fight.
        m_Fight.End();
    }

    private void OfferRevive()
    {
        // A camera shake can end without a loss that waits for an answer; the reason tells the two
        // apart. Refusing the offer leads to m_OnLose.
        if (m_GamePlayData.EndGameReason == EndGameReason.Fail)
            m_Screens.OfferRevive(new(Revive, m_OnLose, Level.Config.Tag));
    }

    private void Revive()
    {
        m_Tracking.OnRvEgpUsed();
        // Takes back the Fail from OnLoseChunk, so that a later shake doesn't bring up the offer
        // again.
        m_GamePlayData.EndGameReason = EndGameReason.GoHome;
        StartChunk();
    }
}
