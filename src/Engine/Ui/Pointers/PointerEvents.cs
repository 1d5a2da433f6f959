namespace Tumbrix.Engine;

// What a component implements to hear the finger. The element that gets a press also gets its release: up, then click, then drag end.

public interface IPointerDown
{
    void OnPointerDown(Pointer pointer);
}

public interface IPointerUp
{
    void OnPointerUp(Pointer pointer);
}

public interface IClick
{
    void OnClick(Pointer pointer);
}

public interface IDragStart
{
    void OnDragStart(Pointer pointer);
}

public interface IDrag
{
    void OnDrag(Pointer pointer);
}

public interface IDragEnd
{
    void OnDragEnd(Pointer pointer);
}

internal enum PointerEvent
{
    Down,
    Up,
    Click,
    DragStart,
    Drag,
    DragEnd,
}
