namespace Tumbrix.Maths;

/// <summary>A colour of four floats, never clamped, so that tints can shine above 1.</summary>
public readonly record struct Rgba(float R, float G, float B, float A = 1)
{
    public static readonly Rgba White = new(1, 1, 1),
        Black = new(0, 0, 0),
        Clear = new(0, 0, 0, 0);

    public Rgba WithAlpha(float a) => new(R, G, B, a);

    public static Rgba operator *(Rgba a, Rgba b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Rgba operator *(Rgba a, float f) => new(a.R * f, a.G * f, a.B * f, a.A * f);

    public static Rgba Lerp(Rgba a, Rgba b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    /// <summary>From the colour as the eye sees it to the amounts of light that make it, in which light adds up.</summary>
    public Rgba ToLight() => new(Light(R), Light(G), Light(B), A);

    /// <summary>The way back.</summary>
    public Rgba FromLight() => new(Seen(R), Seen(G), Seen(B), A);

    private static float Seen(float v) => v <= 0 ? v : MathF.Pow(v, 1 / 2.2f);

    private static float Light(float v) => v <= 0 ? v : MathF.Pow(v, 2.2f);

    /// <summary>Reads "#RGB", "#RRGGBB" and "#RRGGBBAA".</summary>
    public static bool TryParse(string? text, out Rgba colour)
    {
        colour = White;
        if (text is null || !text.StartsWith('#'))
            return false;
        string hex = text.Length == 4 ? string.Concat(text.Skip(1).Select(c => new string(c, 2))) : text[1..];
        if (hex.Length == 6)
            hex += "FF";
        if (hex.Length != 8 || !uint.TryParse(hex, System.Globalization.NumberStyles.HexNumber, null, out uint v))
            return false;
        colour = new((v >> 24) / 255f, (v >> 16 & 255) / 255f, (v >> 8 & 255) / 255f, (v & 255) / 255f);
        return true;
    }

    public static Rgba Parse(string text) =>
        TryParse(text, out var c) ? c : throw new FormatException($"'{text}' is no colour; write #RRGGBB or #RRGGBBAA.");

    public override string ToString() => $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    private static int Byte(float v) => (int)MathF.Round(Math.Clamp(v, 0, 1) * 255);
}
