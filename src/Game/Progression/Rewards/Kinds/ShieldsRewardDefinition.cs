namespace Tumbrix.Progression;

/// <summary>Each turns one attack on the player's base away.</summary>
public sealed class ShieldsRewardDefinition : RewardTypeDefinition
{
    public override ERewardConfigType RewardType => ERewardConfigType.Shields;
}
