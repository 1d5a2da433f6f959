/*
 * Paints a sprite, or a plain box when there is none, with fill, tint and greyness. Setters store
 * a value and mark the rectangle; the geometry is worked out in Paint, which adds the material's
 * tint and greyness and calls PaintPicture. That picks plain, tiled, covering, fitted or
 * stretched, in this order, and Crop shortens the result for a straight fill. Rectangles count y
 * upwards, but picture parts count from the top, so vertical steps run against each other.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>
/// The straight ways shorten rectangle and picture in Crop; Radial keeps both whole and reaches
/// Brush.Picture as a pie.
/// </summary>
public enum FillWay
{
    Horizontal,
    Vertical,
    Radial,
}

/// <summary>A picture, or without one a plain area.</summary>
public sealed class Image : Graphic, IFilled, IMeasured
{
    private static readonly ShaderValue s_Grey = new("_Grey"),
        s_Tint = new("_Color");

    private Sprite? m_Sprite;
    private Material? m_Material;

    // What the material says, for the version that was read.
    private (int Version, float Grey, Rgba Tint) m_Worn = (-1, 0, Rgba.White);
    private Rgba m_Lower = Rgba.White;
    private float m_Fill = 1,
        m_Radius;
    private FillWay m_FillWay;
    private bool m_Tiled,
        m_KeepsShape = true,
        m_Covers,
        m_IsGrey,
        m_FillsFromEnd;

    public Sprite? Sprite
    {
        get => m_Sprite;
        set
        {
            if (m_Sprite == value)
                return;
            m_Sprite = value;
            // A sprite also changes the size that Measure reports, so a redraw alone would not do.
            Rect.ContentChanged();
        }
    }

    /// <summary>Greyness and tint that many images share: a material with the shader "canvas".</summary>
    public Material? Material
    {
        get => m_Material;
        set
        {
            if (m_Material == value)
                return;
            m_Material = value;
            // Without a material these neutral values stay; with one, -1 makes the next Paint read
            // it.
            m_Worn = (-1, 0, Rgba.White);
            Redraw();
        }
    }

    /// <summary>Multiplies with the colour towards the lower edge: a gradient.</summary>
    public Rgba Lower
    {
        get => m_Lower;
        set => ChangeLook(ref m_Lower, value);
    }

    /// <summary>0 to 1; begins at the left, at the bottom, or at the top and then clockwise.</summary>
    public float Fill
    {
        get => m_Fill;
        set => ChangeLook(ref m_Fill, Num.Clamp01(value));
    }

    public FillWay FillWay
    {
        get => m_FillWay;
        set => ChangeLook(ref m_FillWay, value);
    }

    /// <summary>Fills from the right, from the top, or counter-clockwise.</summary>
    public bool FillsFromEnd
    {
        get => m_FillsFromEnd;
        set => ChangeLook(ref m_FillsFromEnd, value);
    }

    /// <summary>Repeats the picture in its own size, from the upper left.</summary>
    public bool Tiled
    {
        get => m_Tiled;
        set => ChangeLook(ref m_Tiled, value);
    }

    /// <summary>Fits the picture into the rectangle instead of stretching it.</summary>
    public bool KeepsShape
    {
        get => m_KeepsShape;
        set => ChangeLook(ref m_KeepsShape, value);
    }

    /// <summary>Fills the whole rectangle and keeps its shape: what is too much is cut off on both sides.</summary>
    public bool Covers
    {
        get => m_Covers;
        set => ChangeLook(ref m_Covers, value);
    }

    /// <summary>Without colour, as what is not there yet.</summary>
    public bool Grey
    {
        get => m_IsGrey;
        set => ChangeLook(ref m_IsGrey, value);
    }

    /// <summary>Rounds the corners.</summary>
    public float Radius
    {
        get => m_Radius;
        set => ChangeLook(ref m_Radius, value);
    }

    internal override void OnAdded()
    {
        base.OnAdded();
        // Leaves a Content that is already set, so an image added beside a control doesn't take
        // over its size.
        Rect.Content ??= this;
    }

    Want IMeasured.Measure(int axis) => m_Sprite is null ? default : new(0, m_Sprite.Size[axis]);

    internal override void Paint(ref Brush brush)
    {
        if (m_Material is { } worn && m_Worn.Version != worn.Version)
        {
            var tint = worn.Get(s_Tint);
            m_Worn = (worn.Version, worn.Get(s_Grey).X, new Rgba(tint.X, tint.Y, tint.Z, tint.W).FromLight());
        }
        float before = brush.Grey;
        // The larger wins: an image can add greyness to what the nodes above say, but not take it
        // away. The brush goes on to what is painted next, so the old value is put back below.
        brush.Grey = MathF.Max(before, m_IsGrey ? 1 : m_Worn.Grey);
        PaintPicture(ref brush, Color * m_Worn.Tint);
        brush.Grey = before;
    }

    private void PaintPicture(ref Brush brush, Rgba color)
    {
        var (min, max) = Rect.Bounds;
        if (m_Fill <= 0 || max.X <= min.X || max.Y <= min.Y)
            return;
        if (m_Sprite is null)
        {
            PaintPlain(ref brush, min, max, color);
            return;
        }
        // Tiles ignore Covers, KeepsShape, Lower, Radius and any fill above 0.
        if (m_Tiled)
        {
            PaintTiles(ref brush, min, max, color);
            return;
        }
        var part = new Vector4(0, 0, 1, 1);
        if (m_Covers)
        {
            // Half of what is too much, for each side. A rectangle of 200 by 100 and a sprite of
            // 100 by 100 give scales 2 and 1; (2, 1) / 2 is (1, 0.5), so cut is (0, 0.25) and the
            // middle half of the height shows.
            var cut =
                (Vector2.One - (max - min) / m_Sprite.Size / MathF.Max((max.X - min.X) / m_Sprite.Size.X, (max.Y - min.Y) / m_Sprite.Size.Y)) / 2;
            part = new(cut.X, cut.Y, 1 - cut.X, 1 - cut.Y);
        }
        else if (m_KeepsShape)
        {
            var size = max - min;
            // The smaller scale fits both sides: a 100 by 100 sprite in a rectangle from (0, 0) to
            // (200, 100) gets scale 1 and lies from x 50 to 150.
            float scale = MathF.Min(size.X / m_Sprite.Size.X, size.Y / m_Sprite.Size.Y);
            var (middle, half) = ((min + max) / 2, m_Sprite.Size * scale / 2);
            min = middle - half;
            max = middle + half;
        }
        // Comes after fitting, so the fill measures the picture and not the empty space beside it.
        if (m_FillWay != FillWay.Radial)
            Crop(ref min, ref max, ref part);
        brush.Picture(
            m_Sprite,
            min,
            max,
            part,
            color,
            color * m_Lower,
            m_Radius,
            m_FillWay == FillWay.Radial
                ? m_FillsFromEnd
                    ? -m_Fill
                    : m_Fill
                : 1
        );
    }

    private void PaintPlain(ref Brush brush, Vector2 min, Vector2 max, Rgba color)
    {
        var part = new Vector4(0, 0, 1, 1);
        if (m_FillWay != FillWay.Radial)
            Crop(ref min, ref max, ref part);
        brush.Box(min, max, m_Radius, color, color * m_Lower);
    }

    /// <summary>Part is left, top, right and bottom of the picture that still shows, 0 to 1.</summary>
    private void Crop(ref Vector2 min, ref Vector2 max, ref Vector4 part)
    {
        // Horizontal from 0 to 200 with fill 0.25 ends at 50 and shows part 0 to 0.25; from the
        // end it begins at 150 and shows 0.75 to 1.
        int axis = m_FillWay == FillWay.Horizontal ? 0 : 1;
        float length = (max[axis] - min[axis]) * m_Fill;
        if (m_FillsFromEnd)
            min[axis] = max[axis] - length;
        else
            max[axis] = min[axis] + length;
        float width = (part.Z - part.X) * m_Fill,
            height = (part.W - part.Y) * m_Fill;
        // Filling from the bottom keeps the lower edge W and moves Y, since part counts downwards.
        // If Covers left 0.25 to 0.75, a fill of 0.5 gives height 0.25 and so Y 0.5.
        if (axis == 0)
            part = m_FillsFromEnd ? part with { X = part.Z - width } : part with { Z = part.X + width };
        else
            part = m_FillsFromEnd ? part with { W = part.Y + height } : part with { Y = part.W - height };
    }

    private void PaintTiles(ref Brush brush, Vector2 min, Vector2 max, Rgba color)
    {
        var size = m_Sprite!.Size;
        // Each tile is a quad of its own, so a small sprite on a large area costs many. Both sides
        // of the sprite must be above 0, or the loops would not end. A width of 250 with tiles of
        // 100 gives two whole ones and one of 50 that shows part 0 to 0.5.
        for (float top = max.Y; top > min.Y; top -= size.Y)
        for (float left = min.X; left < max.X; left += size.X)
        {
            // The last ones of a line are cut.
            var shown = Vector2.Min(size, new(max.X - left, top - min.Y));
            brush.Picture(
                m_Sprite,
                new(left, top - shown.Y),
                new(left + shown.X, top),
                new(0, 0, shown.X / size.X, shown.Y / size.Y),
                color,
                color,
                0,
                1
            );
        }
    }
}

public sealed partial class Builder
{
    public Builder Image(
        out Image image,
        string? sprite = null,
        Action<Image>? values = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(image))] string name = ""
    )
    {
        image = AddPlaced<Image>(
            name,
            i =>
            {
                // Set before the caller's values, which may therefore replace it.
                if (sprite is not null)
                    i.Sprite = Content.Sprite(sprite);
                values?.Invoke(i);
            },
            size,
            at,
            pin
        );
        return this;
    }

    public Builder Image(string? sprite = null, Action<Image>? values = null, Vector2? size = null, Vector2? at = null, Align? pin = null) =>
        Image(out _, sprite, values, size, at, pin, "");
}
