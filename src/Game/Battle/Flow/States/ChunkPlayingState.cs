using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>One chunk's fight. It begins with the first touch, not with the chunk.</summary>
public sealed class ChunkPlayingState : IState
{
    private readonly ISubphaseManager m_Subphases;
    private readonly GamePlayData m_GamePlayData;
    private readonly LevelManager m_LevelManager;
    private readonly RoundManager m_RoundManager;
    private readonly BonusLevelManager m_BonusLevels;
    private readonly GameEventsDispatcher m_Events;
    private readonly OpponentController m_OpponentController;
    private readonly GameplayCamera m_Camera;
    private readonly GameInput m_Input;
    private readonly ProgressionManager m_Progression;
    private readonly FlowDifficulty m_Difficulty;
    private readonly AudioManager m_Audio;
    private readonly CheatsManager m_Cheats;
    private readonly IBattleScreens m_Screens;
    private readonly IGameplayTracking m_Tracking;

    private readonly FiniteStateMachine m_Machine = new();
    private readonly ChunkPlayingNormalState m_Normal;
    private Action m_OnWin = null!,
        m_OnLose = null!,
        m_OnTransit = null!;
    private Routine? m_BonusTimer;
    private bool m_IsFighting;

    public ChunkPlayingState(
        ISubphaseManager subphases,
        GamePlayData gamePlayData,
        Instantiator instantiator,
        LevelManager levelManager,
        RoundManager roundManager,
        BonusLevelManager bonusLevels,
        GameEventsDispatcher events,
        OpponentController opponentController,
        GameplayCamera camera,
        GameInput input,
        ProgressionManager progression,
        FlowDifficulty difficulty,
        AudioManager audio,
        CheatsManager cheats,
        IBattleScreens screens,
        IGameplayTracking tracking
    )
    {
        m_Subphases = subphases;
        m_GamePlayData = gamePlayData;
        m_LevelManager = levelManager;
        m_RoundManager = roundManager;
        m_BonusLevels = bonusLevels;
        m_Events = events;
        m_OpponentController = opponentController;
        m_Camera = camera;
        m_Input = input;
        m_Progression = progression;
        m_Difficulty = difficulty;
        m_Audio = audio;
        m_Cheats = cheats;
        m_Screens = screens;
        m_Tracking = tracking;
        m_Normal = instantiator.New<ChunkPlayingNormalState>(subphases);
        var aiming = instantiator.New<ChunkPlayingChampionUltimateSelectionState>(subphases);
        m_Normal.OnUltimateAimTriggered = () => m_Machine.SetCurrentState(aiming);
        aiming.OnFinished = () => m_Machine.SetCurrentState(m_Normal);
    }

    private Level Level => m_LevelManager.CurrentLevel!;

    private LevelChunk Chunk => Level.CurrentChunk!;

    private HumanPlayerController Player => Level.PlayerController;

    private ChunkExtraRoundsManager? ExtraRounds => Chunk.LDChunk!.ExtraRounds;

    /// <summary>The main one, then one for each further enemy team of the chunk.</summary>
    private IEnumerable<OpponentController> OpponentControllers => Chunk.LDChunk!.SecondaryOpponentControllers.Prepend(m_OpponentController);

    public void SetTransitions(Action onWin, Action onLose, Action onTransit)
    {
        m_OnWin = onWin;
        m_OnLose = onLose;
        m_OnTransit = onTransit;
    }

    public void OnEnter()
    {
        PlayerLine.OnCameraShakeFinished += OfferRevive;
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
        PlayerLine.OnCameraShakeFinished -= OfferRevive;
        m_Cheats.RemoveShortcut(Key.D, OnLoseChunk);
        m_Cheats.RemoveShortcut(Key.N, BypassChunk);
    }

    /// <summary>Also after a revive, and for each further round: the same chunk begins again.</summary>
    private void StartChunk()
    {
        if (ExtraRounds is { } rounds)
            m_Screens.SetTitleSuffix($" {rounds.CurrentRound + 1}/{rounds.MaxRounds}");
        m_IsFighting = true;
        PlayerLine.OnCrossed += OnLoseChunk;
        m_OpponentController.CrowdController.onUnitDie += OnOpponentUnitDie;
        SetDeathTheatrics(true);
        Player.SetIgnoreInput(false);
        m_Input.Enable();
        GameInput.OnInputDown += OnFirstTouch;
        m_Events.TriggerOnStartChunk(Chunk);
        m_Tracking.OnChunkStarted();
        if (Level.IsInitialChunk || Input.Pointer.Held)
            m_Screens.ShowHand(true);
    }

