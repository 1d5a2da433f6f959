using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>The level is played: built and peopled on entry, chunk after chunk, and wholly taken down on exit, whatever the way out.</summary>
public sealed class GameplayPlayingState : IState, ISubphaseManager
{
    /// <summary>Units that are made while the level loads.</summary>
    private const int FirstAllies = 120,
        FirstEnemies = 40;

    private readonly GamePlayData m_GamePlayData;
    private readonly GameEventsDispatcher m_Events;
    private readonly Instantiator m_Instantiator;
    private readonly OpponentController m_OpponentController;
    private readonly GameControllerBridge m_Driver;
    private readonly GameplayCamera m_Camera;
    private readonly LevelManager m_LevelManager;
    private readonly ZoningManager m_Zoning;
    private readonly RoundManager m_RoundManager;
    private readonly GameplayRewardsManager m_Rewards;
    private readonly BonusLevelManager m_BonusLevels;
    private readonly LevelProgressionProvider m_Levels;
    private readonly CoinsIncomeManager m_Income;
    private readonly IBattleScreens m_Screens;
    private readonly IPerformanceAdapter m_Performance;

    private readonly LevelReport m_Report;
    private readonly FiniteStateMachine m_Machine = new();
    private readonly ChunkTransitState m_ChunkTransit;
    private readonly ChunkPlayingState m_ChunkPlaying;
    private readonly GameplayPreFailureState m_PreFailure;
    private readonly LevelEndSequenceState m_EndSequence;

    private Action m_OnWin = null!,
        m_OnLose = null!,
        m_OnGoHome = null!;
    private Level m_Level = null!;

    public GameplayPlayingState(
        GamePlayData gamePlayData,
        GameEventsDispatcher events,
        Instantiator instantiator,
        OpponentController opponentController,
        GameControllerBridge driver,
        GameplayCamera camera,
        LevelManager levelManager,
        ZoningManager zoning,
        RoundManager roundManager,
        GameplayRewardsManager rewards,
        BonusLevelManager bonusLevels,
        LevelProgressionProvider levels,
        CoinsIncomeManager income,
        IBattleScreens screens,
        IPerformanceAdapter performance
    )
    {
        m_GamePlayData = gamePlayData;
        m_Events = events;
        m_Instantiator = instantiator;
        m_OpponentController = opponentController;
        m_Driver = driver;
        m_Camera = camera;
        m_LevelManager = levelManager;
        m_Zoning = zoning;
        m_RoundManager = roundManager;
        m_Rewards = rewards;
        m_BonusLevels = bonusLevels;
        m_Levels = levels;
        m_Income = income;
        m_Screens = screens;
        m_Performance = performance;
        m_Report = instantiator.New<LevelReport>(gamePlayData);

        m_ChunkTransit = instantiator.New<ChunkTransitState>(this);
        m_ChunkPlaying = instantiator.New<ChunkPlayingState>(this, gamePlayData);
        m_PreFailure = instantiator.New<GameplayPreFailureState>();
        m_EndSequence = instantiator.New<LevelEndSequenceState>(this, gamePlayData);
        m_ChunkTransit.OnStartDone = () => m_Machine.SetCurrentState(m_ChunkPlaying);
        m_ChunkPlaying.SetTransitions(
            OnLastChunk,
            onLose: () => m_Machine.SetCurrentState(m_PreFailure),
            onTransit: () => m_Machine.SetCurrentState(m_ChunkTransit)
        );
        m_PreFailure.OnContinue = () => Finish(EndGameReason.Fail, m_OnLose);
        m_EndSequence.OnFinish = WinGame;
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
        m_Level = m_LevelManager.GenerateLevel(m_Instantiator, round.LevelIndex + 1, round.LevelConfig, round.RivalMetaProgress);
        m_Zoning.Load(showEnvironments: !m_Level.UsePlatformSetupSystem);
        m_Level.SetPlayerController(m_Instantiator.Create<HumanPlayerController>(m_Level.Root));

        m_OpponentController.Initialize(m_Level);
        m_Level.ApplyToAllOpponents(controller => controller.Initialize(m_Level));
        // The units' numbers are made from the speeds in force now, so those of this mode come first.
        UnitSpeedConfigurations.CurrentName = round.LevelConfig.LevelGameMode switch
        {
            GameMode.MultiFaction => "MultiFaction_Specific",
            GameMode.AI => "AI_Specific",
            _ => GeneralSettings.CurrentUnitSpeedConfiguration,
        };
        m_Driver.ApplyMobParameters(round.MobsConfiguration, m_Income.UseMobSpecialDamageToStructures());
        m_Driver.ApplyChampionsConfig(round.ChampionsConfig);
        m_Driver.WarmPools(FirstAllies, FirstEnemies);
        foreach (var opponent in m_Level.GetOpponents())
            opponent.Preload();

        m_Screens.OpenGame(new(() => Finish(EndGameReason.GoHome, m_OnGoHome), m_Level.IsBonusLevel));
        var player = m_Level.PlayerController;
        m_Camera.SetTarget(player.Transporter, player.Cannon.MovingElement);
        // What loading has left behind goes now, and not in the middle of the fight. Older garbage is collected beside the frames anyway.
        GC.Collect(1);
        m_Machine.SetCurrentState(m_ChunkTransit);
        m_Report.Begin(round.LevelIndex, round.LevelConfig.LevelGameMode, [.. m_Level.LevelChunks.Select(chunk => chunk.Link.Name!)]);
    }

    public void OnExit()
    {
        m_Machine.Stop();
        m_Screens.CloseGame();
        ChangeSubPhase(GameSubPhase.NONE);
        GameController.DespawnAllUnitsInstantly();
        m_OpponentController.DeInitialize();
        m_Level.ApplyToAllOpponents(controller => controller.DeInitialize());
        m_Level.ClearActiveLevelElements();
        EndLevel();
        m_Performance.ApplyMenuSettings();
    }

    private void OnLastChunk()
    {
        if (m_Level.IsEndLevelSequenceChunk)
            m_Machine.SetCurrentState(m_EndSequence);
        else
            WinGame();
    }

    private void WinGame() => Finish(EndGameReason.Success, m_OnWin);

    private void Finish(EndGameReason reason, Action transition)
    {
        m_GamePlayData.EndGameReason = reason;
        transition();
    }

    private void EndLevel()
    {
        m_Report.End();
        if (m_Level.IsBonusLevel)
        {
            m_BonusLevels.ResetBonusLevelFlag();
            if (m_GamePlayData.EndGameReason == EndGameReason.Success)
                PayChests();
        }
        m_Report.AdvancePlayer(m_Level.IsBonusLevel, mustBeWon: m_Levels.GetSequenceMode() == ProgressionSequenceMode.LinearNoSkip);
    }

    private void PayChests()
    {
        foreach (var chest in m_Level.Root.AllBelow(new List<BonusLevelChest>(), inactive: true))
        {
            m_Rewards.AddCoins(chest.Coin, notifyCoinsChange: true);
            m_GamePlayData.KillCount += chest.Coin;
        }
    }
}
