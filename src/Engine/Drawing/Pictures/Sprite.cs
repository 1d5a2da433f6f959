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

    /// <summary>Left, bottom, right and top edges, in pixels, that keep their size when the picture is stretched.</summary>
    public Vector4 Border { get; init; }

    public override string ToString() => Name;
}
