namespace Tumbrix.DevTools;

/// <summary>Where it is best to stand at one moment of a fight, and how any other lane compares.</summary>
public readonly record struct LaneChoice(float Lane, Func<float, float> Worth)
{
    /// <summary>The share of the best stream that somebody goes without who stands elsewhere.</summary>
    public float Loss(float lane) => 1 - Num.Clamp01(Worth(lane) / MathF.Max(Worth(Lane), 0.001f));
}
