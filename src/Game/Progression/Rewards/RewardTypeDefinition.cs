namespace Tumbrix.Progression;

/// <summary>A kind of thing that the player can be given.</summary>
public abstract class RewardTypeDefinition : UniqueConfig
{
    public abstract ERewardConfigType RewardType { get; }
}
