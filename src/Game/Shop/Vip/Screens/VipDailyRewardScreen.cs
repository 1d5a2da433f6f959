/*
 * Shows a member the reward of the day and hands it over. OnOpening fills the title, card, icon
 * and time from the club's present tier and its settings. A press of the button goes through Claim
 * to VipClub, which grants and records the reward, and then the screen closes.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A member's reward of the day. Claiming it is the only way out.</summary>
public sealed class VipDailyRewardScreen : UIScreen
{
    [Inject]
    private VipClub m_Club = null!;

    [Inject]
    private VipClubSettings m_Settings = null!;

    private EventPopup m_Popup = null!;
    private VipCard m_Card = null!;
    private IconAmount m_Amount = null!;
    private Text m_RewardTime = null!;
    private Button m_Claim = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "vip", "", c =>
            c.Use(out m_Card).IconAmount(out m_Amount, textSize: 110).Label(out m_RewardTime, "note", "").ActionButton(out m_Claim, "Kit_Claim")
        );

    protected override void OnCreated()
    {
        // With the popup's own button hidden, Claim is the one path here that closes the screen.
        m_Popup.CloseButton.Active = false;
        m_Claim.OnClick(Claim);
    }

    protected override void OnOpening()
    {
        var type = m_Club.VipType;
        // A tier without an entry of its own gets the first daily reward in the settings.
        var reward = m_Settings.GetDailyReward(type);
        m_Popup.Title.Value = Localization.GetTranslation(type == EVipType.Gold ? "Subscription_DailyReward_VIP" : "Subscription_DailyReward_ELITE");
        m_Card.Show(type);
        m_Amount.Show(reward.RewardTypeDef!.Icon, "+" + NumberAbbreviation.SimpleFormat(reward.Amount));
        m_RewardTime.Value = Localization.GetFormattedTranslation("Subscription_DailyReward_NextReward", m_Club.RewardsTime);
    }

    private void Claim()
    {
        // This does nothing when no reward is due, yet the sound and the closing still follow.
        m_Club.ClaimDailyReward();
        Sound.Post("star", this);
        UI_Close();
    }
}
