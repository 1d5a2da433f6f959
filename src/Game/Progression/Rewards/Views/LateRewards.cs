/*
 * Keeps a queue of payouts that the player has not yet been told of. Tell adds one entry per
 * payout and signals that a sequence is ready; TriggerSequence then shows the entries one by one,
 * oldest first, each in its own summary popup. LatePacks runs the same sequence over the same
 * queue, so whichever starts first empties it for both.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>What an event has paid by itself when it ended. The player hears of it on the home page.</summary>
public sealed class LateRewards(UIFrame frame) : ISequenceTrigger, IReadyToTriggerSequence
{
    private readonly Queue<(string TitleKey, List<RewardDefinition> Rewards)> m_Untold = [];

    public Signal OnSequenceReadyToTrigger { get; } = new();

    public SequenceOrder Order => SequenceOrder.LateRewards;
    public bool ShouldTriggerSequence => m_Untold.Count > 0;
    public bool HasPacks => m_Untold.Any(late => late.Rewards.Any(reward => reward.RewardTypeDef!.RewardType == ERewardConfigType.CardsPack));

    public void Tell(string titleKey, IEnumerable<RewardDefinition> rewards)
    {
        // Amounts of the same type are added up, so 5 and 10 of one type show as a single 15.
        List<RewardDefinition> summary =
        [
            .. rewards.GroupBy(reward => reward.RewardTypeDef, (type, all) => new RewardDefinition(type, all.Sum(reward => reward.Amount))),
        ];
        if (summary.Count == 0)
            return;
        m_Untold.Enqueue((titleKey, summary));
        // The entry is queued before the signal, so a listener that checks ShouldTriggerSequence
        // at once finds it true.
        OnSequenceReadyToTrigger.Invoke();
    }

    public IEnumerator<Wait> TriggerSequence()
    {
        // The count is read anew after each popup, so a payout told in the meantime is still shown
        // in this run.
        while (m_Untold.Count > 0)
        {
            // Whatever the player looks at comes first.
            yield return Wait.Until(() => frame.IsClear);
            var (titleKey, rewards) = m_Untold.Dequeue();
            bool isClosed = false;
            frame.Open<RewardsSummaryPopup>(new RewardsSummaryProperties(Localization.GetTranslation(titleKey), rewards, () => isClosed = true));
            yield return Wait.Until(() => isClosed);
        }
    }
}
