using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>The level is lost; what was won before is kept.</summary>
public sealed class GameplayFailureState(
    GameEventsDispatcher events,
    RoundManager rounds,
    GameplayRewardsManager rewards,
    GameplayCollectedBricks bricks,
    ITruePvp pvp,
    LevelManager levels,
    IBattleScreens screens,
    LobbarGravlo ads,
    IRemoteConfig remote,
    ResourcesCollectors collectors
) : IState
{
    public Action OnHomeButtonPressed { get; set; } = null!;

    public void OnEnter()
    {
        events.SetPhase(GamePhase.FAILURE);
        screens.OpenLose(
            new()
            {
                GameMode = rounds.CurrentRound!.LevelConfig.LevelGameMode,
                ResourcesReward = bricks.CollectedResources,
                CoinsReward = rewards.EarnedCoins,
                ExtraRewards = collectors.GetCollectedResources(),
                PvpAttackType = pvp.IsFeatureEnabled ? pvp.CurrentAttackType : TruePvpAttackType.None,
                OnHomeButtonPressed = OnHomeButtonPressed,
                OnPresentedCallback = levels.DestroyLevel,
            }
        );
    }

    public void OnExit()
    {
        if (!remote.Get<SkipAdsOnLose>().Enabled)
            ads.ShowInterstitial(null, "GoHome");
    }
}

/// <summary>Remote record: no advertisement after a lost level.</summary>
public sealed class SkipAdsOnLose
{
    public bool Enabled;
}
