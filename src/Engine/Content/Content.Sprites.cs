/*
 * Turns a PNG file into one shared Sprite per name and lets JSON fields name such a sprite.
 * SpriteConverter hands the string to Content.Sprite, which answers from s_Loaded or loads the
 * texture. The prefix "sprite:" in the keys keeps a picture and an asset of the same name from
 * clashing.
 */
using Newtonsoft.Json;

namespace Tumbrix.Engine;

public static partial class Content
{
    /// <summary>A PNG file as a sprite: Sprite("icons/coin"). The same object every time.</summary>
    public static Sprite? Sprite(string name)
    {
        if (s_Loaded.TryGetValue("sprite:" + name, out var known))
            return known as Sprite;
        string file = name + ".png";
        if (!Exists(file))
        {
            Report(file, 0, "is missing");
            // DBNull marks a known gap: the cast above turns it into null, so later requests
            // neither look at the disk nor report again.
            s_Loaded["sprite:" + name] = DBNull.Value;
            return null;
        }
        var texture = new Texture(PathOf(file));
        var sprite = new Sprite(name, texture, new(0, 0, texture.Width, texture.Height));
        s_Loaded["sprite:" + name] = sprite;
        return sprite;
    }
}

/// <summary>A sprite is written as the name of its file.</summary>
internal sealed class SpriteConverter : JsonConverter<Sprite>
{
    public override bool CanWrite => false;

    public override Sprite? ReadJson(JsonReader reader, Type type, Sprite? existing, bool hasExisting, JsonSerializer serializer) =>
        reader.Value is string { Length: > 0 } name ? Content.Sprite(name) : null;

    public override void WriteJson(JsonWriter writer, Sprite? value, JsonSerializer serializer) => throw new NotSupportedException();
}
