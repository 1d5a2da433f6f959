/*
 * Pays out a claimed job: defined rewards go through RewardsManager, the others become experience.
 */
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>Gives what a job has earned.</summary>
public sealed class JobRewards(Building building, JobConfig config, CityModel city, RewardsManager rewards)
{
    public void GiveRewards(EGameLocation location)
    {
        string source = building.Id.ToString();
        foreach (var reward in config.Rewards.Where(reward => reward.Amount > 0))
        {
            // Without a definition, Xp goes to the job's own building and any other type to the
            // town hall, whichever building did the work.
            if (reward.RewardDefinition is { } given)
                rewards.GiveReward(given, location, source);
            else
                (reward.Type == JobRewardDefinition.EType.Xp ? building : city.GetBuilding(EBuildingId.TownHall)).AddXp(
                    reward.Amount,
                    location,
                    source
                );
        }
    }
}
