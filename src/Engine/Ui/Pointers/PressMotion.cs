namespace Tumbrix.Engine;

/// <summary>What is pressed sinks under the finger and springs back; what refuses shakes its head. Both run on real time.</summary>
internal static class PressMotion
{
    private sealed class Motion
    {
        public Rect Face = null!;
        public bool IsHeld;
        public float Sink,
            Shake;
    }

    /// <summary>Of the canvas. What covers more is a whole screen, and that stands still.</summary>
    private const float LargestPart = 0.4f;

    private static readonly List<Motion> s_Moving = [],
        s_Free = [];

    /// <summary>What the player takes to be pressed: a button that shows nothing lies over its parent's picture. None where that is a whole screen.</summary>
    public static Rect? FaceOf(Node node)
    {
        var face = node.Placement as Rect;
        if (face is not null && !Shows(face))
            face = face.Parent;
        bool canMove =
            face is { Canvas: not { IsRoot: true } }
            && face.Width * face.Height <= LargestPart * Screen.CanvasWidth * Screen.CanvasHeight
            && Shows(face);
        return canMove ? face : null;
    }

    public static void Hold(Rect face) => Of(face).IsHeld = true;

    /// <param name="wasClick">The shortest click springs back from the very bottom; a press that became a drag doesn't.</param>
    public static void LetGo(Rect face, bool wasClick)
    {
        var motion = Of(face);
        motion.IsHeld = false;
        if (wasClick)
            motion.Sink = 1;
    }

    public static void Shake(Rect face) => Of(face).Shake = StyleSheet.Current.Press.ShakeTime;

    public static void Update()
    {
        var press = StyleSheet.Current.Press;
        for (int i = s_Moving.Count - 1; i >= 0; i--)
        {
            var m = s_Moving[i];
            if (!m.Face.Node.IsActiveInTree)
            {
                m.IsHeld = false;
                m.Sink = m.Shake = 0;
            }
            m.Sink = m.IsHeld ? MathF.Min(1, m.Sink + Time.RealDelta / press.Down) : MathF.Max(0, m.Sink - Time.RealDelta / press.Up);
            // Up with a little bounce; down without.
            m.Face.Sink = m.IsHeld || m.Sink == 0 ? m.Sink : 1 - Ease.OutBack.At(1 - m.Sink);
            m.Shake = MathF.Max(0, m.Shake - Time.RealDelta);
            float left = m.Shake / press.ShakeTime;
            m.Face.Sway = press.Shake * left * MathF.Sin(left * MathF.Tau * 2);
            m.Face.Disturb();
            if (m is not { Sink: 0, Shake: 0, IsHeld: false })
                continue;
            s_Moving.RemoveAt(i);
            m.Face = null!;
            s_Free.Add(m);
        }
    }

    public static void Reset() => s_Moving.Clear();

    private static Motion Of(Rect face)
    {
        foreach (var moving in s_Moving)
            if (moving.Face == face)
                return moving;
        var motion = s_Free.Count > 0 ? s_Free[^1] : new Motion();
        s_Free.Remove(motion);
        motion.Face = face;
        s_Moving.Add(motion);
        return motion;
    }

    private static bool Shows(Rect rect)
    {
        for (var graphic = rect.Graphics; graphic is not null; graphic = graphic.NextOnNode)
            if (graphic is { IsOn: true, IsSeen: true })
                return true;
        foreach (var node in rect.Node.ChildNodes)
            if (node.OwnActive && node.Placement is Rect child && Shows(child))
                return true;
        return false;
    }
}
