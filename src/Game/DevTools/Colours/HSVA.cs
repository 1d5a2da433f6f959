/*
 * Holds a colour by hue and converts it from and to Rgba. The fields can be written, so whoever
 * keeps an instance should copy it using an empty "with".
 */
namespace Tumbrix.DevTools;

/// <summary>Hue, saturation, value and alpha, each from 0 to 1. The small letters are the stored names.</summary>
public sealed record HSVA
{
    public float h,
        s,
        v,
        a;

    /// <summary>
    /// All four stay 0: black with an alpha of 0.
    /// </summary>
    public HSVA() { }

    public HSVA(float hue, float saturation, float value, float alpha = 1)
    {
        h = hue;
        s = saturation;
        v = value;
        a = alpha;
    }

    public HSVA(Rgba colour)
    {
        var (r, g, b, alpha) = colour;
        float most = Math.Max(r, Math.Max(g, b)),
            spread = most - Math.Min(r, Math.Min(g, b));
        // The strongest channel picks the third of the circle. Magenta (1, 0, 1) gives -1, which
        // Repeat wraps from -1/6 to 5/6.
        float sixths =
            spread == 0 ? 0
            : most == r ? (g - b) / spread
            : most == g ? 2 + (b - r) / spread
            : 4 + (r - g) / spread;
        h = Num.Repeat(sixths / 6, 1);
        s = most > 0 ? spread / most : 0;
        v = most;
        a = alpha;
    }

    /// <summary>Always opaque.</summary>
    public Rgba HSVAToColor()
    {
        return new(Channel(5), Channel(3), Channel(1));

        float Channel(int offset)
        {
            // For pure red, k is 5, 3 and 1, which gives v, 0 and 0.
            float k = (offset + h * 6) % 6;
            return v - v * s * Num.Clamp01(Math.Min(k, 4 - k));
        }
    }

    public override string ToString() => FormattableString.Invariant($"({h},{s},{v},{a})");
}
