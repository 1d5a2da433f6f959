namespace Tumbrix.Progression;

/// <summary>Tickets that skip a video.</summary>
public sealed class SkipetsRewardDefinition : RewardTypeDefinition
{
    public override ERewardConfigType RewardType => ERewardConfigType.Skipets;
}
