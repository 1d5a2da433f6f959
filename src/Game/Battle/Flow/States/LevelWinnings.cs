/*
 * Puts together what the result screens show after a level: coins, bricks, shields, booster packs
 * and extra resources, read from the services that hold them. Settle closes the level's accounts
 * and applies an attack's bonus. DescribeVictory and DescribeDefeat read the totals when they are
 * called, so Settle belongs before them. The victory screen also gets ApplyRewardMultiplier as a
 * callback, which works later on the extra rewards that DescribeVictory kept.
 */
using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Battle;

/// <summary>Gathers what a level has brought in for the screen of its result, and multiplies it after a victory.</summary>
public sealed class LevelWinnings(
    RoundManager rounds,
    GameplayRewardsManager rewards,
    GameplayCollectedBricks bricks,
    ResourcesCollectors collectors,
    ArmoryBoosterPackController packs,
    IPlayerShields shields,
    ITruePvp pvp,
    UnpaidWinnings unpaid
)
{
    private IReadOnlyList<CollectedResourceReward> m_ExtraRewards = [];

    public bool IsMultiplied { get; private set; }

    private GameMode Mode => rounds.CurrentRound!.LevelConfig.LevelGameMode;

    private TruePvpAttackType Attack => pvp.IsFeatureEnabled ? pvp.CurrentAttackType : TruePvpAttackType.None;

    /// <summary>
    /// 1 stands for no bonus. Settle multiplies the bricks only from 2 upwards, so 1 leaves them as
    /// they were.
    /// </summary>
    private float AttackBonus => Attack == TruePvpAttackType.None ? 1 : pvp.GetRewardMultiplier(Attack);

    /// <summary>The chests of a bonus level. Answers their coins.</summary>
    public int TakeChests(Level level)
    {
        // Inactive nodes are searched too, so a chest that is switched off still counts. Without
        // chests the sum is 0.
        int coins = level.Root.AllBelow(new List<BonusLevelChest>(), inactive: true).Sum(chest => chest.Coin);
        rewards.AddCoins(coins, notifyCoinsChange: true);
        return coins;
    }

    /// <summary>From now on the player is owed what he has won, and what a storm adds. A revenge and a counter-attack get their bonus here.</summary>
    public void Settle(GamePlayData level, bool isBonusLevel)
    {
        rewards.OnLevelEnd(isBonusLevel);
        if (level.EndGameReason == EndGameReason.Success && AttackBonus >= 2)
            bricks.ApplyMultiplier(AttackBonus, EGameLocation.revenge);
        // Comes after the bonus, so that the debt is noted when the bricks have already been
        // multiplied.
        if (level.ShouldGiveCommitRewards)
            unpaid.Note(level);
    }

    public SuccessScreenProperties DescribeVictory(bool offersMultiplier, Action onPresented, Action onHome)
    {
        // Clears what an earlier victory left; only ApplyRewardMultiplier sets it again.
        IsMultiplied = false;
        // Kept in a field because the multiplier is applied later, from the screen, and must work
        // on the same rewards that were shown.
        m_ExtraRewards = collectors.GetCollectedResources();
        return new()
        {
            GameMode = Mode,
            ResourcesReward = bricks.CollectedResources,
            CoinsReward = rewards.EarnedCoins,
            ShieldsReward = shields.ShieldsCollected,
            BoosterPacksReward = packs.CollectedBoosterPacks,
            ExtraRewards = m_ExtraRewards,
            IsMultiplierMinigameEnabled = offersMultiplier,
            BonusRewardMultiplier = (int)AttackBonus,
            PvpAttackType = Attack,
            HasNewBrickLootRecord = rewards.HasNewBricksRecord,
            HasNewCoinsLootRecord = rewards.HasNewCoinsRecord,
            OnWatchedMiniGameRv = ApplyRewardMultiplier,
            OnHomeButtonPressed = onHome,
            OnPresentedCallback = onPresented,
        };
    }

    public LoseScreenProperties DescribeDefeat(Action onPresented, Action onHome) =>
        new()
        {
            GameMode = Mode,
            ResourcesReward = bricks.CollectedResources,
            CoinsReward = rewards.EarnedCoins,
            ExtraRewards = collectors.GetCollectedResources(),
            PvpAttackType = Attack,
            OnHomeButtonPressed = onHome,
            OnPresentedCallback = onPresented,
        };

    private GameplayRewardsManager.Rewards ApplyRewardMultiplier(float multiplier)
    {
        IsMultiplied = true;
        var multiplied = rewards.GiveMinigameReward(multiplier, m_ExtraRewards);
        // A note taken in Settle dates from before this multiplier, so the debt is noted anew once
        // the reward has been raised.
        unpaid.NoteAgain();
        return multiplied;
    }
}
