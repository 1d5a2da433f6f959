namespace Tumbrix.Progression;

/// <summary>Every kind of reward that the game knows.</summary>
public sealed class RewardList : Asset
{
    public List<RewardTypeDefinition> Rewards = [];
}
