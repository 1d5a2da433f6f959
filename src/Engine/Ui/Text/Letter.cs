namespace Tumbrix.Engine;

/// <summary>One visible letter or picture of a text, with its place after layout.</summary>
internal struct Letter
{
    public int Code,
        Font,
        Glyph;

    /// <summary>Its size as a multiple of the text's own letter size.</summary>
    public float Size;

    /// <summary>Width with what follows, in parts of the text's letter size.</summary>
    public float Advance;
    public Rgba? Color;

    /// <summary>The colour at its feet, where a tag gave it a gradient.</summary>
    public Rgba? Lower;
    public Sprite? Sprite;

    // Layout: from the line's left end, in parts of the letter size.
    public float X;

    public Glyph Picture;
}
