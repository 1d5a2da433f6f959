namespace Tumbrix.Engine;

/// <summary>Draws the world, then the canvases over it.</summary>
internal static partial class Renderer
{
    public static void Draw() { }

    public static void Reset() { }
}
