using Tumbrix.Progression;

namespace Tumbrix.Meta;

using Cost = JobCostDefinition.EType;

/// <summary>What a job asks for. Only bricks and coins are taken here: experience goes with the new level, and cards where they are picked.</summary>
public sealed class JobCosts(Building building, JobConfig config, CityModel city, CurrencyManager currency, ArmoryManager armory)
{
    public bool CheckAllCosts() => config.Costs.All(HaveCost);

    public bool HaveCost(JobCostDefinition cost) =>
        cost.Type switch
        {
            Cost.Xp => building.Xp >= cost.Amount,
            Cost.Coins => currency.Coins >= cost.Amount,
            Cost.Resources => city.Bricks >= cost.Amount,
            Cost.TownHallLevel => city.TownHallLevel >= cost.Amount,
            _ => armory.HasCardsAmount(cost.Amount),
        };

    public void RemoveCosts(EGameLocation location)
    {
        foreach (var (type, amount) in config.Costs)
        {
            if (type == Cost.Resources)
                city.SpendBricksInBuilding(amount, building, location);
            else if (type == Cost.Coins)
                currency.RemoveCoins(amount, location, building.Id.ToString());
        }
    }
}
