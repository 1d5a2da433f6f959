/*
 * Holds the cannon configs and overwrites the difficulty addition of each, with one value for the
 * triple cannon and another for the rest.
 */
using Tumbrix.Progression;

namespace Tumbrix.Battle;

public sealed class CannonConfigs : UniqueConfigsContainer<CannonConfig>
{
    /// <summary>Its burst makes waves harder by another measure.</summary>
    public CannonConfig? TripleCannonConfig;

    public void SetCannonDifficultyAdditionAtMaxCannonLevel(float cannonDifficultyAdditionAtMaxCannonLevel, float tripleCannonDifficultyAddition)
    {
        // Without a TripleCannonConfig no Id matches, so all configs get the general value.
        foreach (var config in Configs)
            config.DifficultyAdditionAtMaxLevel =
                config.Id == TripleCannonConfig?.Id ? tripleCannonDifficultyAddition : cannonDifficultyAdditionAtMaxCannonLevel;
    }
}
