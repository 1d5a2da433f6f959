namespace Tumbrix.Engine;

/// <summary>The gestures of a scripted player. Each yields once for every frame that it takes.</summary>
public static class Finger
{
    private const int FramesHeld = 3;

    /// <param name="pixel">Of the window.</param>
    public static IEnumerable<bool> Tap(Vector2 pixel)
    {
        Input.Script(TouchPhase.Began, Input.ToCanvas(pixel));
        for (int i = 0; i < FramesHeld; i++)
            yield return true;
        Input.Script(TouchPhase.Ended, default);
        yield return true;
    }

    /// <param name="to">A point of the canvas.</param>
    public static IEnumerable<bool> Move(Vector2 to, float seconds)
    {
        var from = Input.ToCanvas(Input.Pointer.Position);
        double start = Time.RealNow;
        for (float t = 0; t < 1; )
        {
            t = seconds <= 0 ? 1 : Math.Min(1, (float)(Time.RealNow - start) / seconds);
            Input.Script(TouchPhase.Moved, Vector2.Lerp(from, to, t));
            yield return true;
        }
    }

    public static IEnumerable<bool> Rest(float seconds)
    {
        for (double until = Time.RealNow + seconds; Time.RealNow < until - 1e-6; )
            yield return true;
    }
}
