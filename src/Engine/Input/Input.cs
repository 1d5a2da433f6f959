using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>Touches and the mouse, as they are: the interface takes nothing away here.</summary>
public static partial class Input
{
    private static readonly Queue<(int Id, TouchPhase Phase, Vector2 Pixel)> s_Heard = new();
    private static readonly List<Touch> s_Touches = [];
    private static readonly Vector2 s_CanvasMiddle = new Vector2(Screen.CanvasWidth, Screen.CanvasHeight) / 2;
    private static Vector2 s_Mouse,
        s_LastHeard;
    private static bool s_IsDown;

    public static int TouchCount => s_Touches.Count;

    public static Touch Touch(int index) => s_Touches[index];

    public static PointerState Pointer =>
        s_Touches.Count == 0
            ? new(s_Mouse, false, false, false)
            : new(
                s_Touches[0].Position,
                s_Touches[0].Phase != TouchPhase.Ended,
                s_Touches[0].Phase == TouchPhase.Began,
                s_Touches[0].Phase == TouchPhase.Ended
            );

    /// <summary>Turns of the mouse wheel in this frame; positive is away from the player.</summary>
    public static float Wheel { get; private set; }

    private static float s_HeardWheel;

    /// <summary>A scripted touch takes the same way as a real one; places are points of the canvas, from the lower left.</summary>
    public static void Script(TouchPhase phase, Vector2 canvasPoint, int id = 0)
    {
        var pixel = new Vector2(Screen.Width, Screen.Height) / 2 + (canvasPoint - s_CanvasMiddle) * PixelsPerUnit;
        if (phase == TouchPhase.Ended)
            pixel = s_LastHeard;
        Hear(id, phase, pixel);
    }

    internal static void Script(float wheel) => s_HeardWheel += wheel;

    /// <summary>The point of the canvas that lies at a window pixel.</summary>
    public static Vector2 ToCanvas(Vector2 pixel) => (pixel - new Vector2(Screen.Width, Screen.Height) / 2) / PixelsPerUnit + s_CanvasMiddle;

    internal static float PixelsPerUnit => MathF.Min(Screen.Width / (float)Screen.CanvasWidth, Screen.Height / (float)Screen.CanvasHeight);

    /// <summary>Asks the window, which is polled several times a frame. On fixed time only the script counts.</summary>
    internal static void Listen(ReadOnlySpan<(bool IsDown, Vector2 Place)> clicks)
    {
        if (Time.IsFixed || !Raylib.IsWindowReady())
            return;
        foreach (var (isDown, place) in clicks)
            HearMouse(isDown, place);
        HearMouse(Raylib.IsMouseButtonDown(MouseButton.Left), Raylib.GetMousePosition());
        s_HeardWheel += WaitingClicks.Turns ?? Raylib.GetMouseWheelMove();
        Keys.Listen();
    }

    private static void HearMouse(bool down, Vector2 place)
    {
        var at = place * new Vector2((float)Screen.Width / Raylib.GetScreenWidth(), (float)Screen.Height / Raylib.GetScreenHeight());
        at.Y = Screen.Height - at.Y;
        if (down != s_IsDown)
            Hear(0, down ? TouchPhase.Began : TouchPhase.Ended, at);
        else if (down && at != s_LastHeard)
            Hear(0, TouchPhase.Moved, at);
        s_IsDown = down;
        s_Mouse = at;
    }

    private static void Hear(int id, TouchPhase phase, Vector2 pixel)
    {
        s_LastHeard = pixel;
        s_Heard.Enqueue((id, phase, pixel));
    }

    /// <summary>What was heard since the last frame. A touch shows its beginning and its end for a frame each, however short it was.</summary>
    internal static void Poll()
    {
        Keys.Poll();
        Wheel = s_HeardWheel;
        s_HeardWheel = 0;
        s_Touches.RemoveAll(t => t.Phase == TouchPhase.Ended);
        for (int i = 0; i < s_Touches.Count; i++)
            s_Touches[i] = s_Touches[i] with { Phase = TouchPhase.Still };
        while (s_Heard.TryPeek(out var next))
        {
            int i = IndexOf(next.Id);
            if (i >= 0 && s_Touches[i].Phase is TouchPhase.Began or TouchPhase.Ended)
                break;
            s_Heard.Dequeue();
            if (next.Phase == TouchPhase.Began)
            {
                if (i < 0)
                    s_Touches.Add(new(next.Id, next.Pixel, TouchPhase.Began));
            }
            else if (i >= 0)
                s_Touches[i] = new(next.Id, next.Pixel, next.Phase);
            s_Mouse = next.Pixel;
        }
    }

    private static int IndexOf(int id)
    {
        for (int i = 0; i < s_Touches.Count; i++)
            if (s_Touches[i].Id == id)
                return i;
        return -1;
    }

    /// <summary>The window lost the focus: nobody will tell about the end of these touches.</summary>
    internal static void EndAll()
    {
        s_Heard.Clear();
        foreach (var touch in s_Touches)
            if (touch.Phase != TouchPhase.Ended)
                s_Heard.Enqueue((touch.Id, TouchPhase.Ended, touch.Position));
    }

    internal static void Reset()
    {
        s_Heard.Clear();
        s_Touches.Clear();
        s_Mouse = default;
        s_LastHeard = default;
        s_IsDown = false;
        Wheel = 0;
        s_HeardWheel = 0;
        Keys.Reset();
    }
}
