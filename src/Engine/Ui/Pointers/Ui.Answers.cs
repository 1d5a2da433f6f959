namespace Tumbrix.Engine;

// Every press answers with motion and sound. Who hears it may post a sound of his own; all the rest happens here.
public static partial class Ui
{
    public static bool IsRippling => Ripples.Count > 0;

    /// <summary>For those who read the finger themselves: a ring at this window pixel, and the sound of a tap.</summary>
    public static void AnswerTap(Vector2 pixel)
    {
        Ripples.Add(pixel);
        Sound.Post(StyleSheet.Current.Press.TapSound);
    }

    /// <summary>Answers that it can't be used: a sound, and it shakes its head.</summary>
    public static void Refuse(Thing pressed)
    {
        Sound.Post(StyleSheet.Current.Press.DenySound);
        if (PressMotion.FaceOf(pressed.Node) is { } face)
            PressMotion.Shake(face);
    }

    private static void SendPress(Pointer pointer)
    {
        // A relay that listens for the press acts at once, and no click follows.
        bool actsAtOnce = pointer.Clicked is null && pointer.Pressed?.Get<PointerRelay>() is { } relay && Takes(relay, PointerEvent.Down);
        if (pointer.Clicked is { } clicked && IsUsable(clicked))
        {
            pointer.Sunk = PressMotion.FaceOf(clicked);
            if (pointer.Sunk is null)
                Ripples.Add(pointer.Position);
            else if (clicked.Placement is Rect { IsGrey: true })
                pointer.Sunk = null;
            else
                PressMotion.Hold(pointer.Sunk);
        }
        if (!actsAtOnce)
        {
            Send(PointerEvent.Down, pointer.Pressed, pointer);
            return;
        }
        Ripples.Add(pointer.Position);
        SendAloud(PointerEvent.Down, pointer.Pressed!, pointer);
    }

    private static void SendAloud(PointerEvent what, Node to, Pointer pointer)
    {
        bool isUsable = IsUsable(to);
        long posts = Sound.Posts;
        Send(what, to, pointer);
        if (isUsable && Sound.Posts == posts)
            Sound.Post(StyleSheet.Current.Press.TapSound);
    }

    private static void LetGo(Pointer pointer, bool wasClick)
    {
        if (pointer.Sunk is { } face)
            PressMotion.LetGo(face, wasClick);
        pointer.Sunk = null;
    }
}
