/*
 * Offers the tier on show by the month and for life, and chooses for each whether to show a price
 * or that the player has it. UpdateValues sets the tier and redraws both buttons, and the product
 * properties follow that tier and the club's state. Both purchases run through Buy, which opens
 * the welcome screen and raises Purchased on success.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Sells the tier on show for a month or for life, or says that the player has it.</summary>
public sealed class VIPMainscreenButtons : Component
{
    [Inject]
    private VipClub m_Club = null!;

    [Inject]
    private VipClubSettings m_Settings = null!;

    [Inject]
    private ProductsManager m_Products = null!;

    [Inject]
    private TrackingManager m_TrackingManager = null!;

    [Inject]
    private UIFrame m_UiSystem = null!;

    private VipTerm m_Subscribe = null!,
        m_BuyLifetime = null!;
    private EVipType m_ScreenType;

    public event Action? Purchased;

    /// <summary>
    /// Compares the enum's numbers. With Gold for life, the Gold page gives 1 &gt; 1, false, and
    /// the Elite page 2 &gt; 1, true. Without a lifetime tier both are above 0.
    /// </summary>
    private bool IsAboveLifetime => m_ScreenType > m_Club.LifeTimeVipType;

    private ProductConfig MonthProduct => m_Settings.GetProduct(m_ScreenType, EDuration.Month1)!;

    private ProductConfig FullLifetimeProduct => m_Settings.GetProduct(m_ScreenType, EDuration.Lifetime)!;

    /// <summary>
    /// Who already has a tier for life pays for the upgrade and not the full price. It is sold only
    /// when IsAboveLifetime holds, so that means Gold for life looking at Elite.
    /// </summary>
    private ProductConfig LifetimeProduct => m_Club.IsLifetime ? m_Settings.UpgradeToEliteLFProduct : FullLifetimeProduct;

    protected override void Build(Builder b) => b.Size(ShopScreen.Width, 160).Row(r => r.Use(out m_Subscribe).Use(out m_BuyLifetime), gap: 36);

    protected override void OnCreate()
    {
        m_Subscribe.Clicked += BuyMonth;
        // The product is looked up at the press, so it fits the tier then on show.
        m_BuyLifetime.Clicked += () => Buy(LifetimeProduct);
    }

    public void UpdateValues(EVipType screenType)
    {
        m_ScreenType = screenType;
        // A month adds nothing to a tier the player has for life, so the button goes.
        m_Subscribe.Active = IsAboveLifetime;
        string month = Localization.GetTranslation("Subscription_SubScreen_1month");
        // A tier below his own would give him nothing.
        if (m_Club.VipType >= screenType)
            m_Subscribe.ShowOwned(month, m_Club.VipType == screenType ? "Subscription_Subscribed" : "Subscription_Included");
        else
            m_Subscribe.ShowPrice(month, m_Products.GetLocalizedPrice(MonthProduct));

        string lifetime = Localization.GetTranslation("Subscription_SubScreen_Lifetime");
        // The order matters: what he owns comes first, then a running month, which shows the price
        // but blocks the sale even if he also has a lower tier for life. Only after that come the
        // discounted upgrade and the full price.
        if (!IsAboveLifetime)
            m_BuyLifetime.ShowOwned(lifetime, "Subscription_Subscribed");
        else if (m_Club.IsMonthly)
            m_BuyLifetime.ShowPrice(Localization.GetTranslation("Subscription_SubScreen_NotWhileMonthly"), LifetimePrice(), isForSale: false);
        else if (m_Club.IsLifetime)
            m_BuyLifetime.ShowPrice(
                Localization.GetFormattedTranslation("Subscription_SubScreen_LifetimeDiscount", m_Products.GetLocalizedPrice(FullLifetimeProduct)),
                LifetimePrice()
            );
        else
            m_BuyLifetime.ShowPrice(lifetime, LifetimePrice());
    }

    private string LifetimePrice() => m_Products.GetLocalizedPrice(LifetimeProduct);

    private void BuyMonth()
    {
        // Held in a local so that the tracking below describes the product that was bought,
        // whatever Buy sets off.
        var product = MonthProduct;
        if (!Buy(product))
            return;
        // Rewards of other kinds in the product are skipped; each VIP reward sends one event.
        foreach (var vip in product.Rewards.Select(reward => reward.RewardTypeDef).OfType<VipRewardType>())
            m_TrackingManager.TrackCustomEvent(
                "subscription_confirm",
                new Dictionary<string, object?> { ["type"] = vip.VipType.ToString(), ["duration"] = vip.Duration.ToString() }
            );
    }

    /// <summary>
    /// False means that nothing was sold, and neither the welcome screen nor the event follows.
    /// </summary>
    private bool Buy(ProductConfig product)
    {
        if (!m_Products.Buy(product))
            return false;
        m_UiSystem.Open<SubscriptionCompletedScreen>();
        Purchased?.Invoke();
        return true;
    }
}
