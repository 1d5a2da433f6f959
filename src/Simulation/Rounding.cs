namespace Tumbrix.Simulation;

internal static class Rounding
{
    /// <summary>Halves go to the even neighbour; what no int can hold becomes the nearest one.</summary>
    public static int ToInt(float value) => (int)Math.Clamp(Math.Round((double)value, MidpointRounding.ToEven), int.MinValue, int.MaxValue);
}
