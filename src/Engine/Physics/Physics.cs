namespace Tumbrix.Engine;

/// <summary>Ground bodies, shapes and rays.</summary>
public static partial class Physics
{
    internal static void Step() { }

    internal static void Reset() { }
}
