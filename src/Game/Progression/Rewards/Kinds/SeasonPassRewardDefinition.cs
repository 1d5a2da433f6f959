namespace Tumbrix.Progression;

/// <summary>The season's pass, which opens the premium side of its track.</summary>
public sealed class SeasonPassRewardDefinition : RewardTypeDefinition
{
    public override ERewardConfigType RewardType => ERewardConfigType.SeasonPremiumPass;
}
