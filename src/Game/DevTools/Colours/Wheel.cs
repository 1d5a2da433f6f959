/*
 * Draws a ring of hues once into a texture and lets the pointer choose the hue on it. A press or
 * drag becomes a direction from the middle, HueAt turns that into a hue, and the picker gets its
 * colour with the new hue. UpdateHSVA places the handle for the colour it is given.
 */
namespace Tumbrix.DevTools;

/// <summary>A ring of all hues, red on the right and turning against the clock.</summary>
public sealed class Wheel : ColorWhitness, IPointerDown, IDrag
{
    private const int Pixels = 190;
    private const float Diameter = 380,
        Hole = 0.62f;

    private readonly Texture m_Texture = new(Pixels, Pixels);
    private Image m_Ring = null!;
    private Node m_Handle = null!;

    protected override void Build(Builder b) =>
        b.Size(Diameter, Diameter)
            .Image(out m_Ring, null, x => x.CatchesHits = true, size: new(Diameter))
            .Child(out m_Handle, c => c.Size(48, 48).Panel("swatch", p => p.Radius = 24));

    protected override void OnCreate()
    {
        var colours = new Rgba[Pixels * Pixels];
        for (int i = 0; i < colours.Length; i++)
        {
            // The pixel's centre in radii, from about -0.995 to 0.995 on either axis.
            var way = new Vector2(i % Pixels + 0.5f, i / Pixels + 0.5f) * 2 / Pixels - Vector2.One;
            // The distance to the nearer rim, negative outside the ring. Times 95 it is in pixels,
            // so the edge fades over one pixel. Y is negated for the texture alone, which gives
            // the middle of row 0 a hue near 0.25.
            float inside = Math.Min(1 - way.Length(), way.Length() - Hole);
            colours[i] = new HSVA(HueAt(way with { Y = -way.Y }), 1, 1).HSVAToColor().WithAlpha(Num.Clamp01(inside * Pixels / 2));
        }
        m_Texture.SetPixels(colours);
        m_Ring.Sprite = new("hues", m_Texture, new(0, 0, Pixels, Pixels));
    }

    protected override void OnDestroy() => m_Texture.Dispose();

    protected override void UpdateHSVA(HSVA colour)
    {
        var (sin, cos) = MathF.SinCos(colour.h * MathF.Tau);
        // Halfway between the hole and the rim: 190 * 1.62 / 2, about 154 from the middle.
        m_Handle.Rect.Anchored = new Vector2(cos, sin) * Diameter / 2 * (1 + Hole) / 2;
    }

    public void OnPointerDown(Pointer pointer)
    {
        // A press counts on the ring alone. OnDrag has no such test, so a drag may leave the ring
        // and still turn the hue.
        if (WayTo(pointer).Length() is >= Hole and <= 1)
            OnDrag(pointer);
    }

    public void OnDrag(Pointer pointer) => Picker.ChangeColor(Picker.Color with { h = HueAt(WayTo(pointer)) });

    /// <summary>
    /// Atan2 gives -0.5 to 0.5 of a turn; straight down is -0.25 and wraps to 0.75.
    /// </summary>
    private static float HueAt(Vector2 way) => Num.Repeat(MathF.Atan2(way.Y, way.X) / MathF.Tau, 1);

    /// <summary>The way from the wheel's middle to the pointer, in radii.</summary>
    private Vector2 WayTo(Pointer pointer) => m_Ring.ToLocal(new(pointer.Position, 0)).AsVector2() * 2 / Diameter;
}
