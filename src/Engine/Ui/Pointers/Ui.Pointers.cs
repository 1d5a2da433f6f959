/*
 * Turns touches into pointer events and finds the nodes that hear them. SendPointer leads a touch
 * to Press, Drag or Release; Aim names the graphic meant, TakerOf climbs from it to the nearest
 * node that wants the event, and Send calls that node's components. Hit tests run from Hits over
 * the canvases into Collect, topmost first. A Pointer keeps the nodes chosen at the press until
 * the release, and moves from s_Free to s_Pointers and back.
 */
namespace Tumbrix.Engine;

public static partial class Ui
{
    /// <summary>A finger that slips less far still taps: canvas units, and in a small window never less than so many pixels.</summary>
    private const float Slip = 20,
        LeastSlip = 10;

    /// <summary>
    /// A pointer is in s_Pointers while its finger is down and in s_Free once released, with its
    /// nodes cleared for the next press.
    /// </summary>
    private static readonly List<Pointer> s_Pointers = [],
        s_Free = [];
    private static readonly List<Graphic> s_Hits = [];

    /// <summary>Is there interface under this window pixel?</summary>
    public static bool IsOver(Vector2 point) => Top(point) is not null;

    /// <summary>
    /// What a finger means. Where nothing under it wants a click, a small button close by gets it: fingers are wider than those.
    /// </summary>
    private static Graphic? Aim(Vector2 point)
    {
        var graphic = Top(point);
        // A taker anywhere above the graphic counts, so a small button within something clickable
        // gets no wider reach.
        if (TakerOf(PointerEvent.Click, graphic?.Node) is not null)
            return graphic;
        float least = StyleSheet.Current.MinTouch;
        // The shorter side decides: with a least of 80, a button of 40 by 200 qualifies. Testing
        // the inner point again makes sure that nothing else covers the button there. The first
        // match in Button.All wins.
        foreach (var button in Button.All)
            if (
                MathF.Min(button.Rect.Width, button.Rect.Height) < least
                && button.Rect.TryNear(point, least, out var inside)
                && Top(inside) is { } near
                && near.Above<Button>() == button
            )
                return near;
        return graphic;
    }

    /// <summary>Everything that catches hits there, the topmost first.</summary>
    public static List<Graphic> Hits(Vector2 point, List<Graphic> list)
    {
        // Rectangles must be up to date before a point is tested against them.
        Layout();
        for (int i = Canvases.Count - 1; i >= 0; i--)
        {
            var canvas = s_Canvases[i];
            if (
                canvas.Rect.Root is { } root
                && root.FromScreen(point, out var at)
                && IsLetThrough(canvas, point)
                && canvas.Rect.TryReach(root, ref at)
            )
                Collect(canvas.Rect, at, list, isTop: true);
        }
        return list;
    }

    /// <summary>What is above a canvas that stands in another holds for it, too.</summary>
    private static bool IsLetThrough(Canvas canvas, Vector2 point)
    {
        if (canvas.IsRoot)
            return true;
        // Collect starts at the canvas itself and sees nothing above it, so the groups and cuts of
        // its ancestors are checked here. One that refuses is enough.
        for (var r = canvas.Rect.Parent; r is not null; r = r.Parent)
            if (r.Group is { Enabled: true, CatchesHits: false } || r.CutsChildren && !r.Contains(point))
                return false;
        return true;
    }

    private static Graphic? Top(Vector2 point)
    {
        // Hits appends, so the shared list has to be empty beforehand; clearing it after use sees
        // to that and holds on to no graphics.
        Hits(point, s_Hits);
        var top = s_Hits.Count > 0 ? s_Hits[0] : null;
        s_Hits.Clear();
        return top;
    }

