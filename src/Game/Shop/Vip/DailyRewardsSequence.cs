using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A member's daily reward waits for him on arrival.</summary>
public sealed class DailyRewardsSequence(VipClub club, UIFrame frame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.VipDailyRewards;

    public bool ShouldTriggerSequence => club.CanGiveRewards;

    public IEnumerator<Wait> TriggerSequence()
    {
        // The season leaves its offer open behind it.
        yield return Wait.Until(() => frame.GetTopPopup() is null);
        frame.Open<VipDailyRewardScreen>();
        yield return frame.UntilClosed<VipDailyRewardScreen>();
    }
}
