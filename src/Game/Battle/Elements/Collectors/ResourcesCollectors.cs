namespace Tumbrix.Battle;

/// <summary>What events let the player gather in ordinary levels. An event keeps its collector here while it runs.</summary>
public sealed class ResourcesCollectors(GameEventsDispatcher gameEvents, RoundManager rounds, Lifetime lifetime) : IInitialize
{
    private readonly List<ResourcesCollector> m_ResourcesCollectors = [];
    private LevelChunk? m_Chunk;

    /// <summary>A copy: an event may leave when it hears what was gathered.</summary>
    private ResourcesCollector[] Allowed => rounds.CurrentRound?.LevelConfig.AllowsResourcesCollection == true ? [.. m_ResourcesCollectors] : [];

    public void Initialize()
    {
        gameEvents.onStartChunk.Listen(lifetime, OnStarChunk);
        gameEvents.OnCompletedGame.Listen(lifetime, OnGameCompleted);
    }

    public bool IsRegistered(ResourcesCollector collector) => m_ResourcesCollectors.Contains(collector);

    /// <summary>An event that begins in the middle of a chunk is there at once.</summary>
    public void AddResourceCollector(ResourcesCollector resourceCollector)
    {
        m_ResourcesCollectors.Add(resourceCollector);
        if (m_Chunk?.LDChunk.IsAlive() == true && Allowed.Length > 0)
            resourceCollector.StarChunk(m_Chunk);
    }

    /// <summary>An event that ends in the middle of a chunk leaves nothing there that one could still aim at.</summary>
    public void RemoveResourceCollector(ResourcesCollector resourceCollector)
    {
        m_ResourcesCollectors.Remove(resourceCollector);
        resourceCollector.TakeSignDown();
    }

    /// <summary>In this level so far. Multiplying one of them multiplies what its event will get.</summary>
    public IReadOnlyList<CollectedResourceReward> GetCollectedResources() => Array.ConvertAll(Allowed, RewardOf);

    /// <summary>The amounts that are still owed, by the name of their receiver.</summary>
    public Dictionary<string, int> GetOwedAmounts() => Allowed.DistinctBy(c => c.Receiver).ToDictionary(c => c.Receiver, c => c.OwedAmount);

    /// <summary>Of a level of an earlier start. An event that has ended since gets nothing.</summary>
    public void PayOwedAmounts(Dictionary<string, int> amounts)
    {
        foreach (var collector in m_ResourcesCollectors.ToArray())
            if (amounts.TryGetValue(collector.Receiver, out int amount))
                collector.Pay(amount);
    }

    private static CollectedResourceReward RewardOf(ResourcesCollector collector)
    {
        var (icon, amount) = collector.CollectedResourcesWithIcon;
        var reward = new CollectedResourceReward(icon, amount, collector.IsMultiplicative, collector.DefaultMultiplier);
        reward.OnAmountMultiplied += collector.ApplyMultipliedAmount;
        return reward;
    }

    private void OnStarChunk(LevelChunk chunk)
    {
        m_Chunk = chunk;
        foreach (var collector in Allowed)
            collector.StarChunk(chunk);
    }

    private void OnGameCompleted(GamePlayData gamePlayData)
    {
        m_Chunk = null;
        foreach (var collector in Allowed)
            collector.CompleteGame(gamePlayData);
    }
}
