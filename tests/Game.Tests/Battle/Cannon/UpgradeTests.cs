/*
 * Checks the price and value tables of upgrades, the buying of steps, and how a step stored on the
 * device is combined with the one in the player's data. Apart from the last, these are plain
 * calculations on data objects. The headless run is started for every test and closed after it,
 * though no test uses it directly.
 */
using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Tests;

public sealed class UpgradeTests : IDisposable
{
    private readonly Headless m_Run = Headless.Start();

    public void Dispose() => m_Run.Dispose();

    /// <summary>
    /// Each row holds the data, the prices and the values from step 0 on, and the last step. The
    /// lists may be short: only the steps they name are checked. By default the price grows by 7
    /// percent and loses its fraction: 114.49 gives 114.
    /// </summary>
    public static TheoryData<IncrementalData, int[], float[], int> Tables =>
        new()
        {
            { new(), [100, 107, 114, 122], [1, 2, 3, 4], 249 },
            {
                new() { MaxStep = 12 },
                [100, 107],
                [1, 2],
                12
            },
            {
                new DMIncrementalData
                {
                    // The multiplier shrinks with each step: 100 * 1.2 = 120, * 1.15 = 138, * 1.1
                    // = 151.8, shown as 151. It does not shrink without end, as 1.05 would give
                    // only 159 for the last price.
                    PriceMultiplier = 1.2f,
                    PriceMultiplierDecrease = 0.05f,
                    MaxStep = 5,
                },
                [100, 120, 138, 151, 163],
                [1],
                5
            },
            {
                new DMIncrementalData
                {
                    // Fixed prices replace the first two steps only. The third is 138 as in the
                    // row above, so it is not reckoned from the 80 before it.
                    PriceMultiplier = 1.2f,
                    PriceMultiplierDecrease = 0.05f,
                    MaxStep = 5,
                    FixedPrices = [50, 80],
                },
                [50, 80, 138],
                [1],
                5
            },
            {
                new EvolutiveIncrementalData
                {
                    // Up to step 5 the value runs evenly from 0 to 10, and after that each step
                    // adds 2, so step 6 gives 12.
                    BaseValue = 0,
                    EvolutionEndValue = 10,
                    EvolutionEndStep = 5,
                    ValueIncrementationPerStep = 2,
                },
                [100],
                [0, 2, 4, 6, 8, 10, 12],
                249
            },
        };

    [Theory]
    [MemberData(nameof(Tables))]
    public void PricesValuesAndTheLastStep(IncrementalData data, int[] prices, float[] values, int maxStep)
    {
        Assert.Equal(prices, prices.Select((_, step) => data.GetPriceAtStep(step)));
        // Rounded to three places, since floats are compared exactly here.
        Assert.Equal(values, values.Select((_, step) => MathF.Round(data.GetValueAtStep(step), 3)));
        Assert.Equal(maxStep, data.GetMaxStep());
    }

    [Fact]
    public void AStepIsBoughtOnlyWithEnoughCoinsAndNeverPastTheLast()
    {
        var data = new IncrementalData { MaxStep = 1 };
        // A cost of 0 means that nothing can be bought: one coin short gives 0, the exact price
        // gives 100.
        Assert.Equal((0, 100), (data.GetCost(99), data.GetCost(100)));
        data.IncrementStep();
        data.IncrementStep();
        // The second increment is ignored at the last step, and there the cost is 0 however many
        // coins there are.
        Assert.Equal((1, 0), (data.GetCurrentStep(), data.GetCost(9999)));
    }

    [Theory]
    [InlineData(3, 5, 5)]
    [InlineData(7, 5, 7)]
    public void AStepOfAnOlderGameStillCounts(int onDevice, int inPlayerData, int expected)
    {
        var player = new PlayerData();
        var data = new IncrementalDataServerPersisted { Key = IncrementalDataServerPersisted.ArmoryChargeSpeedKey };
        data.SetDependencies(player);
        // The device's step is stored first. SetStep then writes its own number to the player's
        // data, and reading gives the larger of the two: 5 for 3 and 5, 7 for 7 and 5.
        Prefs.Set(data.Key, onDevice);
        data.SetStep(inPlayerData);
        Assert.Equal((inPlayerData, expected), (player.ChargeSpeedPercentageLevel, data.GetCurrentStep()));
    }
}
