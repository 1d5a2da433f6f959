/*
 * Checks how a champion's health follows from his level, and from which level a skill is enabled.
 */
using Tumbrix.Battle;

namespace Tumbrix.Tests;

public sealed class ChampionParametersTests
{
    /// <summary>
    /// Level 1 and anything below give the base health. Each further level multiplies once, so
    /// level 3 gives 100 * 1.1 * 1.1 = 121. In single precision 55 * 1.1 is exactly 60.5, which
    /// rounds to the even 60.
    /// </summary>
    [Theory]
    [InlineData(100, -3, 100)]
    [InlineData(100, 1, 100)]
    [InlineData(100, 2, 110)]
    [InlineData(100, 3, 121)]
    // In double precision 61.
    [InlineData(55, 2, 60)]
    public void Numbers_grow_with_each_level_above_the_first(int start, int level, int health)
    {
        var parameters = new ChampionConfig { BaseHealth = start, HealthMultiplier = 1.1f }.GetChampionParameters(level);
        Assert.Equal((health, 9999, 10), (parameters.Health, parameters.DamageToUnits, parameters.CannonRequiredChargeToShootChampion));
    }

    /// <summary>
    /// The unlock level itself already counts, and a skill without progression ignores the level.
    /// </summary>
    [Theory]
    [InlineData(false, 0, true)]
    [InlineData(true, 4, false)]
    [InlineData(true, 5, true)]
    public void A_skill_that_grows_must_be_unlocked(bool grows, int level, bool enabled) =>
        Assert.Equal(enabled, new ChampionSkillVisualDefinition { HasProgression = grows, UnlockLevel = 5 }.Enabled(level));
}
