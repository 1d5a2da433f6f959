/*
 * Works out which rewards line a base's stretch of the journey, and hands over its chests. With
 * the journey enabled, completing a base made by hand that ends in a bundle sets a preference key,
 * and that key alone says whether a chest is owed. NotifyReward opens the chest and deletes the
 * key; the journey screen calls it as the bar passes the reward, and TriggerSequence calls it for
 * the keys that are still set.
 */
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>What the segments of a base bring. A chest is owed from the moment its base is complete: if the journey doesn't get to give it, the next arrival does.</summary>
public sealed class DioramaJourneyRewards : ISequenceTrigger
{
    private readonly DioramaJourneySettings m_Settings;
    private readonly IDioramaConfigProvider m_Provider;
    private readonly ArmoryManager m_Armory;
    private readonly RewardsManager m_Rewards;
    private readonly UIFrame m_Frame;
    private readonly int m_Bases;
    private readonly bool m_IsEnabled;

    public DioramaJourneyRewards(
        DioramaJourneyConfig config,
        DioramaJourneySettings settings,
        DioramaProgressionDescriptor descriptor,
        IDioramaConfigProvider provider,
        PlayerDiorama diorama,
        ArmoryManager armory,
        RewardsManager rewards,
        UIFrame frame,
        Lifetime lifetime
    )
    {
        m_Settings = settings;
        m_Provider = provider;
        m_Armory = armory;
        m_Rewards = rewards;
        m_Frame = frame;
        // The descriptor holds the index of the last base made by hand, so an index of 35 means 36
        // bases.
        m_Bases = descriptor.OldDioramaCount + 1;
        m_IsEnabled = config.Enabled;
        if (m_IsEnabled)
            diorama.OnDioramaCompleted.Listen(lifetime, OnDioramaCompleted);
    }

    public SequenceOrder Order => SequenceOrder.JourneyChest;

    public bool ShouldTriggerSequence => m_IsEnabled && Enumerable.Range(0, m_Bases).Any(IsChestOwed);

    /// <summary>An entry for each segment: the card that it unlocks, or none. A base without cards ends in a reward of its own.</summary>
    public List<RewardDefinition?> GetRewards(int dioramaIndex)
    {
        int first = m_Provider.TotalSegmentIndex(dioramaIndex, 0) + 1;
        var rewards = Enumerable.Range(first, m_Provider.GetDioramaConfiguration(dioramaIndex).SegmentsCount).Select(CardOf).ToList();
        // A single card is enough to keep the settings' reward out. The base must have a segment,
        // as TrueForAll also holds for an empty list, which has no last entry to replace.
        if (rewards.TrueForAll(reward => reward is null))
            rewards[^1] = m_Settings.GetReward(dioramaIndex);
        return rewards;
    }

    /// <summary>Only chests are given here, each once: cards unlock by themselves.</summary>
    public IEnumerator<Wait> NotifyReward(int dioramaIndex, RewardDefinition? reward)
    {
        if (reward?.RewardTypeDef is not BundleRewardDefinition bundle || !IsChestOwed(dioramaIndex))
            yield break;
        bool isCollected = false;
        m_Frame.Open<BlueChestOpeningSequencePopup>(
            new ChestOpeningSequenceProperties(bundle.Rewards, EGameLocation.diorama, () => isCollected = true)
        );
        // The debt ends as the popup opens, not when its contents are collected; a second call for
        // this base finds nothing owed.
        Prefs.Delete(OwedKey(dioramaIndex));
        yield return Wait.Until(() => isCollected);
    }

    public IEnumerator<Wait> TriggerSequence()
    {
        // The filter is evaluated lazily, so each key is looked up only after the chest before it
        // has been collected.
        foreach (int index in Enumerable.Range(0, m_Bases).Where(IsChestOwed))
            yield return Wait.For(NotifyReward(index, m_Settings.GetReward(index)));
    }

    private static string OwedKey(int dioramaIndex) => $"DJ_ChestOwed_{dioramaIndex}"; // no text

    private static bool IsChestOwed(int dioramaIndex) => Prefs.Has(OwedKey(dioramaIndex));

    private void OnDioramaCompleted(DioramaBase diorama)
    {
        // The index is tested first, so the rewards of numbered bases aren't looked up. A base
        // with cards ends in a card or in nothing, and owes no chest.
        if (diorama.DioramaIndex >= m_Bases || GetRewards(diorama.DioramaIndex)[^1]?.RewardTypeDef is not BundleRewardDefinition)
            return;
        Prefs.Set(OwedKey(diorama.DioramaIndex), 1);
    }

    /// <summary>
    /// Goes from the segment to the card that it unlocks, and from there to the reward type for
    /// that card. If either is missing, the entry stays empty.
    /// </summary>
    private RewardDefinition? CardOf(int segment)
    {
        var card = m_Armory.Cards.FirstOrDefault(card => card.UnlockCondition.IsUnlockSegment(segment));
        var unlock = m_Rewards.Rewards.OfType<UnlockCardRewardType>().FirstOrDefault(type => type.CardConfig.Id == card?.Id);
        return unlock is null ? null : new(unlock, 1);
    }
}
