/*
 * Adds a chip with the owned amount to the end of a section's title. Refresh reads the amount from
 * the manager that fits the section, while OnPurchaseSingleParticleEnd only adds one to the number
 * shown.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Tells how much the player has of what its section sells.</summary>
public class ShopSectionHeaderViewWithAmount : ShopSectionHeaderView
{
    [Inject]
    private CurrencyManager m_CurrencyManager = null!;

    [Inject]
    private SkipetsManager m_SkipetsManager = null!;

    private Chip m_Owned = null!;
    private int m_AmountValue;

    protected override void BuildEnd(Builder b) => b.Chip(out m_Owned);

    public override void Refresh()
    {
        var (icon, amount) = Type switch
        {
            EShopSection.Coins => ("icons/coin", m_CurrencyManager.Coins),
            EShopSection.Skipets => ("icons/ticket", m_SkipetsManager.NbSkipetsOwned),
            _ => ("", 0),
        };
        m_Owned.SetIcon(icon);
        Show(amount);
    }

    /// <summary>
    /// From 12, three particles count up to 15 without asking a manager; the next Refresh shows the
    /// real amount.
    /// </summary>
    public override void OnPurchaseSingleParticleEnd() => Show(m_AmountValue + 1);

    private void Show(int amount)
    {
        m_AmountValue = amount;
        m_Owned.Text = "x" + NumberAbbreviation.SimpleFormat(amount);
    }
}
