/*
 * Checks Collide for lines, rectangles and circles, first against a disc and then against another
 * shape. Both tables share three shapes around the origin: a line from x = -1 to 1, a rectangle 2
 * wide and 4 high, and a circle of radius 1. Many rows lie on or just beside a border, because
 * that is where the rules differ.
 */
using Tumbrix.Bench.Crowd;

namespace Tumbrix.Simulation.Tests;

public class ShapeTests
{
    private static readonly GeometryCollision.ICollider s_Line = StageTrigger.Line(new(-1, 0), new(1, 0)).Shape,
        s_Rectangle = StageTrigger.Rectangle(default, new(2, 4)).Shape,
        s_Circle = StageTrigger.Circle(default, 1).Shape;

    /// <summary>
    /// Borders are not treated alike: two circles at distance 2 = 1 + 1 do not touch, but a disc at
    /// exactly its radius from a line does, and so does a point on a rectangle's side. At the
    /// corner (1, 2) the true distance counts: the disc at (1.4, 2.4) is 0.57 away, more than its
    /// 0.5, though it would pass a test of each axis alone.
    /// </summary>
    public static TheoryData<string, GeometryCollision.ICollider, float, float, float, bool> Discs =>
        new()
        {
            { "circles that just meet", s_Circle, 2, 0, 1, false },
            { "circles a little nearer", s_Circle, 1.999f, 0, 1, true },
            { "beside a line", s_Line, 0, 0.5f, 0.5f, true },
            { "obliquely beyond its end", s_Line, 1.3f, 0.3f, 0.5f, true },
            { "too far beyond its end", s_Line, 1.4f, 0.4f, 0.5f, false },
            { "a point inside", s_Rectangle, 0.9f, 1.9f, 0, true },
            { "a point on the side", s_Rectangle, 1, 0, 0, true },
            { "a point outside", s_Rectangle, 1.1f, 0, 0, false },
            { "round the corner", s_Rectangle, 1.4f, 2.4f, 0.5f, false },
        };

    [Theory, MemberData(nameof(Discs))]
    public void DiscsTouchShapes(string what, GeometryCollision.ICollider shape, float x, float y, float radius, bool touches) =>
        Assert.True(shape.Collide(new Vector2(x, y), radius) == touches, what);

    /// <summary>
    /// The order of a pair matters: a rectangle inside the other one collides with it, but the
    /// outer one asked about the inner does not. The square turned by 45 degrees reaches 1.41 from
    /// its centre at x = 2, so its corner at 0.59 lies within the rectangle's side at 1.
    /// </summary>
    public static TheoryData<string, GeometryCollision.ICollider, GeometryCollision.ICollider, bool> Pairs =>
        new()
        {
            { "a line inside a rectangle", StageTrigger.Line(new(0, -1), new(0, 1)).Shape, s_Rectangle, true },
            { "a line through a rectangle", StageTrigger.Line(new(-5, 1), new(5, 1)).Shape, s_Rectangle, true },
            { "a line past a rectangle", StageTrigger.Line(new(-5, 3), new(5, 3)).Shape, s_Rectangle, false },
            { "crossing lines", s_Line, StageTrigger.Line(new(0, -1), new(0, 1)).Shape, true },
            { "parallel lines", s_Line, StageTrigger.Line(new(-1, 1), new(1, 1)).Shape, false },
            { "lines on one line", s_Line, StageTrigger.Line(new(0.5f, 0), new(3, 0)).Shape, true },
            { "turned rectangles", StageTrigger.Rectangle(new(2, 0), new(2, 2), MathF.PI / 4).Shape, s_Rectangle, true },
            { "a rectangle in another", s_Rectangle, StageTrigger.Rectangle(default, new(9, 9)).Shape, true },
            { "a rectangle around another", StageTrigger.Rectangle(default, new(9, 9)).Shape, s_Rectangle, false },
            { "a circle and a line", s_Circle, StageTrigger.Line(new(0.9f, 0), new(5, 0)).Shape, true },
        };

    [Theory, MemberData(nameof(Pairs))]
    public void ShapesTouchShapes(string what, GeometryCollision.ICollider a, GeometryCollision.ICollider b, bool touches) =>
        Assert.True(a.Collide(b) == touches, what);
}