    /// <param name="at">In the rectangle's own space.</param>
    private static void Collect(Rect rect, Vector2 at, List<Graphic> list, bool isTop = false)
    {
        // A nested canvas is left out here because Hits visits canvases on its own; otherwise its
        // graphics would be listed twice.
        if (rect.Canvas is not null && !isTop || rect.Group is { Enabled: true, CatchesHits: false })
            return;
        // A miss doesn't end the search yet: without CutsChildren, children may stick out of their
        // parent and still be hit.
        bool isInside = rect.Holds(at);
        if (rect.CutsChildren && !isInside)
            return;
        var children = rect.Node.ChildNodes;
        // Later children lie on top, so they are searched first. A child whose matrix has no
        // inverse, as at scale 0, can't be hit.
        for (int i = children.Count - 1; i >= 0; i--)
            if (children[i].OwnActive && children[i].Placement is Rect child && Matrix3x2.Invert(child.Matrix, out var back))
                Collect(child, Vector2.Transform(at, back), list);
        if (!isInside)
            return;
        // The node's own graphics come after its children's. Inserting at a fixed place turns
        // their chain round: A, B, C is listed as C, B, A, the last one topmost.
        int first = list.Count;
        for (var graphic = rect.Graphics; graphic is not null; graphic = graphic.NextOnNode)
            if (graphic is { CatchesHits: true, IsOn: true })
                list.Insert(first, graphic);
    }

    // Events

    /// <summary>What the fingers did since the last frame.</summary>
    internal static void SendPointer()
    {
        WatchLastTap();
        // What was typed before a tap elsewhere, in one long frame, belongs to the field that the tap leaves.
        bool isTyping = TextInput.IsTyping;
        // The state is kept from before the touches, as a tap may change it. Listen thus runs once
        // per call: before them for a field already in use, after them for one that a tap has just
        // focused.
        if (isTyping)
            TextInput.Listen();
        for (int i = 0; i < Input.TouchCount; i++)
        {
            var touch = Input.Touch(i);
            if (touch.Phase == TouchPhase.Began)
            {
                Press(touch);
                continue;
            }
            if (PointerOf(touch) is not { } pointer)
                continue;
            ForgetInactive(pointer);
            // The last movement is handled before the release, so Release aims at the final
            // position.
            if (touch.Position != pointer.Position)
                Drag(pointer, touch.Position);
            if (touch.Phase == TouchPhase.Ended)
                Release(pointer);
        }
        if (Input.Wheel != 0)
            // Beside a list, as on the bar whose button has just opened it, the wheel means the one in the middle.
            (ListAt(Input.Pointer.Position) ?? ListAt(new Vector2(Screen.Width, Screen.Height) / 2))?.Turn(Input.Wheel);
        if (!isTyping)
            TextInput.Listen();
        // After the touches, so that a press or ring begun just now is already taken into account.
        PressMotion.Update();
        Ripples.Update();
    }

    /// <summary>What the mouse wheel moves there.</summary>
    private static Scroll? ListAt(Vector2 point)
    {
        // Lists that don't take the wheel pass it outward to the next list around them.
        var list = Top(point)?.Above<Scroll>();
        while (list is { TakesWheel: false })
            list = list.Parent?.Above<Scroll>();
        return list;
    }

    private static Pointer? PointerOf(Touch touch)
    {
        foreach (var pointer in s_Pointers)
            if (pointer.Id == touch.Id)
                return pointer;
        return null;
    }

    private static void Press(Touch touch)
    {
        var pointer = s_Free.Count > 0 ? s_Free[^1] : new Pointer();
        s_Free.Remove(pointer);
        pointer.Id = touch.Id;
        pointer.Position = touch.Position;
        pointer.PressPosition = touch.Position;
        pointer.Delta = default;
        pointer.IsDragging = false;
        s_Pointers.Add(pointer);

        var graphic = Aim(touch.Position);
        var hit = graphic?.Node;
        // Asked before NoteTap, which would overwrite the tap to compare with. A hasty press
        // leaves Pressed, Clicked and InWorld null, yet can still drag and catch lists.
        if (!IsHasty(touch.Position))
        {
            NoteTap(touch.Position);
            if (TextInput.Current is { } input && hit?.Above<TextInput>() != input)
                input.Unfocus();
            // The world is asked just where no interface graphic was hit.
            pointer.InWorld = graphic is null ? TakerOf(PointerEvent.Click, Physics.Under(touch.Position)) : null;
            pointer.Clicked = TakerOf(PointerEvent.Click, hit);
            // What wants a click counts as pressed even if it doesn't hear Down; Drag compares
            // this node with the dragged one to see whether the press ends.
            pointer.Pressed = TakerOf(PointerEvent.Down, hit) ?? pointer.Clicked ?? TakerOf(PointerEvent.Up, hit);
        }
        pointer.Dragged = TakerOf(PointerEvent.Drag, hit);
        for (var scroll = hit?.Above<Scroll>(); scroll is not null; scroll = scroll.Parent?.Above<Scroll>())
            scroll.Catch();
        SendPress(pointer);
        Send(PointerEvent.Down, pointer.InWorld, pointer);
    }

