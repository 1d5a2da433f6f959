namespace Tumbrix.Engine;

public sealed partial class ClipBuilder
{
    /// <summary>Moves a rectangle against its anchors.</summary>
    public ClipBuilder AnchorTo(string node, Vector2 to, Ease ease = default, Vector2? from = null, float at = 0, float seconds = 0) =>
        Lead(node, Property.Anchored, new(to, 0, 0), ease, from is { } f ? new(f, 0, 0) : null, at, seconds);

    public ClipBuilder AnchorTo(Vector2 to, Ease ease = default, Vector2? from = null, float at = 0, float seconds = 0) =>
        AnchorTo("", to, ease, from, at, seconds);

    public ClipBuilder SizeTo(string node, Vector2 to, Ease ease = default, Vector2? from = null, float at = 0, float seconds = 0) =>
        Lead(node, Property.Size, new(to, 0, 0), ease, from is { } f ? new(f, 0, 0) : null, at, seconds);

    public ClipBuilder SizeTo(Vector2 to, Ease ease = default, Vector2? from = null, float at = 0, float seconds = 0) =>
        SizeTo("", to, ease, from, at, seconds);

    public ClipBuilder ColorTo(string node, Rgba to, Ease ease = default, Rgba? from = null, float at = 0, float seconds = 0) =>
        Lead(node, Property.Color, new(to.R, to.G, to.B, to.A), ease, from is { } f ? new(f.R, f.G, f.B, f.A) : null, at, seconds);

    public ClipBuilder ColorTo(Rgba to, Ease ease = default, Rgba? from = null, float at = 0, float seconds = 0) =>
        ColorTo("", to, ease, from, at, seconds);

    /// <summary>Fades the node with everything below it, or a graphic that stands alone.</summary>
    public ClipBuilder FadeTo(string node, float to, Ease ease = default, float? from = null, float at = 0, float seconds = 0) =>
        Lead(node, Property.Fade, new(to), ease, from is { } f ? new(f) : null, at, seconds);

    public ClipBuilder FadeTo(float to, Ease ease = default, float? from = null, float at = 0, float seconds = 0) =>
        FadeTo("", to, ease, from, at, seconds);

    /// <summary>Of an image or a panel.</summary>
    public ClipBuilder FillTo(string node, float to, Ease ease = default, float? from = null, float at = 0, float seconds = 0) =>
        Lead(node, Property.Fill, new(to), ease, from is { } f ? new(f) : null, at, seconds);

    public ClipBuilder FillTo(float to, Ease ease = default, float? from = null, float at = 0, float seconds = 0) =>
        FillTo("", to, ease, from, at, seconds);

    /// <summary>Counts a text's number up or down.</summary>
    public ClipBuilder CountTo(string node, long to, Ease ease = default, float at = 0, float seconds = 0) =>
        Add(node, at, seconds, ease, n => new CountChange(n.Get<Text>()!, to));

    /// <summary>Writes letter by letter over the old text.</summary>
    public ClipBuilder TextTo(string node, string to, bool scramble = false, float at = 0, float seconds = 0) =>
        Add(node, at, seconds, default, n => new TextChange(n.Get<Text>()!, to, scramble));
}
