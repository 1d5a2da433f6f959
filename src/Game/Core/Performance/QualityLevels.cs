/*
 * Holds two lists that are read with the same index: PerformanceAdapter hands Levels to the engine
 * and looks up Settings by the level's number. Validate yields one message for each rule that is
 * broken.
 */
namespace Tumbrix.Core;

/// <summary>How each quality level draws, and what else goes with it; the strongest first.</summary>
public sealed class QualityLevels : Asset
{
    public List<QualityLevel> Levels = [];
    public List<PerformanceAdapter.Settings> Settings = [];

    public override IEnumerable<string> Validate()
    {
        if (Levels.Count == 0)
            yield return "has no Levels";
        if (Levels.Exists(level => level is { SunShadows: true, MostRows: < int.MaxValue }))
            yield return "only a level without SunShadows can have MostRows";
        // Compares the three values as one tuple, so a difference in any of them counts; frame
        // rates and particles may differ.
        if (Settings.DistinctBy(level => (level.SolverIterations, level.ShootMultiplier, level.ShootMultiplierScoreMultiplier)).Count() > 1)
            yield return "the levels differ in solver passes or shooting: the machine must not decide who wins";
    }
}
