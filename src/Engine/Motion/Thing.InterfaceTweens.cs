namespace Tumbrix.Engine;

public abstract partial class Thing
{
    /// <summary>Called in every frame, it keeps rays and spinners turning, also while the game's time stands still.</summary>
    public void TurnWithTime(float degreesPerSecond) => LocalEuler = new(0, 0, (float)(Time.RealNow * degreesPerSecond % 360));

    // Tweens of the interface

    /// <summary>Moves a rectangle against its anchors.</summary>
    public Tween AnchorTo(Vector2 to, float seconds) => Lead(Property.Anchored, new(to, 0), seconds);

    public Tween SizeTo(Vector2 to, float seconds) => Lead(Property.Size, new(to, 0), seconds);

    /// <summary>Fades the node with everything below it, or a graphic that stands alone.</summary>
    public Tween FadeTo(float to, float seconds) => Lead(Property.Fade, new(to), seconds);

    /// <summary>Fills or empties an image or a panel.</summary>
    public Tween FillTo(float to, float seconds) => Lead(Property.Fill, new(to), seconds);

    /// <summary>Writes letter by letter over the old text; tags stay whole. Scrambled, random digits stand where letters are still to come.</summary>
    public Tween TextTo(string to, float seconds, bool scramble = false) => new(new TextChange(Node.Get<Text>()!, to, scramble), seconds);
}
