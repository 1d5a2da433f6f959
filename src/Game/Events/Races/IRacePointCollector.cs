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
public sealed class BricksPointCollector(MetaManager meta) : IRacePointCollector
{
    public int PointsToNotify => 0;
    public Action<int>? OnPointsCollected { get; set; }

    public void Activate() => meta.OnResourcesSpent += CollectPoints;

    public void Deactivate() => meta.OnResourcesSpent -= CollectPoints;

    public void MarkAsNotified() { }

    public void CHEAT_AddPoints(int points) => CollectPoints(points);

    private void CollectPoints(int amount) => OnPointsCollected?.Invoke(amount);
}
