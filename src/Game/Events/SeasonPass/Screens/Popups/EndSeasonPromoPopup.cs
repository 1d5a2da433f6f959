/*
 * Sells the pass shortly before a season ends, at the discount set for this promotion. On opening
 * it picks the product, starts the countdown and fills a grid with the premium rewards the manager
 * reports for the progress so far. A purchase or the end of the countdown closes it.
 */
using Tumbrix.Core;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The last offer of the pass, with all that it would give at once.</summary>
public sealed class EndSeasonPromoPopup : UIScreen
{
    private const int RewardsPerRow = 4;
    private const float RewardSize = 180;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private ProductsManager m_Products = null!;

    private EventPopup m_Popup = null!;
    private Text m_Title = null!,
        m_RewardsTitle = null!;
    private Grid m_RewardsRoot = null!;
    private Button m_Buy = null!;
    private ProductConfig m_Product = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(
                out m_Popup,
                this,
                "season",
                "",
                head: h => h.Use<SeasonHighlightContentSelector>(),
                body: c =>
                    c.Label(out m_Title, "paper-title", "")
                        .Label(out m_RewardsTitle, "note", "")
                        .Plate("well", w => w.Grid(out m_RewardsRoot, _ => { }, new(RewardSize), RewardsPerRow, gap: 32))
                        .Button(out m_Buy, "season-buy", " ")
                        .Label("quiet", "StandIn_PlayMoney")
            )
            .With<SeasonsLookSelector>(x => x.IsPass = true);

    protected override void OnCreated() => m_Buy.OnClick(Buy);

    protected override void OnOpening()
    {
        string pass = Localization.GetTranslation(m_SeasonsManager.SeasonVisualConfig.SeasonPassKey);
        m_Title.Value = Localization.GetFormattedTranslation("Season_EndPromo_Title", pass);
        m_RewardsTitle.Value = Localization.GetFormattedTranslation("Season_EndPromo_Rewards_Title", pass);
        // Taken from the settings by the promotion's own discount level, not through
        // GetPassProduct. If no product has that level, GetProduct returns the first one. It is
        // kept in a field so that Buy charges for the product whose price is shown.
        m_Product = m_SeasonsManager.Settings.GetProduct(m_SeasonsManager.Settings.EndPromoDiscount);
        m_Buy.ShowPrice(m_Products.GetLocalizedPrice(m_Product));
        m_Popup.Timer.Format = FormatStyle.ThreeFromWeekToSecond;
        // Closes the popup when the time runs out, so the offer does not outlast the season.
        m_Popup.Timer.CountDown(() => m_SeasonsManager.RemainingTime, finished: UI_Close);
        // Rewards come summed by kind, so two steps of 50 and 100 of one currency fill a single
        // slot with 150. Five kinds take two rows of the grid.
        foreach (var reward in m_SeasonsManager.GetReachedPremiumRewards())
            Create(new Template<RewardSlot>(x => x.Size = RewardSize), m_RewardsRoot)
                .Show(reward.RewardTypeDef!.Icon, reward.RewardTypeDef.RewardAmountText(reward.Amount));
    }

    private void Buy()
    {
        // A purchase that does not succeed leaves the popup open for another try.
        if (m_Products.Buy(m_Product))
            UI_Close();
    }
}
