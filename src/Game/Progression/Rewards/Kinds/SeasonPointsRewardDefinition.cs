namespace Tumbrix.Progression;

/// <summary>Points, which lead from tier to tier of the season's track.</summary>
public sealed class SeasonPointsRewardDefinition : RewardTypeDefinition
{
    public override ERewardConfigType RewardType => ERewardConfigType.SeasonPoints;
}
