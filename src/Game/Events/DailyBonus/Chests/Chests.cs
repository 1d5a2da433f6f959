using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>Gives what is in a chest. That happens before the chest is shown, so a game that ends while it stands there loses nothing.</summary>
public sealed class Chests(RewardsManager rewardsManager, IPlayerStanding standing, ArmoryManager armory)
{
    public List<RewardDefinition> Give(ChestRewardsConfig chest, EGameLocation location) =>
        Give(chest.GetRewards(standing.LeagueId, armory.HighestCardTier), location);

    /// <summary>Answers with those that were something.</summary>
    public List<RewardDefinition> Give(IEnumerable<RewardDefinition?> rewards, EGameLocation location)
    {
        var given = rewards.OfType<RewardDefinition>().Where(reward => reward is { RewardTypeDef: not null, Amount: > 0 }).ToList();
        foreach (var reward in given)
            rewardsManager.GiveReward(reward, location);
        return given;
    }
}
