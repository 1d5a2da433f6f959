/*
 * Shows one gift and lets the player claim it. OnOpening fills the message and the reward slots
 * from the properties; the claim button then runs Redeem, which awaits the manager's verdict,
 * closes the popup and opens either the reward summary or the notice that the gift was claimed
 * before.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

public sealed class GiftPopupProperties(Gift gift) : ScreenPropertiesBase
{
    public Gift Gift => gift;
}

/// <summary>A gift, with the words of its sender and the first of its rewards.</summary>
public sealed class GiftPopup : UIScreen<GiftPopupProperties>
{
    [Inject]
    private UserGiftingManager m_Gifts = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    /// <summary>
    /// Four slots at most: of six rewards the first four are shown, while all six are given and
    /// passed to the summary.
    /// </summary>
    private readonly RewardSlot[] m_Rewards = new RewardSlot[4];
    private EventPopup m_Popup = null!;
    private Text m_Message = null!;
    private Button m_Claim = null!;

    protected override void Build(Builder b) => b.EventPopup(out m_Popup, this, "gift", "Gift_Title", c => c.Label(out m_Message, "note", "")
                .Line(200, r =>
                {
                    for (int i = 0; i < m_Rewards.Length; i++)
                        r.RewardSlot(out m_Rewards[i], 190, name: "Reward");
                })
                .ActionButton(out m_Claim, "Kit_Claim", "icons/gift"));

    protected override void OnCreated()
    {
        // Without a close button, claiming is the way out that this popup offers.
        m_Popup.CloseButton.Active = false;
        // The message comes with the gift, so it is shown as plain text and markup in it is not
        // interpreted.
        m_Message.Rich = false;
        m_Claim.OnClick(Redeem);
    }

    protected override void OnOpening()
    {
        var (_, message, rewards) = Properties!.Gift;
        Sound.Post("unlock", this);
        m_Message.Value = message.Length > 0 ? message : Localization.GetTranslation("PlayerSupportGifting_Gift_DefaultSub");
        for (int i = 0; i < m_Rewards.Length; i++)
        {
            m_Rewards[i].Active = i < rewards.Count;
            if (i < rewards.Count)
                m_Rewards[i].Show(rewards[i].RewardTypeDef!.Icon, rewards[i].RewardTypeDef!.RewardAmountText(rewards[i].Amount));
        }
        // Redeem leaves the button disabled, so each opening has to enable it again.
        m_Claim.Interactable = true;
    }

    private void Redeem()
    {
        var gift = Properties!.Gift;
        // Disabled before the wait begins, so that a second tap can't start another claim of the
        // same gift.
        m_Claim.Interactable = false;
        Busy.While(m_Frame, async () =>
        {
            bool isGiven = await m_Gifts.Redeem(gift);
            UI_Close();
            if (isGiven)
                m_Frame.Open<RewardsSummaryPopup>(new RewardsSummaryProperties(onClose: null, gift.RewardDefinitions));
            else
                m_Frame.Open<GiftAlreadyClaimedPopup>();
        });
    }
}
