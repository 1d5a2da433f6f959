using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>One thing to draw, as the interface's shader reads it. A whole button is one.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Quad
{
    public const float Box = 0,
        Letter = 1,
        Brick = 3,
        Picture = 4;

    public Vector4 Turn,
        Place,
        Middle,
        Source,
        Clip,
        Shape;
    public uint Upper,
        Lower,
        Stroke,
        Lip,
        Shadow,
        More;

    public static uint Pack(Rgba c) => Pack(c.R, c.G, c.B, c.A);

    public static uint Pack(float r, float g, float b, float a) => Byte(r) | Byte(g) << 8 | Byte(b) << 16 | Byte(a) << 24;

    private static uint Byte(float v) => (uint)(Math.Clamp(v, 0, 1) * 255 + 0.5f);
}
