/*
 * Checks the number helpers at their edges: rounding, angles, directions, stable sorting, dates,
 * hashes and random ranges. Each test calls the helpers directly and needs no running engine.
 */
namespace Tumbrix.Engine.Tests;

public class NumTests
{
    /// <summary>
    /// Values too large stop at int.MaxValue, and NaN gives 0. As a float, 55 * 1.1f is exactly
    /// 60.5 and so a true half, giving 60 or 61; worked out in double it would lie just above and
    /// give 61 both times.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0, 1)]
    [InlineData(1.5f, 2, 2)]
    [InlineData(-2.5f, -2, -3)]
    [InlineData(1e20f, int.MaxValue, int.MaxValue)]
    [InlineData(float.NaN, 0, 0)]
    [InlineData(55 * 1.1f, 60, 61)]
    public void RoundsHalvesAsAsked(float value, int even, int away) => Assert.Equal((even, away), (Num.Round(value), Num.RoundAway(value)));

    [Fact]
    public void AnglesTakeTheShortWay()
    {
        Assert.Equal(-20, Num.DeltaAngle(10, 350), 3);
        // The short way from 355 to 20 is +25, cut to 10; the result is not wrapped back to 5.
        Assert.Equal(365, Num.TurnTowards(355, 20, 10), 3);
        Assert.Equal(90, Num.SignedAngle(Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY), 3);
        Assert.Equal(-90, Num.SignedAngle(Vector2.UnitY, Vector2.UnitX), 3);
        // Vectors this short count as having no direction, so the angle is 0 although they are at
        // right angles.
        Assert.Equal(0, Num.Angle(Vector3.UnitX * 1e-9f, Vector3.UnitZ * 1e-9f));
        Assert.Equal(350, Num.Repeat(-10, 360));
        // Runs up to 3 and back again, so 5 is 2 * 3 - 5 = 1.
        Assert.Equal(1, Num.PingPong(5, 3));
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(0, 1, 0)]
    [InlineData(0.3f, -0.4f, -0.2f)]
    public void LooksAlongADirection(float x, float y, float z)
    {
        var turn = Num.Look(new(x, y, z), Quaternion.Identity);
        Assert.True(Vector3.Distance(Vector3.Transform(Vector3.UnitZ, turn), Num.Unit(new Vector3(x, y, z))) < 1e-4f);
        // A zero vector has no direction, so the second argument comes back unchanged.
        Assert.Equal(turn, Num.Look(Vector3.Zero, turn));
    }

    [Fact]
    public void SortingKeepsEqualOnesInOrder()
    {
        foreach (int count in new[] { 40, 400 })
        {
            // Only five different keys come up (0, 2, 4, 1, 3 and again), so there are many ties,
            // and Place shows whether they kept their order.
            var list = Enumerable.Range(0, count).Select(i => (Key: i * 7 % 5, Place: i)).ToList();
            list.StableSort((a, b) => a.Key.CompareTo(b.Key));
            Assert.Equal(list.OrderBy(x => x.Key).ThenBy(x => x.Place), list);
        }
    }

    [Fact]
    public void DatesStopAtTheEndsOfTime()
    {
        // DateTime's own Add would throw here.
        Assert.Equal(DateTime.MaxValue, new DateTime(2026, 1, 1).Plus(TimeSpan.MaxValue));
        Assert.Equal(DateTime.MinValue, new DateTime(2026, 1, 1).Plus(TimeSpan.MinValue));
        Assert.Equal(-2128831035, Num.StableHash(""));
        // The constant is above int.MaxValue and needs unchecked to compile. Fixed numbers are
        // expected because, unlike string.GetHashCode, this hash must be the same in every
        // process.
        Assert.Equal(unchecked((int)0xE40C292C), Num.StableHash("a"));
    }

    [Fact]
    public void RandomNumbersKeepTheirBounds()
    {
        var rng = new Rng(7);
        var seen = new HashSet<int>();
        for (int i = 0; i < 2000; i++)
        {
            // The bounds may come in either order. NextIntTo can return both of them, NextInt
            // leaves out the upper one.
            seen.Add(rng.NextIntTo(3, 1));
            Assert.InRange(rng.NextInt(5, 2), 2, 4);
            Assert.InRange(rng.NextFloat(-2, 2), -2, 2);
            Assert.True(rng.NextInDisc().Length() <= 1.0001f);
        }
        Assert.Equal([1, 2, 3], seen.Order());
        Assert.Equal(4, rng.NextInt(4, 4));
        // Adding one to include the upper bound would overflow an int here.
        Assert.Equal(int.MaxValue, rng.NextIntTo(int.MaxValue, int.MaxValue));
    }
}
