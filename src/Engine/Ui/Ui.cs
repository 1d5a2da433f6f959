namespace Tumbrix.Engine;

/// <summary>What is on the screen canvases: who is under the finger, and where everything stands.</summary>
public static partial class Ui
{
    internal static void SendPointer() { }

    internal static void Layout() { }

    internal static void Reset() { }
}
