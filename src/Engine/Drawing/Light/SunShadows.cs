using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>What the sun sees of the part of the world that is in the picture: whatever it doesn't see lies in shadow.</summary>
internal static class SunShadows
{
    public const int Slot = 7;

    /// <summary>Farther away nobody misses them.</summary>
    private const float Reach = 85;

    /// <summary>Metres above and below the ground in which things throw and catch shadows.</summary>
    private const float Height = 14;

    /// <summary>The shaded part grows in such steps, or the edges of shadows would shimmer whenever the camera moves.</summary>
    private const float Step = 6;

    private static uint s_Frame,
        s_Depth;
    private static (Matrix4x4 View, int Things) s_Drawn;

    /// <summary>Pixels on a side. Where the processor draws, each of them costs time.</summary>
    private static int Size => Window.IsSmooth ? 1792 : 768;

    /// <summary>From the world to the sun's picture, -1 to 1 on each axis.</summary>
    public static Matrix4x4 View { get; private set; }

    /// <summary>The box along the sun's direction that holds the ground in front of the camera.</summary>
    public static void Aim(Camera camera, Vector3 sun)
    {
        sun = Vector3.Normalize(sun);
        var turn = Matrix4x4.CreateLookAtLeftHanded(Vector3.Zero, -sun, MathF.Abs(sun.Z) > 0.99f ? Vector3.UnitY : Vector3.UnitZ);
        Vector3 min = new(float.MaxValue),
            max = new(float.MinValue);
        for (int i = 0; i < 4; i++)
        {
            var ray = camera.Ray(new((i & 1) * camera.PixelWidth, (i >> 1) * camera.PixelHeight));
            if (!ray.Meets(new Plane(Vector3.UnitY, 0), out float distance) || distance > Reach)
                distance = Reach;
            var ground = ray.At(distance) with { Y = 0 };
            foreach (float y in (ReadOnlySpan<float>)[-Height / 3, Height])
            {
                var p = Vector3.Transform(ground with { Y = y }, turn);
                min = Vector3.Min(min, p);
                max = Vector3.Max(max, p);
            }
        }
        float wide = MathF.Ceiling((max.X - min.X) / Step) * Step,
            high = MathF.Ceiling((max.Y - min.Y) / Step) * Step;
        float x = Snap((min.X + max.X) / 2, wide / Size),
            y0 = Snap((min.Y + max.Y) / 2, high / Size),
            deep = max.Z - min.Z + Height * 2,
            z = (min.Z + max.Z) / 2;
        View = turn * new Matrix4x4(2 / wide, 0, 0, 0, 0, 2 / high, 0, 0, 0, 0, 2 / deep, 0, -x * 2 / wide, -y0 * 2 / high, -z * 2 / deep, 1);

        static float Snap(float value, float grain) => MathF.Floor(value / grain) * grain;
    }

    /// <summary>False when the picture of the same things from the same place is there already.</summary>
    public static bool Begin(int things)
    {
        if (s_Frame != 0 && s_Drawn == (View, things))
            return false;
        if (s_Frame == 0)
            Make();
        s_Drawn = (View, things);
        Rlgl.EnableFramebuffer(s_Frame);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        return true;
    }

    public static void Bind() => Gl.Bind(Slot, s_Depth);

    private static void Make()
    {
        s_Frame = Rlgl.LoadFramebuffer();
        s_Depth = Rlgl.LoadTextureDepth(Size, Size, false);
        Gl.CompareDepth(s_Depth);
        Rlgl.EnableFramebuffer(s_Frame);
        Rlgl.FramebufferAttach(s_Frame, s_Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }

    public static void Reset()
    {
        s_Frame = 0;
        s_Depth = 0;
    }
}
