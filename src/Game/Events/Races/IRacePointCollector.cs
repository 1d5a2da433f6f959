using Tumbrix.Meta;

namespace Tumbrix.Events;

/// <summary>Where the player's race points come from.</summary>
public interface IRacePointCollector
{
    /// <summary>Those of the last collection, until a widget has shown them.</summary>
    int PointsToNotify { get; }
    Action<int>? OnPointsCollected { get; set; }

    void Activate();
    void Deactivate();
    void MarkAsNotified();
    void CHEAT_AddPoints(int points);
}

/// <summary>Every brick that goes into the base is a point.</summary>
public sealed class BricksPointCollector(MetaManager meta, Lifetime lifetime) : IRacePointCollector
{
    private Lifetime? m_Race;

    public int PointsToNotify => 0;
    public Action<int>? OnPointsCollected { get; set; }

    public void Activate()
    {
        m_Race = new(lifetime);
        meta.OnResourcesSpent.Listen(m_Race, CollectPoints);
    }

    public void Deactivate() => m_Race?.Dispose();

    public void MarkAsNotified() { }

    public void CHEAT_AddPoints(int points) => CollectPoints(points);

    private void CollectPoints(int amount) => OnPointsCollected?.Invoke(amount);
}
