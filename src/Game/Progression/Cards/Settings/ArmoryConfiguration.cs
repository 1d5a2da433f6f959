namespace Tumbrix.Progression;

/// <summary>What can be turned about the cards from outside.</summary>
public sealed class ArmoryConfiguration
{
    /// <summary>What a cannon at its last level adds to the difficulty of the enemy's waves.</summary>
    public float CannonDifficultyAdditionMaxLevel = 8,
        TripleCannonDifficultyAdditionMaxLevel = 40;

    public string EconomyConfigId = "Default",
        CardsPackConfigId = "Default";
}
