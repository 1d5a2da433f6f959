namespace Tumbrix.UI;

/// <summary>A picture for a piece of the kit: a sprite, or the name of its file.</summary>
public readonly record struct SpriteRef(Sprite? Sprite)
{
    public static implicit operator SpriteRef(Sprite? sprite) => new(sprite);

    public static implicit operator SpriteRef(string name) => new(name.Length > 0 ? Content.Sprite(name) : null);

    /// <summary>Without a picture the image is hidden, and takes no room.</summary>
    public void ShowIn(Image image)
    {
        image.Sprite = Sprite;
        image.Active = Sprite is not null;
    }
}
