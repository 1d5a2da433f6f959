/*
 * Maps a card's level to a tier, which is an index into the list of configs.
 */
namespace Tumbrix.Progression;

/// <summary>The looks that a card grows through.</summary>
public sealed class CardTierProgressionProfile : Asset
{
    /// <summary>Tier 0 first.</summary>
    public List<CardTierConfig> CardTierConfigs = [];

    public int MaxTier => CardTierConfigs.Count - 1;

    public int TierForLevel(int level)
    {
        int tier = 0;
        // Stops at the first tier not reached, so FirstLevel must ascend: with 1, 5, 10, level 7
        // gives tier 1.
        while (tier + 1 < CardTierConfigs.Count && CardTierConfigs[tier + 1].FirstLevel <= level)
            tier++;
        return tier;
    }
}

public sealed class CardTierConfig
{
    public int FirstLevel = 1;
}
