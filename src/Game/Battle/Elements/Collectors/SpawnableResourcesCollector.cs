namespace Tumbrix.Battle;

/// <summary>Something other than a gate that units gather a resource from.</summary>
public interface IResourcesCarrier
{
    event Action<int>? OnResourcesCollected;
}

/// <summary>Rides on an object that was spawned into the chunk, and that introduces itself when it appears.</summary>
public sealed class SpawnableResourcesCollector() : ResourcesCollector(isMultiplicative: false)
{
    private IResourcesCarrier? m_Collector;

    public void Follow<T>(T collector, Sprite? icon, Func<int> resourcesToCollectDelegate, Action<int> commitResources)
        where T : Component, IResourcesCarrier
    {
        Deinit();
        // Only the answer is kept: the question would keep the carrier, and with it a level that is over.
        int amount = resourcesToCollectDelegate();
        Init(icon, CollectionGateUI.OnCarrier, () => amount, commitResources);
        if (!InitUI(collector))
            return;
        m_Collector = collector;
        collector.OnResourcesCollected += OnResourceCollected;
    }

    public void Deinit()
    {
        m_Collector?.OnResourcesCollected -= OnResourceCollected;
        m_Collector = null;
    }

    public override void StarChunk(LevelChunk chunk) { }

    public override void Reset()
    {
        base.Reset();
        Deinit();
    }

    protected override void OnCollectionDone() => Deinit();
}
