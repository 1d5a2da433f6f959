namespace Tumbrix.Engine;

/// <summary>The window's inside, in pixels. Without a window it has the size for which the interface is drawn.</summary>
public static partial class Screen
{
    public static int Width { get; private set; } = 1080;

    public static int Height { get; private set; } = 1920;

    internal static void SetSize(int width, int height) => (Width, Height) = (Math.Max(width, 1), Math.Max(height, 1));

    internal static void Reset() => SetSize(1080, 1920);
}
