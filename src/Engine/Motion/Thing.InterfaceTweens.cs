namespace Tumbrix.Engine;

public abstract partial class Thing
{
    // Tweens of the interface

    /// <summary>Moves a rectangle against its anchors.</summary>
    public Tween AnchorTo(Vector2 to, float seconds) => Lead(Property.Anchored, new(to, 0), seconds);

    public Tween SizeTo(Vector2 to, float seconds) => Lead(Property.Size, new(to, 0), seconds);

    public Tween ColorTo(Rgba to, float seconds) => new(new PropertyChange(this, Property.Color, new(to.R, to.G, to.B, to.A)), seconds);

    /// <summary>Fades the node with everything below it, or a graphic that stands alone.</summary>
    public Tween FadeTo(float to, float seconds) => Lead(Property.Fade, new(to), seconds);

    /// <summary>Of an image or a panel.</summary>
    public Tween FillTo(float to, float seconds) => Lead(Property.Fill, new(to), seconds);

    /// <summary>Moves the content to a fraction: vertical 1 is the top, horizontal 0 the left.</summary>
    public Tween ScrollTo(Vector2 to, float seconds) => Lead(Property.Scroll, new(to, 0), seconds);

    /// <summary>Counts a text's number up or down.</summary>
    public Tween CountTo(long to, float seconds) => new(new CountChange(Node.Get<Text>()!, to), seconds);

    /// <summary>Writes letter by letter over the old text; tags stay whole. Scrambled, random digits stand where letters are still to come.</summary>
    public Tween TextTo(string to, float seconds, bool scramble = false) => new(new TextChange(Node.Get<Text>()!, to, scramble), seconds);
}
