/*
 * Checks how a camera maps the world to the screen and back, what it counts as in view, and how
 * virtual cameras take it over. Set builds one camera and two virtual ones, both ten metres in
 * front of the plane z = 0. The tests start a headless run, create Set and step frames before they
 * read the camera, because the virtual cameras move it during frames.
 */
namespace Tumbrix.Engine.Tests;

public class CameraTests
{
    private sealed class Set : Component
    {
        public Camera Camera = null!;
        public VirtualCamera First = null!,
            Second = null!;

        protected override void Build(Builder b) =>
            b.Camera(out Camera, c => c.FieldOfView = 60)
                .VirtualCamera(out First, v =>
                {
                    v.Position = new(0, 2, -10);
                    v.FieldOfView = 60;
                })
                .VirtualCamera(out Second, v =>
                {
                    v.Position = new(4, 2, -10);
                    v.FieldOfView = 60;
                    v.BlendIn = 1;
                    // Leaves First in charge until a test turns Second on.
                    v.Enabled = false;
                });
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(400, 1200)]
    public void ATallerWindowCutsNothingOffAtTheSides(int width, int height)
    {
        using var run = Headless.Start();
        var set = run.Create<Set>();
        set.First.KeepsWidth = true;
        run.Resize(width, height);
        run.Frames();
        // At 60 degrees, ten metres away, so much is seen to the right of the middle.
        float edge = 10 * MathF.Tan(MathF.PI / 6) * 1080 / 1920;
        // The edge is 10 * 0.577 * 0.5625 = 3.25 metres, right for a 1080 by 1920 shape. A window
        // of 400 by 1200 is narrower than that, yet the same point must still land on its right
        // border.
        Assert.Equal(width, set.Camera.ToScreen(new(edge, 2, 0)).X, tolerance: 0.1f);
    }

    [Fact]
    public void PointsAndPixelsAgree()
    {
        using var run = Headless.Start();
        var set = run.Create<Set>();
        run.Frames();
        var middle = set.Camera.ToScreen(new(0, 2, 5));
        // Z is the depth in front of the camera: 5 - (-10) = 15. Behind the camera it is negative.
        Assert.Equal(new Vector3(540, 960, 15), Rounded(middle));
        // Right and up in the world are right and up on the screen, whose zero is its lower left.
        var corner = set.Camera.ToScreen(new(1, 3, 0));
        Assert.True(corner.X > 540 && corner.Y > 960);
        var ray = set.Camera.Ray(new(corner.X, corner.Y));
        Assert.True(ray.Meets(new Plane(0, 0, 1, 0), out float distance));
        Assert.Equal(new Vector3(1, 3, 0), Rounded(ray.At(distance)));
        Assert.True(set.Camera.ToScreen(new(0, 2, -20)).Z < 0);
    }

    [Theory]
    [InlineData(0, 2, 0, true)]
    [InlineData(0, 2, -11, false)]
    [InlineData(30, 2, 0, false)]
    [InlineData(0, 2, 500, false)]
    [InlineData(4.2f, 2, 0, true)]
    public void OnlyWhatIsInViewIsSeen(float x, float y, float z, bool isSeen)
    {
        using var run = Headless.Start();
        var set = run.Create<Set>();
        run.Frames();
        // The point is the centre of a ball of radius 1. At x = 4.2 the centre is past the edge at
        // 3.25, but only 0.91 outside the slanted side plane, so the ball still reaches into view.
        Assert.Equal(isSeen, set.Camera.Planes.Sees(new(x, y, z), 1));
    }

    [Fact]
    public void HighestPriorityDrivesTheCameraAndGlidesOnRealTime()
    {
        using var run = Headless.Start();
        var set = run.Create<Set>();
        run.Frames();
        Assert.Equal(0, set.Camera.Position.X);
        Time.Scale = 0;
        set.Second.Enabled = true;
        // The 26 frames make 0.52 s, one step more than half of the one-second blend, and X must
        // be halfway from 0 to 4.
        run.Frames(26, 0.02f);
        Assert.Equal(2, set.Camera.Position.X, 0.01f);
        run.Frames(26, 0.02f);
        Assert.Equal(4, set.Camera.Position.X);
        // First has no BlendIn of its own here, so it is back after a single frame.
        set.First.Priority = 1;
        run.Frames();
        Assert.Equal(0, set.Camera.Position.X);
    }

    private static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X, 2), MathF.Round(v.Y, 2), MathF.Round(v.Z, 2));
}