    private static void Drag(Pointer pointer, Vector2 to)
    {
        pointer.Delta = to - pointer.Position;
        if (!pointer.IsDragging)
        {
            // At 0.3 pixels per unit the slip would be 6 pixels, so 10 count. Position stays at
            // the press until then, so a slight slip is released where it began, and the first
            // Delta holds the whole way.
            if (Vector2.Distance(to, pointer.PressPosition) < MathF.Max(Slip * Input.PixelsPerUnit, LeastSlip))
                return;
            pointer.Position = to;
            pointer.IsDragging = true;
            s_LastTap = null;
            // A list that starts to scroll takes the press from the button in it. If nobody drags,
            // or the pressed node itself does, the press goes on and may still end in a click.
            if (pointer.Dragged is not null && pointer.Dragged != pointer.Pressed)
                EndPress(pointer);
            Send(PointerEvent.DragStart, pointer.Dragged, pointer);
        }
        pointer.Position = to;
        // Dragged is read afresh, since a listener to DragStart may have called GiveTo.
        Send(PointerEvent.Drag, pointer.Dragged, pointer);
    }

    /// <summary>Somebody else took the finger: up, and no click.</summary>
    private static void EndPress(Pointer pointer)
    {
        LetGo(pointer, wasClick: false);
        Send(PointerEvent.Up, pointer.Pressed, pointer);
        Send(PointerEvent.Up, pointer.InWorld, pointer);
        // Cleared so that Release sends no second Up and no click.
        pointer.Pressed = pointer.Clicked = pointer.InWorld = null;
    }

    private static void Release(Pointer pointer)
    {
        s_Pointers.Remove(pointer);
        pointer.Delta = default;
        // Aimed before Up is sent, so what its listeners move or hide doesn't change which graphic
        // the finger left.
        var graphic = Aim(pointer.Position);
        Send(PointerEvent.Up, pointer.Pressed, pointer);
        bool isClick = pointer.Clicked is not null && pointer.Clicked == TakerOf(PointerEvent.Click, graphic?.Node);
        LetGo(pointer, isClick);
        if (isClick)
            SendAloud(PointerEvent.Click, pointer.Clicked!, pointer);
        if (pointer.InWorld is not null)
        {
            Send(PointerEvent.Up, pointer.InWorld, pointer);
            // A click in the world needs a finger that never became a drag, no interface in the
            // way, and the same node as at the press.
            bool isSame = !pointer.IsDragging && graphic is null && TakerOf(PointerEvent.Click, Physics.Under(pointer.Position)) == pointer.InWorld;
            if (isSame)
                Send(PointerEvent.Click, pointer.InWorld, pointer);
        }
        if (pointer.IsDragging)
            Send(PointerEvent.DragEnd, pointer.Dragged, pointer);
        pointer.Pressed = pointer.Clicked = pointer.Dragged = pointer.InWorld = null;
        // Handed back last: while listeners run, the pointer is in neither list and no new press
        // can reuse it.
        s_Free.Add(pointer);
    }

    /// <summary>The fingers are lifted because the window lost the focus, and nobody meant to press anything.</summary>
    internal static void ForgetClicks()
    {
        // Pressed and Dragged stay, so these nodes still hear Up and DragEnd.
        foreach (var pointer in s_Pointers)
            pointer.Clicked = pointer.InWorld = null;
    }

