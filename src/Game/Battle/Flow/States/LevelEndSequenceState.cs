/*
 * Plays the storm on the base after the last chunk, from a moment of slow motion to the hidden end
 * bar. OnEnter chooses the reward mode by the diorama and its shield, and then opens the end
 * sequence screen. That screen calls OnSequenceEnds, which fells the opponents, clears the level
 * and passes OnFinish on to the hiding of the screen. OnExit undoes what entry switched on:
 * emojis, death theatrics, rewards and the shield subscription.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>The last chunk is won, and the crowd storms the enemy's base for bricks.</summary>
public sealed class LevelEndSequenceState(
    ISubphaseManager subphases,
    GamePlayData gamePlayData,
    EndLevelSequenceRewardsCollector rewards,
    LevelManager levels,
    LevelStage stage,
    TimeScaleManager time,
    IRemoteConfig remote,
    StormedRival rival,
    Celebration celebration,
    BattleScreens screens
) : IState
{
    private const float SlowScale = 0.25f,
        BackToNormal = 0.9f;

    /// <summary>
    /// Kept from entry to exit so that the handler is removed from the same obstacle it was added
    /// to; null when the level has none.
    /// </summary>
    private DioramaObstacle? m_DioramaObstacle;

    public Action OnFinish { get; set; } = null!;

    public void OnEnter()
    {
        subphases.ChangeSubPhase(GameSubPhase.ROUND_CELEBRATION);
        stage.SetDeathTheatrics(true);
        var config = remote.Get<EndLevelSequenceConfig>();
        var level = stage.Level;
        if (!level.IsBossLevel)
            rival.OfferEmojis();
        screens.OnEndLevelSequenceStarted();
        m_DioramaObstacle = level.DioramaObstacle;
        // False also when there is no diorama, so the screen's Protected is then false too.
        bool isShielded = m_DioramaObstacle is { IsShielded: true };
        rewards.InitRewards(
            m_DioramaObstacle is null ? ERewardMode.NoDiorama
                : isShielded ? ERewardMode.DioramaShield
                : ERewardMode.Diorama,
            config.GetEndBarResourcesByGameMode(level.Config.LevelGameMode)
        );
        if (m_DioramaObstacle is not null)
        {
            // Subscribed before the obstacle is told of the start, so that a shield broken during
            // that call is counted as well.
            m_DioramaObstacle.OnShieldBroken += OnShieldBroken;
            m_DioramaObstacle.OnEndLevelSequenceStarted();
        }
        level.EnableFinalStepBaseTargetCamera();
        // The last blow is seen slowly.
        time.AnimateToTimeScale(this, SlowScale, 0);
        // Follows the instant drop to 0.25 and eases time back to full speed over 0.9.
        time.AnimateToTimeScale(this, 1, BackToNormal);
        screens.OpenEndSequence(
            new()
            {
                Protected = isShielded,
                ShowFortifiedFeedback = config.ShowFortifiedFeedback,
                BarStrengthMultiplierPerBar = config.BarStrengthMultiplierPerBar,
                OnSequenceEnds = OnSequenceEnds,
            }
        );
    }

    public void OnExit()
    {
        rival.CloseEmojis();
        stage.SetDeathTheatrics(false);
        rewards.DeInitRewards();
        if (m_DioramaObstacle is not null)
            m_DioramaObstacle.OnShieldBroken -= OnShieldBroken;
        m_DioramaObstacle = null;
    }

    private void OnShieldBroken()
    {
        rival.LoseShield();
        // GameplayPlayingState settles the level right after entering this state, so shields
        // broken later in the storm are added to data that is already settled.
        gamePlayData.ShieldsDestroyed++;
    }

    private void OnSequenceEnds()
    {
        foreach (var opponent in stage.Level.GetOpponents())
            opponent.FallAfterStorm();
        celebration.BurstCrowd();
        // Done before the screen is hidden, because OnFinish leads on to the win.
        levels.ClearLevel();
        screens.HideEndSequence(OnFinish);
    }
}
