/*
 * Shows what a redeemed code has brought. OnOpening takes picture, name and amount from the
 * properties, and OnClosed lets the reward's particles fly from the popup's position. Nothing is
 * given here: PromoCodeManager has already done so before the popup opens.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

public sealed class PromoCodeRewardPopupProperties(PromoCodeReward reward) : ScreenPropertiesBase
{
    public PromoCodeReward Reward => reward;
}

/// <summary>What a code has brought.</summary>
public sealed class PromoCodeRewardPopup : UIScreen<PromoCodeRewardPopupProperties>
{
    [Inject]
    private RewardsEmitter m_Emitter = null!;

    private EventPopup m_Popup = null!;
    private Text m_RewardName = null!;
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "shop", "PromoCodes_Reward_Title", c =>
            c.Label(out m_RewardName, "paper-title", "").Button(out m_Ok, "shop-buy", Localization.GetTranslation("Common_Ok"))
        );

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);

    protected override void OnOpening()
    {
        var reward = Properties!.Reward;
        // A reward without a picture of its own takes the icon of its kind, and so must have a
        // RewardTypeDef.
        m_Popup.Hero.Sprite = reward.RewardImage ?? reward.RewardDefinition.RewardTypeDef!.Icon;
        // The formatted amount is filled into the translated name.
        m_RewardName.Value = Localization.GetFormattedTranslation(reward.RewardNameKey, IconAmount.Format(reward.RewardDefinition.Amount));
        Sound.Post("unlock", this);
    }

    protected override void OnClosed() => m_Emitter.EmitParticles(Properties!.Reward.RewardDefinition, Position);
}
