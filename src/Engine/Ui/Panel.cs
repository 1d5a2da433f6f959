namespace Tumbrix.Engine;

/// <summary>A rounded box or a toy brick, drawn by its style. Filled in part it keeps its round ends, as a bar does.</summary>
public sealed class Panel : Graphic, IFilled
{
    private string m_StyleName = "";
    private PanelStyle m_Style = new();
    private Rgba? m_Face,
        m_Lower,
        m_Edge;
    private int m_Studs = -1;
    private float m_Fill = 1,
        m_Radius = -1;

    public string Style
    {
        get => m_StyleName;
        set
        {
            m_StyleName = value;
            m_Style = StyleSheet.Current.Panel(value);
            Redraw();
        }
    }

    /// <summary>In place of the style's face; a gradient goes with it.</summary>
    public Rgba? Face
    {
        get => m_Face;
        set => ChangeLook(ref m_Face, value);
    }

    /// <summary>In place of the colour in which the face ends below.</summary>
    public Rgba? Lower
    {
        get => m_Lower;
        set => ChangeLook(ref m_Lower, value);
    }

    /// <summary>In place of the style's lip.</summary>
    public Rgba? Edge
    {
        get => m_Edge;
        set => ChangeLook(ref m_Edge, value);
    }

    /// <summary>In place of the style's number; below 0 the style decides.</summary>
    public int Studs
    {
        get => m_Studs;
        set => ChangeLook(ref m_Studs, value);
    }

    /// <summary>In place of the style's; below 0 the style decides.</summary>
    public float Radius
    {
        get => m_Radius;
        set => ChangeLook(ref m_Radius, value);
    }

    /// <summary>The part of its width that it covers.</summary>
    public float Fill
    {
        get => m_Fill;
        set => ChangeLook(ref m_Fill, Num.Clamp01(value));
    }

    internal override bool IsSeen => base.IsSeen && ((m_Face ?? m_Style.Face).A > 0 || m_Style.Stroke > 0);

    internal override void Paint(ref Brush brush)
    {
        var (min, max) = Rect.Bounds;
        if (m_Fill <= 0 || max.X <= min.X || max.Y <= min.Y)
            return;
        if (m_Fill < 1)
            max.X = min.X + MathF.Max((max.X - min.X) * m_Fill, MathF.Min(max.X - min.X, max.Y - min.Y));

        var style = m_Style;
        Rgba face = m_Face ?? style.Face,
            lower = m_Lower ?? m_Face ?? style.Lower ?? style.Face,
            edge = m_Edge ?? style.Edge;
        if (brush.IsGrey && (style.Lip > 0 || style.Stroke > 0))
        {
            var tin = StyleSheet.Current.Panel("tin");
            face = tin.Face;
            lower = tin.Face;
            edge = tin.Edge;
        }
        face *= Color;
        lower *= Color;
        edge *= Color;
        float radius = m_Radius >= 0 ? m_Radius : style.Radius;
        if (style is { Stroke: 0, Lip: 0, Light: 0, Ring: 0, Shadow: 0, GradientEnd: 1 })
        {
            brush.Box(min, max, radius, face, lower);
            return;
        }

        // Pressed, the lip is half hidden, and the brick lies on its shadow.
        float up = 1 - Math.Clamp(brush.Sink, 0, 1);
        var look = new BrickLook
        {
            Upper = face,
            Lower = lower,
            StrokeColor = style.StrokeColor.WithAlpha(style.StrokeColor.A * Color.A),
            LipColor = edge,
            ShadowColor = style.ShadowColor.WithAlpha(style.ShadowColor.A * Color.A),
            Radius = radius,
            Stroke = style.Stroke,
            Lip = style.Lip * (0.4f + 0.6f * up),
            Light = style.Light * up,
            LightHeight = style.LightHeight,
            Ring = style.Ring,
            ShadowDrop = style.Shadow * up,
            ShadowGrow = style.ShadowGrow,
            GradientEnd = style.GradientEnd,
        };
        // They stand behind the brick's upper edge.
        PaintStuds(ref brush, min, max, look, m_Studs >= 0 ? m_Studs : style.Studs);
        brush.Brick(min, max, look);
    }

    private void PaintStuds(ref Brush brush, Vector2 min, Vector2 max, BrickLook look, int count)
    {
        var (size, gap) = (m_Style.StudSize, m_Style.StudGap);
        look = look with
        {
            Radius = size.X / 4,
            FlatBelow = true,
            Lip = 0,
            Ring = 0,
            ShadowDrop = 0,
            ShadowGrow = 0,
            ShadowColor = Rgba.Clear,
            Upper = look.Lower,
            Light = look.Light > 0 ? 0.4f : 0,
        };
        float x = (min.X + max.X - (count * (size.X + gap) - gap)) / 2,
            top = max.Y + m_Style.StudRise;
        for (int i = 0; i < count; i++, x += size.X + gap)
            brush.Brick(new(x, top - size.Y), new(x + size.X, top), look);
    }
}

public sealed partial class Builder
{
    /// <summary>A panel on the node in hand, behind its children.</summary>
    public Builder Panel(string style, Action<Panel>? values = null) => Panel(out _, style, values);

    public Builder Panel(out Panel panel, string style, Action<Panel>? values = null)
    {
        panel = Making.Add<Panel>(Node, p =>
        {
            p.Style = style;
            values?.Invoke(p);
        });
        return this;
    }
}
