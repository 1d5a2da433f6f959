namespace Tumbrix.Engine;

public enum TouchPhase { Began, Moved, Still, Ended }

/// <summary>Touches and the mouse.</summary>
public static partial class Input
{
    /// <summary>A scripted touch takes the same way as a real one; places are canvas points.</summary>
    internal static void Script(TouchPhase phase, Vector2 canvasPoint) { }

    internal static void Poll() { }

    internal static void Reset() { }
}
