using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>One chunk's fight. It begins with the first touch, not with the chunk.</summary>
public sealed class ChunkPlayingState : IState
{
    private readonly ISubphaseManager m_Subphases;
    private readonly GamePlayData m_GamePlayData;
    private readonly LevelStage m_Stage;
    private readonly BonusLevelManager m_BonusLevels;
    private readonly GameEventsDispatcher m_Events;
    private readonly GameInput m_Input;
    private readonly AudioManager m_Audio;
    private readonly CheatsManager m_Cheats;
    private readonly Celebration m_Celebration;
    private readonly IBattleScreens m_Screens;
    private readonly IGameplayTracking m_Tracking;
    private readonly Lifetime m_Lifetime;

    private readonly FiniteStateMachine m_Machine = new();
    private readonly ChunkOpponents m_Opponents;
    private readonly ChunkPlayingNormalState m_Normal;
    private readonly Standstill m_Standstill;
    private Action m_OnWin = null!,
        m_OnLose = null!,
        m_OnTransit = null!;
    private Routine? m_BonusTimer;
    private bool m_IsFighting;
    private Lifetime? m_Stay,
        m_Fight,
        m_UntilDecided,
        m_UntilTouched;

    public ChunkPlayingState(
        ISubphaseManager subphases,
        GamePlayData gamePlayData,
        Instantiator instantiator,
        LevelStage stage,
        BonusLevelManager bonusLevels,
        GameEventsDispatcher events,
        GameInput input,
        AudioManager audio,
        CheatsManager cheats,
        Celebration celebration,
        IBattleScreens screens,
        IGameplayTracking tracking,
        Lifetime lifetime
    )
    {
        m_Subphases = subphases;
        m_GamePlayData = gamePlayData;
        m_Stage = stage;
        m_BonusLevels = bonusLevels;
        m_Events = events;
        m_Input = input;
        m_Audio = audio;
        m_Cheats = cheats;
        m_Celebration = celebration;
        m_Screens = screens;
        m_Tracking = tracking;
        m_Lifetime = lifetime;
        m_Opponents = instantiator.New<ChunkOpponents>(gamePlayData);
        m_Normal = instantiator.New<ChunkPlayingNormalState>(subphases);
        m_Standstill = instantiator.New<Standstill>();
        var aiming = instantiator.New<ChunkPlayingChampionUltimateSelectionState>(subphases);
        m_Normal.OnUltimateAimTriggered = () => m_Machine.SetCurrentState(aiming);
        aiming.OnFinished = () => m_Machine.SetCurrentState(m_Normal);
    }

    private Level Level => m_Stage.Level;

    private LevelChunk Chunk => Level.CurrentChunk!;

    private HumanPlayerController Player => Level.PlayerController;

    private ChunkExtraRoundsManager? ExtraRounds => Chunk.LDChunk!.ExtraRounds;

    public void SetTransitions(Action onWin, Action onLose, Action onTransit)
    {
        m_OnWin = onWin;
        m_OnLose = onLose;
        m_OnTransit = onTransit;
    }

    public void OnEnter()
    {
        m_Stay = new(m_Lifetime);
        PlayerLine.OnCameraShakeFinished.Listen(m_Stay, OfferRevive);
        m_Cheats.AddShortcut(Key.D, OnLoseChunk);
        m_Cheats.AddShortcut(Key.N, BypassChunk);
        m_Subphases.ChangeSubPhase(GameSubPhase.ROUND_PLAY);
        m_Screens.ShowHomeButton(true);
        StartChunk();
        m_Machine.SetCurrentState(m_Normal);
    }

    public void OnExit()
    {
        m_Machine.Stop();
        ExtraRounds?.CancelNextRound();
        FinishChunk();
        m_Screens.ShowHomeButton(false);
        m_Screens.OnChunkCompleted();
        m_Stay?.Dispose();
        m_Cheats.RemoveShortcut(Key.D, OnLoseChunk);
        m_Cheats.RemoveShortcut(Key.N, BypassChunk);
    }