    /// <summary>What went to sleep while it was pressed hears nothing more, even if it wakes up again.</summary>
    private static void ForgetInactive(Pointer pointer)
    {
        if (pointer.Pressed is { ActiveInTree: false })
            pointer.Pressed = null;
        if (pointer.Clicked is { ActiveInTree: false })
            pointer.Clicked = null;
        if (pointer.Dragged is { ActiveInTree: false })
            pointer.Dragged = null;
        if (pointer.InWorld is { ActiveInTree: false })
            pointer.InWorld = null;
    }

    /// <summary>The nearest node, on or above the one that was hit, that wants to hear of it.</summary>
    internal static Node? TakerOf(PointerEvent what, Node? hit)
    {
        for (var n = hit; n is not null; n = n.ParentNode)
            foreach (var part in n.Parts)
                if (Takes(part, what))
                    return n;
        return null;
    }

    /// <summary>
    /// A relay is judged by its listeners, other parts by their interfaces. Drag also accepts a
    /// part with IDragStart alone, because Press picks the node for the whole drag by asking for
    /// Drag.
    /// </summary>
    private static bool Takes(Component part, PointerEvent what) =>
        part.IsOn
            && part is not PointerRelay
            && what switch
            {
                PointerEvent.Down => part is IPointerDown,
                PointerEvent.Up => part is IPointerUp,
                PointerEvent.Click => part is IClick,
                PointerEvent.DragStart => part is IDragStart,
                PointerEvent.Drag => part is IDrag or IDragStart,
                _ => part is IDragEnd,
            }
        || part is PointerRelay { IsOn: true } relay && relay.Takes(what);

    /// <summary>
    /// A null or sleeping node hears nothing, so callers may pass what they have unchecked.
    /// </summary>
    internal static void Send(PointerEvent what, Node? to, Pointer pointer)
    {
        if (to is not { ActiveInTree: true })
            return;
        // A listener may add or remove components, so the loop runs over a copy from the pool.
        var parts = Lists<Component>.Take();
        parts.AddRange(to.Parts);
        foreach (var part in parts)
        {
            // Asked again before each part, as an earlier listener may have switched off the part
            // or the node.
            if (!Takes(part, what) || !to.ActiveInTree)
                continue;
            try
            {
                switch (what)
                {
                    case PointerEvent.Down:
                        ((IPointerDown)part).OnPointerDown(pointer);
                        break;
                    case PointerEvent.Up:
                        ((IPointerUp)part).OnPointerUp(pointer);
                        break;
                    case PointerEvent.Click:
                        ((IClick)part).OnClick(pointer);
                        break;
                    case PointerEvent.DragStart:
                        (part as IDragStart)?.OnDragStart(pointer);
                        break;
                    // A part with IDragStart alone gets this far, and then the cast gives null.
                    case PointerEvent.Drag:
                        (part as IDrag)?.OnDrag(pointer);
                        break;
                    case PointerEvent.DragEnd:
                        ((IDragEnd)part).OnDragEnd(pointer);
                        break;
                }
            }
            catch (Exception e)
            {
                // Caught part by part, so one failing listener doesn't keep the event from the
                // rest or the list from the pool.
                Log.Exception(e, part);
            }
        }
        Lists<Component>.Return(parts);
    }

    /// <summary>False below a group that takes its controls out of reach.</summary>
    internal static bool IsUsable(Node node)
    {
        // The climb ends at the first node without a Rect, so a node in the world counts as
        // usable.
        for (var r = node.Placement as Rect; r is not null; r = r.Node.ParentNode?.Placement as Rect)
            if (r.Group is { Enabled: true, Interactable: false })
                return false;
        return true;
    }

    private static void ResetPointers()
    {
        // A finger still down loses its Pointer here; PointerOf then finds none, and the touch is
        // ignored until it begins anew.
        s_Pointers.Clear();
        s_Free.Clear();
        s_Hits.Clear();
        s_LastTap = null;
        Button.All.Clear();
        PressMotion.Reset();
        Ripples.Reset();
        TextInput.Reset();
        Scroll.Reset();
    }
}
