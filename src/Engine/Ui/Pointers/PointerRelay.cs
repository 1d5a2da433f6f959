/*
 * Turns the pointer calls that Ui.Send makes into events for subscribers. Because the class
 * implements all six interfaces, a type test would make it swallow everything, so Ui.Takes asks
 * the relay's own Takes instead. Subscribing or unsubscribing therefore changes at once what its
 * node takes.
 */
namespace Tumbrix.Engine;

/// <summary>Offers the finger's events to others. It takes only those that have a listener; the rest goes on to what is above.</summary>
public sealed class PointerRelay : Component, IPointerDown, IPointerUp, IClick, IDragStart, IDrag, IDragEnd
{
    public event Action<Pointer>? Pressed,
        Released,
        Clicked,
        DragStarted,
        Dragged,
        DragEnded;

    /// <summary>
    /// The last arm stands for DragEnd. With Dragged alone set, the relay takes Drag and is passed
    /// over for DragStart.
    /// </summary>
    internal bool Takes(PointerEvent what) =>
        what switch
        {
            PointerEvent.Down => Pressed is not null,
            PointerEvent.Up => Released is not null,
            PointerEvent.Click => Clicked is not null,
            PointerEvent.DragStart => DragStarted is not null,
            PointerEvent.Drag => Dragged is not null,
            _ => DragEnded is not null,
        };

    void IPointerDown.OnPointerDown(Pointer pointer) => Pressed?.Invoke(pointer);

    void IPointerUp.OnPointerUp(Pointer pointer) => Released?.Invoke(pointer);

    void IClick.OnClick(Pointer pointer) => Clicked?.Invoke(pointer);

    void IDragStart.OnDragStart(Pointer pointer) => DragStarted?.Invoke(pointer);

    void IDrag.OnDrag(Pointer pointer) => Dragged?.Invoke(pointer);

    void IDragEnd.OnDragEnd(Pointer pointer) => DragEnded?.Invoke(pointer);
}
