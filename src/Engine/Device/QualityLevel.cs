namespace Tumbrix.Engine;

/// <summary>How finely the world is drawn.</summary>
public sealed record QualityLevel
{
    public string Name = "High";

    /// <summary>Off: only soft ovals lie under things, whatever the air asks for.</summary>
    public bool SunShadows = true;

    /// <summary>A crowd's toy that is smaller than this part of the picture's height shows its coarse model.</summary>
    public float CoarseCrowdBelow = 0.015f;

    /// <summary>And one that is smaller than this its plainest, if it has a third.</summary>
    public float PlainCrowdBelow;

    /// <summary>Metres from the camera beyond which other things show theirs.</summary>
    public float CoarseModelsBeyond = float.PositiveInfinity;

    /// <summary>The world is drawn with no more rows of pixels and stretched over the window; the interface stays sharp. Not together with <see cref="SunShadows"/>.</summary>
    public int MostRows = int.MaxValue;

    /// <summary>Models that are marked as extra are drawn.</summary>
    public bool Extras = true;
}
