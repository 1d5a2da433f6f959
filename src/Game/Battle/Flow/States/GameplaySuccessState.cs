/*
 * Opens the victory screen with what LevelWinnings describes, and on the way out shows an
 * interstitial unless the winnings were multiplied.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Battle;

/// <summary>The level is won, and its rewards are shown.</summary>
public sealed class GameplaySuccessState(
    GameEventsDispatcher events,
    LevelWinnings winnings,
    GameplayRewardsManager rewards,
    LevelManager levels,
    BattleScreens screens,
    LobbarGravlo ads,
    ProgressionManager progression,
    GameUnlocks unlocks
) : IState
{
    public Action OnHomeButtonPressed { get; set; } = null!;

    public void OnEnter()
    {
        events.SetPhase(GamePhase.SUCCESS);
        // While unlocks are disabled the multiplier is offered at every level; otherwise from the
        // minimum level on, so with a minimum of 5 it is missing at level 4 and there at 5.
        bool offersMultiplier = !unlocks.IsEnabled || progression.Level >= unlocks.MultiplierMinLevel;
        screens.OpenSuccess(winnings.DescribeVictory(offersMultiplier, onPresented: levels.DestroyLevel, OnHomeButtonPressed));
        rewards.KeepRecords();
    }

    /// <summary>Who has just watched a video sees no further advertisement.</summary>
    public void OnExit()
    {
        if (!winnings.IsMultiplied)
            ads.ShowInterstitial(null, "GoHome");
    }
}
