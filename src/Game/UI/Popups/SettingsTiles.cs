namespace Tumbrix.UI;

public static class SettingsTiles
{
    public const float Gap = 32;

    public static readonly Vector2 Size = new(276, 216);

    /// <summary>A way from the settings to a feature: its picture over its name, on a tile in a colour of the palette.</summary>
    public static Builder SettingsTile(this Builder b, out Button tile, string name, string icon, string colour, string captionKey)
    {
        b.Button(out tile, "tile", size: Size, name: name, values: x =>
            x.Contents = c =>
                c.Image(icon, size: new(128), at: new(0, -16), pin: Align.Top)
                    .Label("strong", captionKey, Align.Center, size: new(Size.X - 28, 52), at: new(0, 20), pin: Align.Bottom)
        );
        tile.Panel!.Face = Palette.Of(colour);
        return b;
    }
}
