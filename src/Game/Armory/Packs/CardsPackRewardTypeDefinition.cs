using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>A closed pack of cards.</summary>
public sealed class CardsPackRewardTypeDefinition : RewardTypeDefinition
{
    public bool IsPremiumPack;

    /// <summary>None stands for the best kind that the player has reached, so that one table of rewards serves him for months.</summary>
    public BoosterPackConfig? BoosterPack;

    public override ERewardConfigType RewardType => ERewardConfigType.CardsPack;
}
