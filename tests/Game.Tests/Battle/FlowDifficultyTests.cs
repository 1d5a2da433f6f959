/*
 * Checks how a row of wins sets the strength of waves and rivals, how labels change it, and what
 * the end of a level does to the row. Each test sets the wins directly and reads the results;
 * FakeConfig supplies defaults or the one record that turns labels on.
 */
using Tumbrix.Battle;

namespace Tumbrix.Tests;

public sealed class FlowDifficultyTests : IDisposable
{
    private readonly Headless m_Run = Headless.Start();

    public void Dispose() => m_Run.Dispose();

    /// <summary>
    /// More wins don't always mean a greater multiplier: it falls from 1.3 at two wins to 1.2 at
    /// four.
    /// </summary>
    [Theory]
    [InlineData(0, 1f, -4, 0)]
    [InlineData(2, 1.3f, -4, 0)]
    [InlineData(4, 1.2f, -4, 0)]
    [InlineData(5, 1.6f, -4, 0)]
    [InlineData(8, 1.9f, -3, 1)]
    [InlineData(20, 3.1f, -2, 2)]
    [InlineData(29, 4f, -1, 3)]
    public void Waves_and_rival_cards_grow_with_the_wins(int wins, float multiplier, int min, int max)
    {
        var difficulty = new FlowDifficulty(new FakeConfig()) { ConsecutiveWins = wins };
        Assert.Equal(multiplier, difficulty.GetMultiplier(), 5);
        Assert.Equal((min, max), difficulty.GetOpponentCardLevelOffsets());
        Assert.Equal(DifficultyLabel.None, difficulty.GetDifficultyLabel(false));
    }

    [Theory]
    [InlineData(2, DifficultyLabel.Hard, 1.3f, 0, 2)]
    [InlineData(8, DifficultyLabel.SuperHard, 2.2f, 3, 5)]
    public void Labels_choose_the_strength(int wins, DifficultyLabel label, float multiplier, int min, int max)
    {
        var difficulty = new FlowDifficulty(new FakeConfig(new FlowDifficultyConfig { IsLevelLabelingEnabled = true })) { ConsecutiveWins = wins };
        Assert.Equal(multiplier, difficulty.GetMultiplier(), 5);
        Assert.Equal((min, max), difficulty.GetOpponentCardLevelOffsets());
        // The label must be kept before the level ends, because the win changes the row: 2 wins
        // become 3, whose label is Normal, while the last played level still answers Hard.
        difficulty.KeepLabel();
        difficulty.OnLevelEnded(levelIndex: 20, isSuccess: true, isBonusLevel: false);
        Assert.Equal(
            (label, DifficultyLabel.Normal),
            (difficulty.GetDifficultyLabel(isGetLastPlayedLevel: true), difficulty.GetDifficultyLabel(isGetLastPlayedLevel: false))
        );
    }

    /// <summary>
    /// A win at level index 13 leaves the row at 0, and from 14 on it counts. The defeats fit seven
    /// steps back, 10 - 7 = 3, with 0 as the floor for 4. A lost bonus level changes nothing.
    /// </summary>
    [Theory]
    [InlineData(5, 13, true, false, 0)]
    [InlineData(5, 14, true, false, 6)]
    [InlineData(10, 20, false, false, 3)]
    [InlineData(4, 20, false, false, 0)]
    [InlineData(4, 20, false, true, 4)]
    public void A_defeat_takes_steps_back(int wins, int levelIndex, bool won, bool bonus, int after)
    {
        var difficulty = new FlowDifficulty(new FakeConfig()) { ConsecutiveWins = wins };
        difficulty.OnLevelEnded(levelIndex, won, bonus);
        Assert.Equal(after, difficulty.ConsecutiveWins);
    }
}
