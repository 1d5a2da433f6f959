/*
 * Compares the player's wins and rank with the reward table, adds up what the reached rows give
 * and hands it out. Two reached rows with 50 and 100 of one kind become a single reward of 150, or
 * 300 after a team win.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>Every row that the player has reached pays, and twice when his team has won.</summary>
public sealed class MobWarsRewardsManager(MobWarsDataManager data, MobWarsSettings settings, RewardsManager rewards)
{
    public bool HasTeamWon => War.PlayerTeam != ETeam.None && War.GetWinnerTeam() == War.PlayerTeam;
    private MobWarsEventData War => data.MobWarsEventData;

    public bool IsRewardUnlock(MobWarsReward reward) =>
        War.PlayerTeam != ETeam.None
        && (reward.Type == MobWarsReward.EType.Win ? War.PlayerWins >= reward.Condition : War.PlayerRank <= reward.Condition);

    /// <summary>One of each kind.</summary>
    public List<RewardDefinition> GetUnlockedRewards() =>
        [
            .. settings
                .RewardsConfig.Rows.Where(IsRewardUnlock)
                .SelectMany(row => row.Rewards)
                .GroupBy(reward => reward.RewardTypeDef)
                .Select(kind => new RewardDefinition(kind.Key, kind.Sum(reward => reward.Amount) * (HasTeamWon ? 2 : 1))),
        ];

    /// <summary>
    /// Keeps no record of having paid; MobWarsManager.CollectRewards calls it only in the Finished
    /// state and marks the war collected afterwards.
    /// </summary>
    public void CollectRewards() => GetUnlockedRewards().ForEach(reward => rewards.GiveReward(reward, EGameLocation.mob_wars));
}
