namespace Tumbrix.Engine;

/// <summary>How a text looks. Widths of outline and shadow are parts of the letters' size.</summary>
public sealed class TextStyle
{
    public string Font = "text";
    public float Size = 34;
    public Rgba Color = Rgba.Black;

    /// <summary>The colour at the letters' feet, where there is a gradient.</summary>
    public Rgba? Lower;

    public float Outline;
    public Rgba OutlineColor = Rgba.Black;
    public float Shadow;
    public Rgba ShadowColor = new(0, 0, 0, 0.3f);
    public float Spacing;
    public float LineHeight = 1.15f;

    /// <summary>A label shrinks down to this before it wraps.</summary>
    public float Shrink = 1;
    public bool Wrap = true;
    public Align Align = Align.Center;
}
