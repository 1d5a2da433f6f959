/*
 * Greets the player with the title and card of the tier he holds in the club. The tier is read on
 * opening, so the club must know of the purchase by then. Closing leads on to the daily reward if
 * one can be given.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Welcomes a new member with his card.</summary>
public sealed class SubscriptionCompletedScreen : UIScreen
{
    [Inject]
    private VipClub m_Club = null!;

    [Inject]
    private UIFrame m_UiSystem = null!;

    private EventPopup m_Popup = null!;
    private VipCard m_Card = null!;
    private Button m_Ok = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "vip", "", c =>
            c.Use(out m_Card).Label("note", "Subscription_Welcome").Button(out m_Ok, "shop-buy", Localization.GetTranslation("Common_Ok"))
        );

    protected override void OnCreated() => m_Ok.OnClick(UI_Close);

    protected override void OnOpening()
    {
        // A tier other than Gold gets the Elite title.
        m_Popup.Title.Value = Localization.GetTranslation(m_Club.VipType == EVipType.Gold ? "Subscription_VIP_Member" : "Subscription_ELITE_Member");
        m_Card.Show(m_Club.VipType);
        Sound.Post("unlock", this);
    }

    protected override void OnClosed()
    {
        if (m_Club.CanGiveRewards)
            m_UiSystem.Open<VipDailyRewardScreen>();
    }
}
