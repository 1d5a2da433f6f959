namespace Tumbrix.Simulation;

/// <summary>Where the battle reports what should not happen. The game gives it its own log.</summary>
public static class WorldLog
{
    public static Action<string> Error { get; set; } = Console.Error.WriteLine;
}
