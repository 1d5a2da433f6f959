/*
 * Checks that a mob's health and push power are start × multiplier^(level − 1), worked out in
 * single precision and rounded half to even.
 */
using Tumbrix.Battle;

namespace Tumbrix.Tests;

public sealed class MobParametersTests
{
    /// <summary>
    /// 10 × 1.25 = 12.5 falls to 12 while 11 × 0.5 = 5.5 rises to 6, and level 1 leaves the start
    /// as it is.
    /// </summary>
    [Theory]
    [InlineData(10, 1.25f, 1, 10)]
    [InlineData(10, 1.25f, 2, 12)]
    [InlineData(10, 1.25f, 3, 16)]
    [InlineData(9, 0.5f, 2, 4)]
    [InlineData(11, 0.5f, 2, 6)]
    // In double precision these are 61, 655 and 569447.
    [InlineData(55, 1.1f, 2, 60)]
    [InlineData(55, 1.1f, 27, 656)]
    [InlineData(55, 1.1f, 98, 569448)]
    public void NumbersGrowWithTheLevelAndHalvesGoToTheEvenNeighbour(int start, float multiplier, int level, int expected)
    {
        var mob = new MobConfig
        {
            BaseHealth = start,
            HealthMultiplier = multiplier,
            BasePushPower = start,
            PushPowerMultiplier = multiplier,
        };
        var parameters = mob.GetMobParameters(level);
        Assert.Equal((expected, expected, level), (parameters.Health, parameters.PushPower, parameters.Level));
    }
}