    private void OnFirstTouch(Vector3 position)
    {
        GameInput.OnInputDown -= OnFirstTouch;
        GameController.Enabled = true;
        m_Screens.ShowHand(false);
        if (Level.IsBonusLevel)
            m_BonusTimer = Player.Run(CountDown());
        else
            ActivateOpponents();
        m_Screens.SetUltimateCollectorActive(true);
        m_Screens.OnChunkStarted();
        m_Camera.GameplayStarted();
    }

    private void ActivateOpponents()
    {
        var round = m_RoundManager.CurrentRound!;
        float difficulty = m_Difficulty.GetMultiplier() + Player.Cannon.DifficultyAddition;
        var multipliers = new OpponentController.UnitMultipliers(difficulty, round.MobsConfiguration.EnemyMobParameters.EnemyFireRateModifier);
        var champions = new OpponentChampionsFireChance(
            round.ChampionsConfig.RivalChampionParameters is not null,
            round.WavesUntilRivalsCanShootFirstChampions,
            difficulty / 100,
            round.RivalChampionFireChanceProbabilityIncrease
        );
        // After a revive, a team that was beaten before stays beaten.
        var teams = OpponentControllers.Where(controller => controller.HasOpponentsLeft).DefaultIfEmpty(m_OpponentController);
        foreach (var controller in teams)
            controller.ActivateOpponents(
                multipliers,
                champions,
                Player.Cannon.ChunkInitialOpponentWaitingTime,
                OnAllEnemiesDown,
                ProtectLastOpponentIfNeeded
            );
        if (m_IsFighting)
            ProtectLastOpponentIfNeeded();
    }

    /// <summary>Where no rival's base stands at the end, the last opponent is what the end sequence storms.</summary>
    private void ProtectLastOpponentIfNeeded()
    {
        if (!Level.IsEndLevelSequenceChunk || ExtraRounds is { HasRound: true } || !m_Progression.IsFTUE && Level.IsNormalLevel)
            return;
        var alive = OpponentControllers.Where(controller => controller.GetActiveOpponents() > 0).ToArray();
        if (alive.Sum(controller => controller.GetActiveOpponents()) == 1)
            alive[^1].ProtectLastOpponent();
    }

    private void OnOpponentUnitDie() => m_GamePlayData.KillCount++;

    private void OnAllEnemiesDown()
    {
        if (!m_IsFighting || OpponentControllers.Any(controller => controller.IsActive))
            return;
        if (ExtraRounds is { HasRound: true } rounds)
            rounds.GoNextRound(ClearAndFinishChunk, StartChunk);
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
        foreach (var controller in OpponentControllers)
            controller.ClearUnitsAndStopBrain();
        WinChunk();
    }

    private void OnLoseChunk()
    {
        if (!Level.Config.CanRevive)
        {
            m_OnLose();
            return;
        }
        GameController.Enabled = false;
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
        if (Level.Config.CanRevive)
            m_Screens.OfferRevive(new(StartChunk, m_OnLose, Level.Config.Tag));
    }

    private void FinishChunk()
    {
        if (!m_IsFighting)
            return;
        m_IsFighting = false;
        m_Screens.ShowHand(false);
        m_Screens.SetUltimateCollectorActive(false);
        if (!Level.IsBonusLevel)
            foreach (var controller in OpponentControllers)
                controller.DisableOpponents();
        m_BonusTimer?.Stop();
        GameInput.OnInputDown -= OnFirstTouch;
        Player.SetIgnoreInput(true);
        m_Input.Disable();
        SetDeathTheatrics(false);
        m_OpponentController.CrowdController.onUnitDie -= OnOpponentUnitDie;
        PlayerLine.OnCrossed -= OnLoseChunk;
    }

    private void SetDeathTheatrics(bool on) =>
        Player.CrowdController.DisableDeathTheatrics = m_OpponentController.CrowdController.DisableDeathTheatrics = !on;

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
