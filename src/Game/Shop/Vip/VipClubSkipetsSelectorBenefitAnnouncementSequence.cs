using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Tells those who were Elite before tickets could be kept that they can now, once.</summary>
public sealed class VipClubSkipetsSelectorBenefitAnnouncementSequence(VipClub club, UIFrame frame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.VipSkipTickets;

    public bool ShouldTriggerSequence => club.CanShowSkipetsSelectorBenefitAnnouncement;

    public IEnumerator<Wait> TriggerSequence()
    {
        // The season leaves its offer open behind it.
        yield return Wait.Until(() => frame.GetTopPopup() is null);
        frame.Open<VipClubSkipetsSelectorBenefitPopup>();
        club.MarkSkipetsSelectorBenefitAnnouncementAsShown();
        yield return frame.UntilClosed<VipClubSkipetsSelectorBenefitPopup>();
    }
}

public sealed class VipClubSkipetsSelectorBenefitPopup()
    : NoticePopup("Subscription_Selector_Title", "Subscription_Selector_Text", "icons/tickets-3", "vip");
