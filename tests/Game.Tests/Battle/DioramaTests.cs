/*
 * Checks the arithmetic of building dioramas, with a small configuration shared by all tests. The
 * factory makes a diorama at a given position, and the tests then add or steal resources and
 * compare index, segment and spent amount.
 */
using Tumbrix.Meta;

namespace Tumbrix.Tests;

public sealed class DioramaTests
{
    /// <summary>
    /// The costs add up to 400, 100 and 5, and the last diorama, of 500, is the one still to come.
    /// </summary>
    private static readonly DioramaConfigProvider s_Provider = new(
        new([new([100, 100, 100, 100], false), new([10, 20, 30, 40], false), new([1, 1, 1, 1, 1], false)], new([500], true))
    );
    private static readonly DioramaFactory s_Factory = new(s_Provider);

    [Fact]
    public void Segments_are_numbered_through_all_dioramas()
    {
        Assert.Equal(9, s_Provider.TotalSegmentIndex(2, 1));
        // Totals count segments from one: 1 to 4 lie in the first diorama, 5 to 8 in the second,
        // and 0 lies before them all.
        Assert.Equal([-1, 0, 0, 1, 1, 2], new[] { 0, 1, 4, 5, 8, 9 }.Select(s_Provider.GetDioramaIndexFromTotalSegment));
        Assert.Equal(400 + 10 + 20, s_Provider.GetResourcesNeeded(1, 2));
        Assert.True(s_Provider.DoDioramaExists(2));
        Assert.True(s_Provider.GetDioramaConfiguration(3).IsComingSoon);
    }

    [Fact]
    public void Bricks_flow_on_into_the_next_diorama()
    {
        var diorama = s_Factory.CreateDiorama(0, 3, 40, false, 0);
        var heard = new List<string>();
        diorama.OnSegmentCompleted.Listen(new(), d => heard.Add($"segment {d.DioramaIndex}.{d.DioramaSegmentIndex}"));
        diorama.OnDioramaCompleted.Listen(new(), d => heard.Add($"diorama {d.DioramaIndex}"));
        diorama.OnDioramaInitialized.Listen(new(), d => heard.Add($"new {d.DioramaIndex}"));
        // What is built beyond this diorama is no part of its construction.
        Assert.Equal([new(3, 60, 1)], diorama.ShareOut(60 + 10 + 5));
        // 60 completes the last segment of 100, 10 the first of the next diorama, and 5 stay in
        // its second. ShareOut before it must not have moved anything.
        diorama.IncrementProgress(60 + 10 + 5, s_Provider);
        Assert.Equal(["segment 0.3", "diorama 0", "new 1", "segment 1.0"], heard);
        Assert.Equal((1, 1, 5), (diorama.DioramaIndex, diorama.DioramaSegmentIndex, diorama.DioramaSegmentSpentResources));
        // The third value is how full the segment gets: (5 + 15) / 20 = 1, then 15 / 30 = 0.5.
        Assert.Equal([new(1, 15, 1), new(2, 15, 0.5f)], diorama.ShareOut(30));
    }

    /// <summary>
    /// Stealing 130 takes the 20 spent, the 100 of segment 1 and 10 of segment 0, which leaves 90.
    /// It stops at zero, and where nothing was built, nothing is damaged.
    /// </summary>
    [Theory]
    [InlineData(2, 20, 120, 1, 0, true)]
    [InlineData(2, 20, 130, 0, 90, true)]
    [InlineData(1, 5, 9999, 0, 0, true)]
    [InlineData(0, 0, 50, 0, 0, false)]
    public void An_attack_steps_back_within_the_diorama(int segment, int spent, int stolen, int segmentAfter, int spentAfter, bool damaged)
    {
        var diorama = s_Factory.CreateDiorama(0, segment, spent, false, 0);
        diorama.DecreaseProgress(stolen);
        Assert.Equal((segmentAfter, spentAfter, damaged), (diorama.DioramaSegmentIndex, diorama.DioramaSegmentSpentResources, diorama.IsDamaged));
    }

    /// <summary>
    /// Too high a segment becomes the last one, and too high an amount stays one short of its cost,
    /// as 100 would complete it. Negative values become 0.
    /// </summary>
    [Theory]
    [InlineData(0, 7, 500, 0, 3, 99)]
    [InlineData(-1, -1, -1, 0, 0, 0)]
    public void A_position_that_does_not_fit_is_mended(int index, int segment, int spent, int mendedIndex, int mendedSegment, int mendedSpent)
    {
        var diorama = s_Factory.CreateDiorama(index, segment, spent, false, 0);
        Assert.Equal(
            (mendedIndex, mendedSegment, mendedSpent),
            (diorama.DioramaIndex, diorama.DioramaSegmentIndex, diorama.DioramaSegmentSpentResources)
        );
    }
}
