namespace Tumbrix.Progression;

/// <summary>The other row of the season's rewards.</summary>
public sealed class SeasonPassRewardDefinition : RewardTypeDefinition
{
    public override ERewardConfigType RewardType => ERewardConfigType.SeasonPremiumPass;
}
