namespace Tumbrix.Engine;

/// <summary>How much the machine is asked to do.</summary>
public static class Quality
{
    private static int s_Level;

    /// <summary>Strongest first; the game sets them.</summary>
    public static IReadOnlyList<QualityLevel> Levels { get; set; } = [new()];

    public static QualityLevel Current => Levels[s_Level];

    public static int Level
    {
        get => s_Level;
        set => s_Level = Math.Clamp(value, 0, Levels.Count - 1);
    }

    /// <summary>0 = as many as the monitor shows, or, without <see cref="VSync"/>, as the machine can.</summary>
    public static int TargetFps { get; set; }

    public static bool VSync { get; set; } = true;

    /// <summary>Passes in which overlapping ground bodies are pushed apart.</summary>
    public static int SolverIterations { get; set; } = 4;

    internal static void Reset()
    {
        Levels = [new()];
        s_Level = 0;
        TargetFps = 0;
        VSync = true;
        SolverIterations = 4;
    }
}
