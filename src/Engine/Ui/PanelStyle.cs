namespace Tumbrix.Engine;

/// <summary>How a panel looks: a brick's face with its lip, light line, stroke and shadow, or a plain rounded box.</summary>
public sealed class PanelStyle
{
    public Rgba Face = Rgba.White;

    /// <summary>The face's colour lower down, where there is a gradient.</summary>
    public Rgba? Lower;

    /// <summary>Where the gradient ends, from the top.</summary>
    public float GradientEnd = 1;

    public float Radius;
    public float Stroke;
    public Rgba StrokeColor = Rgba.Black;

    /// <summary>Height of the darker lip below.</summary>
    public float Lip;
    public Rgba Edge = Rgba.Black;

    /// <summary>Strength and height of the light line on top.</summary>
    public float Light;
    public float LightHeight = 6;

    /// <summary>Width of an inner frame in the lower colour.</summary>
    public float Ring;

    /// <summary>How far the hard shadow lies below.</summary>
    public float Shadow;
    public float ShadowGrow;
    public Rgba ShadowColor = new(0, 0, 0, 0.28f);

    /// <summary>Bricks' studs on top: their size, the part of them above the edge, and the gap between two.</summary>
    public int Studs;
    public Vector2 StudSize = new(52, 26);
    public float StudRise = 19;
    public float StudGap = 22;
}
