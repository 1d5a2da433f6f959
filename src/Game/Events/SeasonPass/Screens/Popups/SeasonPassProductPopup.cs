/*
 * Sells the pass at the price that applies now and tells the caller when it is bought. The
 * properties decide which perks are visible: early access and freedom from ads are optional, while
 * the rewards perk is always there and names the promoted card if there is one. Each opening fills
 * the popup anew from the seasons manager, and Buy uses the product chosen then.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>
/// The callback runs after a successful purchase, not on a plain close; a caller with nothing to
/// update can omit it.
/// </summary>
public sealed class SeasonPassProductPopupProperties(bool showNoAds, bool isEarlyAccess, Action? onPurchaseCompleted = null) : ScreenPropertiesBase
{
    public bool ShowNoAds => showNoAds;
    public bool IsEarlyAccess => isEarlyAccess;
    public Action? OnPurchaseCompleted => onPurchaseCompleted;
}

/// <summary>Offers the pass.</summary>
public sealed class SeasonPassProductPopup : UIScreen<SeasonPassProductPopupProperties>
{
    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private ProductsManager m_Products = null!;

    private SeasonPerk m_Rewards = null!,
        m_EarlyAccess = null!,
        m_NoAds = null!;
    private Text m_Description = null!;
    private Button m_Buy = null!;
    private ProductConfig m_Product = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(
                out _,
                this,
                "season",
                "",
                head: h => h.Use<SeasonHighlightContentSelector>(),
                body: c =>
                    c.Plate("well", w => w.Use(out m_Rewards).Use(out m_EarlyAccess).Use(out m_NoAds), gap: FeatureFrame.Gap)
                        .Label(out m_Description, "strong", "")
                        .Button(out m_Buy, "season-buy", " ")
                        .Label("quiet", "StandIn_PlayMoney")
            )
            .With<SeasonsLookSelector>(x => x.IsPass = true);

    protected override void OnCreated() => m_Buy.OnClick(Buy);

    protected override void OnOpening()
    {
        var skin = m_SeasonsManager.SeasonVisualConfig;
        // There must be a product when this opens: GetPassProduct can return null, and the price
        // and the purchase both need one.
        m_Product = m_SeasonsManager.GetPassProduct()!;
        m_Buy.ShowPrice(m_Products.GetLocalizedPrice(m_Product));
        ShowRewards(skin);
        // Properties are required here, unlike in the info screen. Perks are filled even when
        // hidden; Active alone decides what the player sees.
        m_EarlyAccess.Active = Properties!.IsEarlyAccess;
        m_EarlyAccess.ShowEarlyAccess(skin);
        m_NoAds.Active = Properties.ShowNoAds;
        m_NoAds.Show("icons/no-ads", Localization.GetTranslation("Season_NoAds"), Localization.GetTranslation("Season_NoAds_Text"));
        // The sentence counts the tiers already reached, so it is left out at tier 0 and for early
        // access. At tier 7 it is shown with a 7.
        m_Description.Active = !Properties.IsEarlyAccess && m_SeasonsManager.CurrentRewardTier > 0;
        m_Description.Value = Localization.GetFormattedTranslation("Season_Pass_Info2", m_SeasonsManager.CurrentRewardTier);
    }

    /// <summary>
    /// Names the card if the promoted reward unlocks one. Any other reward, or none, as when the
    /// player already has the pass, gets the coins picture and the general subtitle.
    /// </summary>
    private void ShowRewards(SeasonVisualConfig skin)
    {
        string title = Localization.GetTranslation("Season_Pass_Rewards");
        if (m_SeasonsManager.PromotedReward is { RewardTypeDef: UnlockCardRewardType card })
            m_Rewards.Show(
                card.Icon,
                title,
                Localization.GetFormattedTranslation(skin.SeasonRewardHighlightDescriptionKey, card.RewardAmountText(1), "")
            );
        else
            m_Rewards.Show("icons/coins-3", title, Localization.GetTranslation(skin.SeasonPassSubtitleKey));
    }

    private void Buy()
    {
        if (!m_Products.Buy(m_Product))
            return;
        // Closes first, so the callback refreshes the caller's screen after this popup has been
        // told to go.
        UI_Close();
        Properties!.OnPurchaseCompleted?.Invoke();
    }
}
