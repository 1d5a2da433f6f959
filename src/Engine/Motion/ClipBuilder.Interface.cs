/*
 * Describes the interface steps of a clip by packing each end and optional start into a Vector4
 * for Lead, which adds the key; a start that is left out stays null, so the present value is read
 * when the key begins.
 */
namespace Tumbrix.Engine;

public sealed partial class ClipBuilder
{
    /// <summary>Moves a rectangle against its anchors.</summary>
    public ClipBuilder AnchorTo(string node, Vector2 to, Ease ease = default, Vector2? from = null, float at = 0, float seconds = 0) =>
        Lead(node, Property.Anchored, new(to, 0, 0), ease, from is { } f ? new(f, 0, 0) : null, at, seconds);

    public ClipBuilder ColorTo(string node, Rgba to, Ease ease = default, Rgba? from = null, float at = 0, float seconds = 0) =>
        Lead(node, Property.Color, new(to.R, to.G, to.B, to.A), ease, from is { } f ? new(f.R, f.G, f.B, f.A) : null, at, seconds);

    /// <summary>Fades the node with everything below it, or a graphic that stands alone.</summary>
    public ClipBuilder FadeTo(string node, float to, Ease ease = default, float? from = null, float at = 0, float seconds = 0) =>
        Lead(node, Property.Fade, new(to), ease, from is { } f ? new(f) : null, at, seconds);

    /// <summary>
    /// The empty path finds the clip's own node, without a search below it.
    /// </summary>
    public ClipBuilder FadeTo(float to, Ease ease = default, float? from = null, float at = 0, float seconds = 0) =>
        FadeTo("", to, ease, from, at, seconds);
}
