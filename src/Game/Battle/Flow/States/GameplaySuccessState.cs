using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>The level is won, and its rewards are shown.</summary>
public sealed class GameplaySuccessState(
    GameEventsDispatcher events,
    RoundManager rounds,
    GameplayRewardsManager rewards,
    GameplayCollectedBricks bricks,
    ITruePvp pvp,
    IPlayerShields shields,
    LevelManager levels,
    IBattleScreens screens,
    IWinStreak winStreak,
    LobbarGravlo ads,
    ProgressionManager progression,
    GameUnlocks unlocks,
    ArmoryBoosterPackController packs,
    ResourcesCollectors collectors,
    UnpaidWinnings unpaid
) : IState
{
    private bool m_MultiplyApplied;
    private IReadOnlyList<CollectedResourceReward> m_ExtraRewards = [];

    public Action OnHomeButtonPressed { get; set; } = null!;

    public void OnEnter()
    {
        m_MultiplyApplied = false;
        events.SetPhase(GamePhase.SUCCESS);
        var attack = pvp.IsFeatureEnabled ? pvp.CurrentAttackType : TruePvpAttackType.None;
        float multiplier = attack == TruePvpAttackType.None ? 1 : pvp.GetRewardMultiplier(attack);
        if (multiplier >= 2)
            bricks.ApplyMultiplier(multiplier, EGameLocation.revenge);

        m_ExtraRewards = collectors.GetCollectedResources();
        var level = rounds.CurrentRound!.LevelConfig;
        screens.OpenSuccess(
            new()
            {
                GameMode = level.LevelGameMode,
                ResourcesReward = bricks.CollectedResources,
                CoinsReward = rewards.EarnedCoins,
                ShieldsReward = shields.ShieldsCollected,
                BoosterPacksReward = packs.CollectedBoosterPacks,
                ExtraRewards = m_ExtraRewards,
                IsMultiplierMinigameEnabled = !unlocks.IsEnabled || progression.Level >= unlocks.MultiplierMinLevel,
                BonusRewardMultiplier = (int)multiplier,
                PvpAttackType = attack,
                HasNewBrickLootRecord = rewards.HasNewBricksRecord,
                HasNewCoinsLootRecord = rewards.HasNewCoinsRecord,
                OnWatchedMiniGameRv = ApplyRewardMultiplier,
                OnHomeButtonPressed = OnHomeButtonPressed,
                OnPresentedCallback = levels.DestroyLevel,
            }
        );
        winStreak.HandleGameWin(level.SupportWinStreak);
    }

    /// <summary>Who has just watched a video sees no further advertisement.</summary>
    public void OnExit()
    {
        if (!m_MultiplyApplied)
            ads.ShowInterstitial(null, "GoHome");
    }

    private GameplayRewardsManager.Rewards ApplyRewardMultiplier(float multiplier)
    {
        m_MultiplyApplied = true;
        var multiplied = rewards.GiveMinigameReward(multiplier, m_ExtraRewards);
        unpaid.NoteAgain();
        return multiplied;
    }
}
