namespace Tumbrix.Engine;

public abstract partial class Thing
{
    /// <summary>The rectangle of an interface node.</summary>
    public Rect Rect => Rect.Of(Node);
}
