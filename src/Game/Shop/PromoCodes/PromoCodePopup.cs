/*
 * Takes a code from the player and passes it to PromoCodeManager. The confirm button and
 * submitting the text both lead to ConfirmCode. A refusal shows its reason and leaves the popup
 * open for another try; a success closes it and opens PromoCodeRewardPopup with the reward.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Where a code is typed.</summary>
public sealed class PromoCodePopup : UIScreen
{
    private const int LongestCode = 40;
    private const char ZeroWidthSpace = '\u200B';

    [Inject]
    private PromoCodeManager m_Manager = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private EventPopup m_Popup = null!;
    private TextInput m_Code = null!;
    private Text m_Reason = null!;
    private Button m_Confirm = null!;

    protected override void Build(Builder b) =>
        b.Notice(out m_Popup, this, "gift", "PromoCodes_Title", "pictures/features/gift", c =>
            c.TextInput(out m_Code, values: x => x.Most = LongestCode, size: new(860, 116))
                .Label(out m_Reason, "shop-refusal", "", size: new(860, 50))
                .Answer(out m_Confirm, "confirm", "PromoCodes_Redeem")
        );

    protected override void OnCreated()
    {
        m_Popup.CloseButton.Active = true;
        m_Confirm.OnClick(ConfirmCode);
        m_Code.Submitted += _ => ConfirmCode();
        // A refusal belongs to the code it was given for, so it goes as soon as the text is
        // edited.
        m_Code.Changed += _ => m_Reason.Value = "";
    }

    protected override void OnOpening()
    {
        m_Code.Hint = Localization.GetTranslation("PromoCodes_Hint");
        // Neither the code nor the refusal of an earlier opening stays behind.
        m_Code.Value = m_Reason.Value = "";
    }

    protected override void OnOpened() => m_Code.Focus();

    private void ConfirmCode()
    {
        // Codes are compared exactly, so an invisible zero-width space at either end would make a
        // valid code unknown.
        var (reward, reason) = m_Manager.RedeemCode(m_Code.Value.Trim(ZeroWidthSpace));
        m_Reason.Value = reason;
        if (reward is null)
        {
            m_Confirm.Deny();
            m_Code.Focus();
            return;
        }
        UI_Close();
        m_Frame.Open<PromoCodeRewardPopup>(new PromoCodeRewardPopupProperties(reward));
    }
}
