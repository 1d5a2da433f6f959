namespace Tumbrix.Engine;

/// <summary>The window's inside, in pixels. Without a window it has the size for which the interface is drawn.</summary>
public static partial class Screen
{
    /// <summary>The size for which the interface is drawn.</summary>
    internal const int CanvasWidth = 1080,
        CanvasHeight = 1920;

    private const float UnknownDpi = 160;

    public static int Width { get; private set; } = CanvasWidth;

    public static int Height { get; private set; } = CanvasHeight;

    /// <summary>How many times as high the window is as one of the designed shape that is as wide; 1 for every wider one.</summary>
    public static float Tallness => Math.Max((float)CanvasWidth / CanvasHeight * Height / Width, 1);

    /// <summary>An upright picture that covers it would lose too much above and below.</summary>
    public static bool IsWide => Width * 3 > Height * 2;

    /// <summary>Left, bottom, width and height of the part that nothing covers: on a desktop the whole window.</summary>
    public static Vector4 SafeArea => new(0, 0, Width, Height);

    /// <summary>Never 0.</summary>
    public static float Dpi => Window.Dpi is > 0 and var dpi ? dpi : UnknownDpi;

    internal static void SetSize(int width, int height)
    {
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
    }

    internal static void Reset() => SetSize(CanvasWidth, CanvasHeight);
}
