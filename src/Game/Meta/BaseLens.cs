namespace Tumbrix.Meta;

/// <summary>On a taller window a base of either form keeps its width, and there is more sea above and below it.</summary>
internal static class BaseLens
{
    /// <summary>Of the window, in units of the canvas.</summary>
    public const float DesignedHeight = 1920;

    /// <param name="designed">In degrees, for a window of the designed shape.</param>
    /// <param name="breadth">How many times as much the camera shall take in.</param>
    public static float FieldOfView(float designed, float breadth = 1) =>
        360 / MathF.PI * MathF.Atan(MathF.Tan(designed * MathF.PI / 360) * Screen.Tallness * breadth);
}
