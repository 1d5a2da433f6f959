using Tumbrix.Battle;

namespace Tumbrix.Events;

/// <summary>The points of a space race ride on gates: a level's amount is spread over its chunks.</summary>
public sealed class SpaceRacePointsCollector(ResourcesCollectors collectors, RoundManager rounds, Lifetime lifetime) : IRacePointCollector
{
    /// <summary>A level sends some eighty toys through these gates without an aim: so many that who aims at them can empty them, and keep up with his rivals.</summary>
    private const int RocketsPerToy = 10;

    private readonly ResourcesGateCollectionSettings m_Settings = Content.Get<ResourcesGateCollectionSettings>("races/space-gates")!;
    private readonly GateResourcesCollector m_ResourceCollector = new(isMultiplicative: true) { Receiver = "race" };
    private Stack<int> m_ResourcesToCollectPerChunk = [];
    private Lifetime? m_Race;

    public int PointsToNotify { get; private set; }
    public Action<int>? OnPointsCollected { get; set; }

    public void Activate()
    {
        m_ResourceCollector.UpdateMultiplier(multiplicative: true, RocketsPerToy);
        m_ResourceCollector.Init(m_Settings.Icon, m_Settings.GateUIPrefab, ResourcesToCollect, AddPendingAmount);
        m_Race = new(lifetime);
        rounds.OnRoundCreated.Listen(m_Race, OnRoundCreated);
        // His rivals were found when he was already on his way into a level.
        if (rounds.CurrentRound is { } round)
            OnRoundCreated(round);
        collectors.AddResourceCollector(m_ResourceCollector);
    }

    public void Deactivate()
    {
        m_Race?.Dispose();
        collectors.RemoveResourceCollector(m_ResourceCollector);
        m_ResourceCollector.Reset();
    }

    public void MarkAsNotified() => PointsToNotify = 0;

    public void CHEAT_AddPoints(int points) => AddPendingAmount(points);

    private void OnRoundCreated(GameplayRoundConfig round)
    {
        if (round.LevelConfig is { AllowsResourcesCollection: true } level)
            m_ResourcesToCollectPerChunk = m_Settings.SplitOver(level.LevelChunks.Count);
    }

    private int ResourcesToCollect() => m_ResourcesToCollectPerChunk.TryPop(out int amount) ? amount / RocketsPerToy : 0;

    private void AddPendingAmount(int amount)
    {
        OnPointsCollected?.Invoke(amount);
        PointsToNotify = amount;
    }
}
