/*
 * Keeps the starter pack section in the shop while a pack is left to take, and counts the taken
 * ones in its header.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Goes with the last of its packs.</summary>
public sealed class StarterPackSection : ShopSectionView
{
    [Inject]
    private StarterPacks m_StarterPacks = null!;

    protected override bool HasWares => m_StarterPacks.AreAvailable;
}

public sealed class StarterPackHeader : ShopSectionHeaderView
{
    [Inject]
    private StarterPacks m_StarterPacks = null!;

    private Chip m_Taken = null!;

    protected override void BuildEnd(Builder b) => b.Chip(out m_Taken, "icons/gift");

    /// <summary>
    /// Two packs taken out of five read as 2/5.
    /// </summary>
    public override void Refresh() => m_Taken.Text = $"{m_StarterPacks.Taken}/{m_StarterPacks.All.Count}";
}
