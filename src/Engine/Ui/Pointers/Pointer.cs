namespace Tumbrix.Engine;

/// <summary>A finger as an element meets it, in window pixels.</summary>
public sealed class Pointer
{
    public int Id { get; internal set; }

    public Vector2 Position { get; internal set; }

    /// <summary>Movement since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    // Who hears: what got the press, what would be clicked, and what is being dragged.
    internal Node? Pressed { get; set; }
    internal Node? Clicked { get; set; }
    internal Node? Dragged { get; set; }
    internal Node? InWorld { get; set; }
    internal bool IsDragging { get; set; }

    /// <summary>What lies sunk under it.</summary>
    internal Rect? Sunk { get; set; }

    /// <summary>Hands a running drag to another element: this one's ends, that one's starts.</summary>
    public void GiveTo(Thing element)
    {
        var taker = Ui.TakerOf(PointerEvent.Drag, element.Node) ?? element.Node;
        if (taker == Dragged)
            return;
        var old = Dragged;
        Dragged = taker;
        if (!IsDragging)
            return;
        Ui.Send(PointerEvent.DragEnd, old, this);
        Ui.Send(PointerEvent.DragStart, taker, this);
    }
}
