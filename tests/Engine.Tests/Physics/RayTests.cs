/*
 * Checks that a ray finds the nearest active collider on the wanted layers, within its reach. One
 * ray from Z -5 meets a mesh, a ball and a box in turn, as the test moves or masks out whatever
 * stands in front.
 */
namespace Tumbrix.Engine.Tests;

public class RayTests
{
    private static readonly Ray s_Ahead = new(new(0, 0, -5), Vector3.UnitZ);

    [Fact]
    public void FindsTheNearestOnItsLayers()
    {
        using var run = Headless.Start();
        var wall = run.Create<Collider>(values: c =>
        {
            c.LocalPosition = new(0, 0, 10);
            c.Scale = new(4, 4, 2);
        });
        var ball = run.Create<Collider>(values: c =>
        {
            c.LocalPosition = new(0.5f, 0, 4);
            c.Radius = 1;
            c.Layer = 3;
        });
        var mesh = new Mesh();
        foreach (var corner in new[] { new Vector3(-1, -1, 0), new(0, 1, 0), new(1, -1, 0) })
            mesh.AddCorner(corner, Vector3.UnitZ);
        mesh.AddTriangle(0, 1, 2);
        var sign = run.Create<Collider>(values: c =>
        {
            c.LocalPosition = new(0, 0, 1);
            c.Mesh = mesh;
        });

        Assert.Equal((6f, sign.Node), Found(-1));
        // Three units aside, the triangle covers X from 2 to 4 and the ray misses it.
        sign.LocalPosition = new(3, 0, 1);
        var (distance, node) = Found(-1);
        // The ray passes 0.5 beside the ball's centre, so it enters the root of 1 - 0.25 before
        // the nearest point, 9 away.
        Assert.Equal((9 - MathF.Sqrt(0.75f), ball.Node), (distance, node));
        Assert.Equal((14f, wall.Node), Found(~(1 << 3)));
        // The wall's face is 14 away, beyond a reach of 13.
        Assert.False(Physics.Ray(s_Ahead, 13, ~(1 << 3), out _));
        wall.Active = false;
        Assert.False(Physics.Ray(s_Ahead, 100, ~(1 << 3), out _));

        static (float, Node) Found(int layers)
        {
            Assert.True(Physics.Ray(s_Ahead, 100, layers, out var hit));
            return (hit.Distance, hit.Node);
        }
    }
}
