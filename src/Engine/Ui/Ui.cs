namespace Tumbrix.Engine;

/// <summary>What is on the screen canvases: who is under the finger, and where everything stands.</summary>
public static partial class Ui
{
    internal static void SendPointer() { }

    internal static void Layout() { }

    /// <summary>The screen's canvases, after the world.</summary>
    internal static void Draw() { }

    internal static void Reset() { }
}
