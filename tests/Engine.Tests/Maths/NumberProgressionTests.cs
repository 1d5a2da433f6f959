/*
 * Checks the values a NumberProgression gives by level, their rounding to whole numbers, and the
 * search that finds where a function takes a value. Levels count from 1, and level 1 gives the
 * start value.
 */
namespace Tumbrix.Engine.Tests;

public class NumberProgressionTests
{
    public static TheoryData<NumberProgression, int, float> Values =>
        new()
        {
            { NumberProgression.Linear(10, 2.5f), 5, 20 },
            { NumberProgression.Exponential(100, 1.1f), 3, 121 },
            { NumberProgression.ExponentialDecay(0, 10, 5), 6, 6.3212f },
            { NumberProgression.ExponentialDecay(7, 10, 5), 1, 7 },
        };

    [Theory, MemberData(nameof(Values))]
    public void ValuesFollowTheirKind(NumberProgression progression, int level, float value) =>
        Assert.Equal(value, progression.GetValueAtLevel(level), 0.001f);

    /// <summary>
    /// Level 1 adds no step, so the given value itself is rounded: 2.5 goes to 2, 3.5 to 4.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 2), InlineData(3.5f, 4), InlineData(-2.5f, -2), InlineData(2.5001f, 3)]
    public void WholeValuesAreRoundedToEven(float value, int rounded) =>
        Assert.Equal(rounded, NumberProgression.Linear(value, 1).GetIntegerValueAtLevel(1));

    [Fact]
    public void ADecayCanBeMadeToPassThroughTwoPoints()
    {
        // Starts at 0 and has to reach 50 at level 5 and 90 at level 20; the tolerances below are
        // a thousandth of each value.
        var progression = NumberProgression.ExponentialDecay(0, 5, 50, 20, 90);

        Assert.Equal(0, progression.GetValueAtLevel(1));
        Assert.Equal(50, progression.GetValueAtLevel(5), 0.05f);
        Assert.Equal(90, progression.GetValueAtLevel(20), 0.09f);
        Assert.Throws<ArgumentOutOfRangeException>(() => new NumberProgression((ProgressionType)3, 1, 1).GetValueAtLevel(1));
    }

    /// <summary>
    /// With -x a larger x gives a smaller value, so the search must halve its range the other way
    /// round to find 3 between 0 and 10.
    /// </summary>
    [Fact]
    public void TheSearchWorksForFallingFunctionsToo() => Assert.Equal(3, NumberProgression.FindValueByDivideAndConquer(x => -x, -3, 0, 10), 1e-5f);
}
