namespace Tumbrix.Engine;

/// <summary>A picture, or a part of one, that the interface and the world can show.</summary>
public sealed class Sprite(string name, Texture texture, Vector4 area)
{
    public string Name { get; } = name;

    public Texture Texture { get; } = texture;

    /// <summary>Left, top, width and height in pixels of the texture.</summary>
    public Vector4 Area { get; } = area;

    public Vector2 Size => new(Area.Z, Area.W);

    /// <summary>0, 0 is the lower left corner, 1, 1 the upper right.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>A copy that shows only where the mask does, which is stretched over it. It takes some milliseconds: keep it.</summary>
    public Sprite CutTo(Sprite mask)
    {
        int width = (int)Area.Z,
            height = (int)Area.W;
        var pixels = new Rgba[width * height];
        for (int i = 0; i < pixels.Length; i++)
        {
            var place = new Vector2(i % width + 0.5f, i / width + 0.5f) / Size;
            var colour = PixelAt(place);
            pixels[i] = colour.WithAlpha(colour.A * mask.PixelAt(place).A);
        }
        var cut = new Texture(width, height);
        cut.SetPixels(pixels);
        return new(Name, cut, new(0, 0, width, height));
    }

    public override string ToString() => Name;

    /// <summary>0, 0 is the upper left corner, 1, 1 the lower right.</summary>
    private Rgba PixelAt(Vector2 place) => Texture.Pixel((int)(Area.X + place.X * Area.Z), (int)(Area.Y + place.Y * Area.W));
}
