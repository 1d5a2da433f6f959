using Tumbrix.Core;
using Tumbrix.Shop;

namespace Tumbrix.Battle;

/// <summary>The level is lost; what was won before is kept.</summary>
public sealed class GameplayFailureState(
    GameEventsDispatcher events,
    GameplayRewardsManager rewards,
    LevelWinnings winnings,
    LevelManager levels,
    BattleScreens screens,
    LobbarGravlo ads,
    IRemoteConfig remote
) : IState
{
    public Action OnHomeButtonPressed { get; set; } = null!;

    public void OnEnter()
    {
        events.SetPhase(GamePhase.FAILURE);
        rewards.Close();
        screens.OpenLose(winnings.DescribeDefeat(onPresented: levels.DestroyLevel, OnHomeButtonPressed));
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
