using Tumbrix.Battle;

namespace Tumbrix.Events;

/// <summary>Puts the day's resource on a gate of each chunk, and keeps what a level has brought until the home page counts it.</summary>
public sealed class CollectChallengeResourcesCollector(
    EventSettings settings,
    CollectChallengeData data,
    RoundManager rounds,
    ResourcesCollectors collectors
)
{
    private readonly GateResourcesCollector m_ResourceCollector = new(isMultiplicative: false) { Receiver = "challenge" };
    private int m_TargetAmount;

    public void Activate(int targetAmount, Sprite? icon)
    {
        m_TargetAmount = targetAmount;
        m_ResourceCollector.Init(icon, null, ResourcesToCollect, AddPendingAmount);
        if (!collectors.IsRegistered(m_ResourceCollector))
            collectors.AddResourceCollector(m_ResourceCollector);
    }

    /// <summary>When the event ends during a level, what was gathered there must not count for the next event.</summary>
    public void DeActivate()
    {
        collectors.RemoveResourceCollector(m_ResourceCollector);
        m_ResourceCollector.Reset();
    }

    public int ResourcesToCollect() =>
        rounds.CurrentRound?.LevelConfig is { LevelGameMode: not GameMode.CastleRaid } level
            ? Num.Round(settings.GetResourcesToCollectFactor(level.LevelChunks.Count) * m_TargetAmount)
            : 0;

    public void AddPendingAmount(int amount) => data.CollectedResources += amount;
}
