using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.Social;

namespace Tumbrix.Meta;

/// <summary>The bricks that the player holds, and what becomes of them.</summary>
public sealed class DioramaManager
{
    private readonly DioramaProgressData m_Data;
    private readonly IDioramaConfigProvider m_Provider;
    private readonly PlayerDiorama m_Diorama;

    public DioramaManager(
        DioramaProgressData data,
        IDioramaConfigProvider provider,
        PlayerDiorama diorama,
        BonusLevelManager bonusLevels,
        IRemoteConfig remote,
        Lifetime lifetime
    )
    {
        m_Data = data;
        m_Provider = provider;
        m_Diorama = diorama;
        data.MaxResources = remote.Get<PvpUpdateConfig>().MaxAllowedBricksInTheStash;
        diorama.OnDioramaCompleted.Listen(lifetime, _ => bonusLevels.BonusLevelFlag = true);
    }

    public Signal<EGameLocation> OnResourcesAdded { get; } = new();
    public Signal<int> OnResourcesSpent { get; } = new();
    public Signal OnResourcesSpentFinished { get; } = new();

    /// <summary>Once for each level: how many bricks it has brought, multipliers included, whether or not the stash had room for them.</summary>
    public Signal<int> OnAddingResources { get; } = new();

    public int Resources => m_Data.Resources;

    /// <summary>All bricks that went into the base so far.</summary>
    public int TotalResources =>
        m_Provider.GetResourcesNeeded(m_Diorama.DioramaIndex, m_Data.DioramaSegmentIndex) + m_Data.DioramaSegmentSpentResources;

    /// <summary>What doesn't fit into the stash is lost.</summary>
    public void AddResources(int resourcesToAdd, EGameLocation source)
    {
        int before = Resources;
        m_Data.Resources = (int)Math.Min((long)before + resourcesToAdd, m_Data.MaxResources);
        if (Resources == before)
            return;
        m_Data.Save();
        EconomyTracking.Track(source, Item.bricks, Resources - before, Resources);
        OnResourcesAdded.Invoke(source);
    }

    public void SpendResources(int resourcesToSpend)
    {
        m_Data.Resources = Resources - resourcesToSpend;
        m_Diorama.IncrementProgress(resourcesToSpend, m_Provider);
        OnResourcesSpent.Invoke(resourcesToSpend);
        if (Resources == 0)
            OnResourcesSpentFinished.Invoke();
        // In the same frame as what they have earned elsewhere: a game that is killed between the two would have them again, and earn it twice.
        m_Data.Save();
    }

    /// <summary>Reported with the bricks that were really there to be taken.</summary>
    public int AttackAndStealResourcesFromDiorama(int resourcesToSteal)
    {
        int before = m_Diorama.ResourcesSpent;
        m_Diorama.DecreaseProgress(resourcesToSteal);
        int lost = before - m_Diorama.ResourcesSpent;
        EconomyTracking.Track(EGameLocation.diorama_defence, Item.bricks, -resourcesToSteal, lost);
        return lost;
    }

    public void RepairDioramaBySpendingResources()
    {
        if (m_Diorama.IsDamaged)
            m_Diorama.Repair();
    }

    public int GetDioramaIndexFromTotalSegment(int segmentIndex) => m_Provider.GetDioramaIndexFromTotalSegment(segmentIndex);

    /// <summary>No level before has brought so many.</summary>
    public bool HasNewBricksRecord(int collectedResources) => collectedResources > m_Data.HighestBrickLootRecord;

    public void KeepBricksRecord(int collectedResources)
    {
        m_Data.HighestBrickLootRecord = Math.Max(m_Data.HighestBrickLootRecord, collectedResources);
        m_Data.Save();
    }
}
