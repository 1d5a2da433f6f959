namespace Tumbrix.Engine;

public enum Orientation { Portrait, Landscape }

/// <summary>The window's picture, in pixels.</summary>
public static class Screen
{
    private const float UnknownDpi = 160;

    public static int Width => Window.Width;

    public static int Height => Window.Height;

    public static Orientation Orientation => Width > Height ? Orientation.Landscape : Orientation.Portrait;

    /// <summary>Never 0.</summary>
    public static float Dpi => Window.Dpi is > 0 and var dpi ? dpi : UnknownDpi;
}
