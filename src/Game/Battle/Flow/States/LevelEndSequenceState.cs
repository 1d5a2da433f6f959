using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>The last chunk is won, and the crowd storms the enemy's base for bricks.</summary>
public sealed class LevelEndSequenceState(
    ISubphaseManager subphases,
    GamePlayData gamePlayData,
    EndLevelSequenceRewardsCollector rewards,
    LevelManager levels,
    OpponentController opponentController,
    TimeScaleManager time,
    IRemoteConfig remote,
    ITruePvp pvp,
    IEmojiMenu emojis,
    LobbarGravlo ads,
    IBannerNoAds noAds,
    Celebration celebration,
    IBattleScreens screens
) : IState
{
    private const float SlowScale = 0.25f,
        BackToNormal = 0.9f;

    private DioramaObstacle? m_DioramaObstacle;

    public Action OnFinish { get; set; } = null!;

    public void OnEnter()
    {
        subphases.ChangeSubPhase(GameSubPhase.ROUND_CELEBRATION);
        SetDeathTheatrics(true);
        var config = remote.Get<EndLevelSequenceConfig>();
        var level = levels.CurrentLevel!;
        if (pvp.IsFeatureEnabled && pvp.CurrentRival is { } attacked && !level.IsBossLevel)
        {
            ads.HideBanner();
            noAds.Hide();
            emojis.Open(attacked.UserProfile.Name ?? "", pvp.SelectEmoji);
        }
        screens.OnEndLevelSequenceStarted();
        m_DioramaObstacle = level.DioramaObstacle;
        bool isShielded = m_DioramaObstacle is { IsShielded: true };
        rewards.InitRewards(
            m_DioramaObstacle is null ? ERewardMode.NoDiorama
                : isShielded ? ERewardMode.DioramaShield
                : ERewardMode.Diorama,
            config.GetEndBarResourcesByGameMode(level.Config.LevelGameMode)
        );
        if (m_DioramaObstacle is not null)
        {
            m_DioramaObstacle.OnShieldBroken += OnShieldBroken;
            m_DioramaObstacle.OnEndLevelSequenceStarted();
        }
        level.EnableFinalStepBaseTargetCamera();
        // The last blow is seen slowly.
        time.AnimateToTimeScale(SlowScale, 0);
        time.AnimateToTimeScale(1, BackToNormal);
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
        emojis.Close();
        SetDeathTheatrics(false);
        rewards.DeInitRewards();
        if (m_DioramaObstacle is not null)
            m_DioramaObstacle.OnShieldBroken -= OnShieldBroken;
        m_DioramaObstacle = null;
    }

    private void OnShieldBroken()
    {
        pvp.OnOpponentShieldBroken();
        gamePlayData.ShieldsDestroyed++;
    }

    private void OnSequenceEnds()
    {
        foreach (var opponent in levels.CurrentLevel!.GetOpponents())
            opponent.FallAfterStorm();
        celebration.BurstCrowd();
        levels.ClearLevel();
        screens.HideEndSequence(OnFinish);
    }

    private void SetDeathTheatrics(bool on) =>
        levels.CurrentLevel!.PlayerController.CrowdController.DisableDeathTheatrics = opponentController.CrowdController.DisableDeathTheatrics = !on;
}