    /// <summary>Also after a revive, and for each further round: the same chunk begins again.</summary>
    private void StartChunk()
    {
        FinishChunk();
        if (ExtraRounds is { } rounds)
            m_Screens.SetTitleSuffix($" {rounds.CurrentRound + 1}/{rounds.MaxRounds}");
        m_IsFighting = true;
        // What an earlier round left running harms nobody before the first touch.
        GameController.Enabled = false;
        m_Fight = new(m_Stay!);
        PlayerLine.OnCrossed.Listen(m_UntilDecided = new(m_Fight), OnLoseChunk);
        m_Opponents.CountKills(m_Fight);
        m_Stage.SetDeathTheatrics(true);
        Player.SetIgnoreInput(false);
        m_Input.Enable();
        GameInput.OnInputDown.Listen(m_UntilTouched = new(m_Fight), OnFirstTouch);
        m_Events.TriggerOnStartChunk(Chunk);
        m_Tracking.OnChunkStarted();
        m_Screens.ShowStage(FightStage.Waiting);
    }

    private void OnFirstTouch(Vector3 position)
    {
        m_UntilTouched?.Dispose();
        GameController.Enabled = true;
        m_Screens.ShowStage(FightStage.Running);
        if (Level.IsBonusLevel)
            m_BonusTimer = Player.Run(CountDown());
        else
            ActivateOpponents();
        m_Screens.SetUltimateCollectorActive(true);
        m_Screens.OnChunkStarted();
        m_Stage.OnFightStarted();
        m_Standstill.Allow(Player, m_Fight!);
    }

    private void ActivateOpponents()
    {
        m_Opponents.Activate(OnAllEnemiesDown);
        // A chunk without opponents is won by now.
        if (m_IsFighting)
            m_Opponents.ProtectLastOpponentIfNeeded();
    }

    private void OnAllEnemiesDown()
    {
        if (!m_IsFighting || m_Opponents.IsAnyActive)
            return;
        // While a boss falls, somebody may still take his last steps over the line.
        m_UntilDecided?.Dispose();
        if (ExtraRounds is { HasRound: true } rounds)
            rounds.GoNextRound(FinishRound, StartChunk);
        else
            WinChunk();
    }

    private void WinChunk()
    {
        var chunk = Chunk;
        Level.Round++;
        m_Tracking.OnChunkFinished();
        m_Events.TriggerOnCompletedChunk(chunk);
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
        WinChunk();
    }

    private void OnLoseChunk()
    {
        if (!Level.Config.CanRevive)
        {
            m_OnLose();
            return;
        }
        // Who closes the game instead of answering the offer has lost, and is paid for what fell before.
        m_GamePlayData.EndGameReason = EndGameReason.Fail;
        GameController.Enabled = false;
        ClearAndFinishChunk();
    }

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
        FinishChunk();
    }

    private void OfferRevive()
    {
        if (m_GamePlayData.EndGameReason == EndGameReason.Fail)
            m_Screens.OfferRevive(new(Revive, m_OnLose, Level.Config.Tag));
    }

    private void Revive()
    {
        m_Tracking.OnRvEgpUsed();
        m_GamePlayData.EndGameReason = EndGameReason.GoHome;
        StartChunk();
    }

    private void FinishChunk()
    {
        if (!m_IsFighting)
            return;
        m_IsFighting = false;
        m_Standstill.Forbid();
        m_Screens.ShowStage(FightStage.Over);
        m_Screens.SetUltimateCollectorActive(false);
        if (!Level.IsBonusLevel)
            m_Opponents.Disable();
        m_BonusTimer?.Stop();
        Player.SetIgnoreInput(true);
        m_Input.Disable();
        m_Stage.SetDeathTheatrics(false);
        m_Fight?.Dispose();
    }

    private IEnumerator<Wait> CountDown()
    {
        for (int seconds = m_BonusLevels.BonusLevelDuration; seconds > 0; seconds--)
        {
            m_Events.TriggerOnBonusLevelTimerUpdated(seconds);
            yield return Wait.Seconds(1);
        }
        OnAllEnemiesDown();
    }
}
