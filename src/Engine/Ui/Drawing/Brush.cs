namespace Tumbrix.Engine;

/// <summary>Adds what a graphic shows to its canvas's list: at the node's place, cut, faded and greyed as the nodes above say.</summary>
internal struct Brush(QuadList quads, float pixelsPerUnit)
{
    private Matrix3x2 m_Matrix = Matrix3x2.Identity;
    private Vector4 m_Clip = new(-1e6f, -1e6f, 1e6f, 1e6f);

    public float Alpha { get; private set; } = 1;

    /// <summary>1 below a control that can't be used: pictures lose their colour.</summary>
    public float Grey { get; set; }

    public readonly bool IsGrey => Grey >= 1;

    /// <summary>How deep the button around it has sunk, 0 to 1.</summary>
    public float Sink { get; private set; }

    public readonly bool IsCut => m_Clip.X > -1e6f;

    public void Enter(Rect rect)
    {
        if (rect.Group is { Enabled: true } group)
            Alpha *= Num.Clamp01(group.Alpha);
        // What a canvas shows is drawn in its own space.
        if (rect.Canvas is { IsRoot: true })
            return;
        m_Matrix = rect.Matrix * m_Matrix;
        if (rect.IsGrey)
            Grey = 1;
        if (rect.Sway != 0)
            m_Matrix = Matrix3x2.CreateTranslation(rect.Sway, 0) * m_Matrix;
        if (rect.Sink == 0)
            return;
        Sink = rect.Sink;
        var press = StyleSheet.Current.Press;
        var (min, max) = rect.Bounds;
        var middle = (min + max) / 2;
        m_Matrix = Matrix3x2.CreateScale(1 - (1 - press.Scale) * Sink, middle) * Matrix3x2.CreateTranslation(0, -press.Drop * Sink) * m_Matrix;
    }

    /// <summary>The same brush for something that stands elsewhere on the node, turned.</summary>
    public readonly Brush At(Vector2 place, float degrees)
    {
        var other = this;
        other.m_Matrix = Matrix3x2.CreateRotation(degrees * MathF.PI / 180) * Matrix3x2.CreateTranslation(place) * m_Matrix;
        return other;
    }

    /// <summary>What follows is cut to the rectangle, if that is a mask.</summary>
    public void Cut(Rect rect)
    {
        if (!rect.CutsChildren)
            return;
        var box = InCanvas(rect.Bounds, m_Matrix);
        m_Clip = new(MathF.Max(m_Clip.X, box.X), MathF.Max(m_Clip.Y, box.Y), MathF.Min(m_Clip.Z, box.Z), MathF.Min(m_Clip.W, box.W));
    }

    /// <summary>False when a child lies far enough outside of the cut that nothing of it can show.</summary>
    public readonly bool Sees(Rect child)
    {
        const float overhang = 80;
        var box = InCanvas(child.Bounds, child.Matrix * m_Matrix);
        return box.Z >= m_Clip.X - overhang && box.X <= m_Clip.Z + overhang && box.W >= m_Clip.Y - overhang && box.Y <= m_Clip.W + overhang;
    }

    internal static Vector4 InCanvas((Vector2 Min, Vector2 Max) bounds, in Matrix3x2 matrix)
    {
        Vector2 a = Vector2.Transform(bounds.Min, matrix),
            b = Vector2.Transform(bounds.Max, matrix);
        Vector2 c = Vector2.Transform(new(bounds.Min.X, bounds.Max.Y), matrix),
            d = Vector2.Transform(new(bounds.Max.X, bounds.Min.Y), matrix);
        Vector2 min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)),
            max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(min, max.X, max.Y);
    }

    // Shapes; boxes by their lower left and upper right corner in the node

    public readonly void Box(Vector2 min, Vector2 max, float radius, Rgba upper, Rgba lower, float soft = 0)
    {
        ref var q = ref Add(min, max, new(Round(min, max, radius), 0, soft, Quad.Box));
        q.Upper = Quad.Pack(upper);
        q.Lower = Quad.Pack(lower);
        q.More = Quad.Pack(1, 0, 0, Alpha);
    }

    public readonly void Brick(Vector2 min, Vector2 max, in BrickLook look)
    {
        float radius = Round(min, max, look.Radius);
        ref var q = ref Add(min, max, new(radius, look.Stroke, look.ShadowGrow, Quad.Brick));
        q.Place.Z = look.FlatBelow ? 0 : radius;
        q.Source = new(look.Lip, look.Light > 0 ? look.LightHeight : 0, look.Ring, look.ShadowDrop);
        q.Upper = Quad.Pack(look.Upper);
        q.Lower = Quad.Pack(look.Lower);
        q.Stroke = Quad.Pack(look.StrokeColor);
        q.Lip = Quad.Pack(look.LipColor);
        q.Shadow = Quad.Pack(look.ShadowColor);
        q.More = Quad.Pack(look.GradientEnd, look.Light, 0, Alpha);
    }

    /// <summary>Part is left, top, right and bottom of the picture, 0 to 1; pie a part of the circle, negative for counter-clockwise.</summary>
    public readonly void Picture(Sprite sprite, Vector2 min, Vector2 max, Vector4 part, Rgba upper, Rgba lower, float radius, float pie)
    {
        var shown = (max - min) / Vector2.Max(new(part.Z - part.X, part.W - part.Y), new(1e-3f)) * pixelsPerUnit;
        var (source, area) = PictureAtlas.Find(sprite, pixelsPerUnit > 0 ? shown : sprite.Size);
        ref var q = ref AddPicture(source, min, max, new(radius, pie, 0, Quad.Picture));
        var size = new Vector2(area.Z - area.X, area.W - area.Y);
        q.Source = new(area.X + size.X * part.X, area.Y + size.Y * part.Y, area.X + size.X * part.Z, area.Y + size.Y * part.W);
        q.Upper = Quad.Pack(upper);
        q.Lower = Quad.Pack(lower);
        q.More = Quad.Pack(1, 0, Grey, Alpha);
    }

    public readonly void Letter(Vector2 min, Vector2 max, Vector4 source, float grow, Rgba upper, Rgba lower)
    {
        ref var q = ref Add(min, max, new(grow, 0, 0, Quad.Letter));
        q.Source = source;
        q.Upper = Quad.Pack(upper);
        q.Lower = Quad.Pack(lower);
        q.More = Quad.Pack(1, 0, 0, Alpha);
    }

    private readonly ref Quad AddPicture(IPictureSource source, Vector2 min, Vector2 max, Vector4 shape)
    {
        shape.W += quads.SlotOf(source);
        return ref Add(min, max, shape);
    }

    private readonly ref Quad Add(Vector2 min, Vector2 max, Vector4 shape)
    {
        ref var q = ref quads.Add();
        q = default;
        q.Turn = new(m_Matrix.M11, m_Matrix.M12, m_Matrix.M21, m_Matrix.M22);
        q.Place = new(m_Matrix.M31, m_Matrix.M32, 0, 0);
        q.Middle = new((min + max) / 2, (max.X - min.X) / 2, (max.Y - min.Y) / 2);
        q.Clip = m_Clip;
        q.Shape = shape;
        return ref q;
    }

    private static float Round(Vector2 min, Vector2 max, float radius) => MathF.Min(radius, MathF.Min(max.X - min.X, max.Y - min.Y) / 2);
}
