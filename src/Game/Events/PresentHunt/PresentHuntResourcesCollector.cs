using Tumbrix.Battle;

namespace Tumbrix.Events;

/// <summary>Hangs the hunt's points on one gate of each chunk, for as long as the current box is not yet paid for.</summary>
public sealed class PresentHuntResourcesCollector(
    PresentHuntData data,
    PresentHuntRewardsConfig table,
    ResourcesGateCollectionSettings settings,
    ResourcesCollectors collectors,
    RoundManager rounds,
    Lifetime lifetime
)
{
    private readonly GateResourcesCollector m_ResourceCollector = new(isMultiplicative: false) { Receiver = "hunt" };
    private Stack<int> m_ResourcesToCollectPerChunk = [];
    private Lifetime? m_Hunt;

    private bool IsCollectionActive => data.Points < table.GetRow(data.BoxIndex)?.RequiredPoints;

    /// <param name="commit">Gets what a level has gathered.</param>
    public void Activate(Action<int> commit)
    {
        m_ResourceCollector.Init(settings.Icon, settings.GateUIPrefab, ResourcesToCollect, commit);
        m_Hunt = new(lifetime);
        rounds.OnRoundCreated.Listen(m_Hunt, OnRoundCreated);
        // It may begin in the middle of a level. Until the first it stands by for what a killed game still owes.
        if (rounds.CurrentRound is { } round)
            OnRoundCreated(round);
        else
            collectors.AddResourceCollector(m_ResourceCollector);
    }

    public void DeActivate()
    {
        m_Hunt?.Dispose();
        Withdraw();
    }

    private int ResourcesToCollect() => m_ResourcesToCollectPerChunk.TryPop(out int amount) ? amount : 0;

    private void OnRoundCreated(GameplayRoundConfig round)
    {
        Withdraw();
        if (round.LevelConfig.LevelGameMode == GameMode.CastleRaid || !IsCollectionActive)
            return;
        m_ResourcesToCollectPerChunk = settings.SplitOver(round.LevelConfig.LevelChunks.Count);
        collectors.AddResourceCollector(m_ResourceCollector);
    }

    private void Withdraw()
    {
        collectors.RemoveResourceCollector(m_ResourceCollector);
        m_ResourceCollector.Reset();
        m_ResourcesToCollectPerChunk.Clear();
    }
}
