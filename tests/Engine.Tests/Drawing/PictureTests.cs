/*
 * Checks pixel access on textures, the cutting of a sprite by a mask, and the camera shake. The
 * two texture tests need no headless run; the shake test starts one and compares where a fixed
 * point lands on the screen before, during and after the shake.
 */
namespace Tumbrix.Engine.Tests;

public class PictureTests
{
    [Fact]
    public void PixelsCanBeReadAndWrittenWithoutAWindow()
    {
        using var texture = new Texture(3, 2);
        Assert.Equal(Rgba.Clear, texture.Pixel(1, 1));
        // What lies outside is left out; a half see-through colour comes back as it was.
        texture.SetPixels(2, 0, 2, 2, [new(1, 0, 0, 0.5f), Rgba.White, Rgba.White, Rgba.White]);
        Assert.Equal((1f, 0f), (texture.Pixel(2, 0).R, texture.Pixel(2, 0).B));
        Assert.Equal(0.5f, texture.Pixel(2, 0).A, 0.01f);
        Assert.Equal(Rgba.White, texture.Pixel(2, 1));
    }

    [Fact]
    public void AMaskOfAnotherSizeIsStretchedOverThePicture()
    {
        using Texture sheet = new(6, 1),
            mask = new(2, 1);
        Rgba red = new(1, 0, 0, 1);
        sheet.SetPixels([Rgba.White, Rgba.White, red, red, red, red]);
        mask.SetPixels([Rgba.Clear, Rgba.White]);
        using var cut = new Sprite("red", sheet, new(2, 0, 4, 1)).CutTo(new("right", mask, new(0, 0, 2, 1))).Texture;
        // The sprite is the four red pixels. Each mask pixel is stretched over two of them: the
        // clear one empties x = 0 and 1, the white one keeps 2 and 3.
        Assert.Equal([Rgba.Clear, Rgba.Clear, red, red], Enumerable.Range(0, 4).Select(x => cut.Pixel(x, 0)));
    }

    [Fact]
    public void AHitShakesTheCameraOnRealTimeAndEnds()
    {
        using var run = Headless.Start();
        var camera = run.Create<Camera>();
        run.Create<VirtualCamera>(values: v => v.Position = new(0, 5, 0));
        run.Frames();
        var before = camera.ToScreen(new(0, 5, 10));
        Time.Scale = 0;
        Camera.Shake(
            new ShakeShape
            {
                Attack = 0,
                Sustain = 0.1f,
                Decay = 0.1f,
            },
            default,
            Vector3.UnitY
        );
        run.Frames();
        Assert.NotEqual(before, camera.ToScreen(new(0, 5, 10)));
        // The shake moves the picture only; the camera's own position stays as it was.
        Assert.Equal(new Vector3(0, 5, 0), camera.Position);
        // Another 0.24 s is longer than the whole shake of 0 + 0.1 + 0.1 s, and the view must be
        // back exactly.
        run.Frames(12, 0.02f);
        Assert.Equal(before, camera.ToScreen(new(0, 5, 10)));
    }
}
