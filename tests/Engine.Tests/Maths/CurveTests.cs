/*
 * Checks the curves used for motion: eases, splines and springs. The eases are found by name and
 * sampled at their ends and middle, the spline is measured in equal steps, and the spring is run
 * with different frame times and limits, its speed carried between calls by the caller.
 */
namespace Tumbrix.Engine.Tests;

public class CurveTests
{
    [Fact]
    public void EveryEaseLeadsFromStartToEnd()
    {
        foreach (string name in new[] { "Linear", "InSine", "OutQuad", "InOutCubic", "InQuart", "InOutBack", "OutBounce" })
        {
            Assert.True(Ease.TryParse(name, out var ease));
            Assert.Equal(name, ease.ToString());
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            Assert.Equal(0, ease.At(0.0001f), 2);
            Assert.Equal(1, ease.At(0.9999f), 2);
            // An ease made of two halves must not jump where they meet.
            Assert.Equal(ease.At(0.4999f), ease.At(0.5001f), 2);
        }
        // Linear takes no direction before it, and a direction needs a known shape after it.
        Assert.False(Ease.TryParse("InLinear", out _) || Ease.TryParse("Out3", out _));
        Assert.True(Ease.OutBack.At(0.6f) > 1.05f);
    }

    [Fact]
    public void SplineRunsEvenly()
    {
        // The gaps between these points are about 1, 5.4 and 3.2 long, so even steps along the
        // road can't come from the points' own spacing.
        var road = new Spline(new(0, 0, 0), new(0, 0, 1), new(2, 0, 6), new(3, 0, 9));
        float least = 100,
            most = 0;
        for (int i = 0; i < 20; i++)
        {
            float way = Vector3.Distance(road.Point(i / 20f), road.Point((i + 1) / 20f));
            least = MathF.Min(least, way);
            most = MathF.Max(most, way);
        }
        Assert.True(most < least * 1.1f && MathF.Abs(most * 20 - road.Length) < road.Length * 0.1f, $"{least} to {most}, {road.Length} in all");
        Assert.Equal(new(3, 0, 9), road.Point(1));
        Assert.Equal(1, road.Tangent(0.4f).Length(), 3);
    }

    [Fact]
    public void SpringIsTheSameAtEveryFrameTime()
    {
        float slow = 0,
            fast = 0,
            slowSpeed = 0,
            fastSpeed = 0;
        // One step of 0.2 s must end where 200 steps of 0.001 s do.
        slow = Spring.Follow(slow, 10, ref slowSpeed, 0.3f, 0.2f);
        for (int i = 0; i < 200; i++)
            fast = Spring.Follow(fast, 10, ref fastSpeed, 0.3f, 0.001f);
        Assert.Equal(slow, fast, 2);
        Assert.Equal(slowSpeed, fastSpeed, 1);
        // At this speed the spring would shoot past 10 within the step; it stops on the target
        // instead and loses its speed.
        fastSpeed = 500;
        Assert.Equal(10, Spring.Follow(fast, 10, ref fastSpeed, 0.3f, 0.05f));
        Assert.Equal(0, fastSpeed);

        float limited = 0,
            speed = 0;
        for (int i = 0; i < 10; i++)
            limited = Spring.Follow(limited, 100, ref speed, 0.1f, 0.1f, maxSpeed: 20);
        // At most 20 a second for ten steps of 0.1 s gives 20; the start from rest costs a little.
        Assert.InRange(limited, 17, 20);
    }
}
