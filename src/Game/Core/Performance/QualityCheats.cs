namespace Tumbrix.Core;

/// <summary>Goes round the quality levels: in the debug panel, or with the keys Q and W together.</summary>
public sealed class QualityCheats
{
    private readonly PerformanceAdapter m_PerformanceAdapter;

    public QualityCheats(CheatsManager cheats, PerformanceAdapter adapter)
    {
        m_PerformanceAdapter = adapter;
        cheats.AddShortcut([Key.Q, Key.W], ApplyNextQuality);
    }

    public string Quality => Engine.Quality.Current.Name;

    public void ApplyNextQuality() => m_PerformanceAdapter.ApplySettings((Engine.Quality.Level + 1) % Engine.Quality.Levels.Count);
}
