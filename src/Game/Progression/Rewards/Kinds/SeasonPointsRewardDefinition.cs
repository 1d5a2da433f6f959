namespace Tumbrix.Progression;

/// <summary>They lead up the season's steps.</summary>
public sealed class SeasonPointsRewardDefinition : RewardTypeDefinition
{
    public override ERewardConfigType RewardType => ERewardConfigType.SeasonPoints;
}
