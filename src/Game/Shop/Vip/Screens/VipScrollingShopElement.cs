/*
 * Shows the Gold and Elite banners as two pages of a snapping scroll, with dots below.
 * DescribeTiers hands the pages to the scroll, and their builders fill the button fields inherited
 * from VipShopCard. Whenever the membership changes, the base class calls ShowGold, which switches
 * between both pages and Elite's alone.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A banner for each tier, side by side to be swiped. For a member Elite's stands alone.</summary>
public sealed class VipScrollingShopElement : VipShopCard
{
    /// <summary>
    /// These follow the order in which DescribeTiers adds the pages, so change both together.
    /// </summary>
    private const int GoldPage = 0,
        ElitePage = 1;

    /// <summary>The window is wider than a banner, so that its neighbour peeks in.</summary>
    private const float Margin = 36,
        Gap = 14,
        DotsHeight = 40;

    private static readonly Vector2 s_ButtonSize = new(412, 96),
        s_ButtonPlace = new(38, 36);

    private HorizontalSnapScrollRect m_Tiers = null!;
    private SelectionDots m_Dots = null!;
    private Node m_GoldCard = null!;

    protected override void Build(Builder b) =>
        b.Size(ShopScreen.Width, ShopBanner.Height)
            .Piece(out m_Tiers, DescribeTiers, new(ShopScreen.Width + 2 * Margin, ShopBanner.Height + Margin), new(0, Margin / 2), Align.Top)
            .Piece(out m_Dots, at: new(0, -4), pin: Align.Bottom);

    protected override void OnCreate()
    {
        m_Tiers.Dots = m_Dots;
        m_Tiers.Refresh();
        // The base hooks up both buttons and calls ShowGold at once, so the pages, the buttons and
        // m_GoldCard have to exist by now.
        base.OnCreate();
    }

    protected override void ShowGold(bool isOnOffer)
    {
        // The dots need room only when there are two pages: the height is 388 for Elite alone and
        // 388 + 40 = 428 with Gold.
        Rect.Size = new(ShopScreen.Width, ShopBanner.Height + (isOnOffer ? DotsHeight : 0));
        m_Tiers.SetItem(isOnOffer ? GoldPage : ElitePage);
        // Only the card inside Gold's page is hidden. The page itself stays, so Elite's keeps
        // index 1.
        m_GoldCard.Active = m_Dots.Active = m_Tiers.Turns = isOnOffer;
    }

    private void DescribeTiers(HorizontalSnapScrollRect tiers)
    {
        // The window reaches 36 past the banner on each side and the gap takes 14 of that, so 22
        // of the neighbour show beside a centred page.
        tiers.PageWidth = ShopScreen.Width + Gap;
        tiers.MinViewportNormalizedDistance = 0.12f;
        tiers.Pages = pages => pages.Child("Gold", c => c.Child(out m_GoldCard, BuildGold)).Child("Elite", c => c.Child("EliteCard", BuildElite));
    }

    private void BuildGold(Builder b) =>
        Banner(b, "Subscription_Title", "vip", "Subscription_Pitch")
            .Button(
                out m_GoldButton,
                "vip-gold",
                Localization.GetTranslation("Subscription_SeeGold"),
                "icons/vip",
                size: s_ButtonSize,
                at: s_ButtonPlace,
                pin: Align.BottomLeft
            );

    private void BuildElite(Builder b) =>
        Banner(b, "Subscription_Elite", "vip-elite", "Subscription_PitchElite")
            .Button(
                out m_EliteButton,
                "vip-gold",
                Localization.GetTranslation("Subscription_SeeElite"),
                "icons/vip",
                size: s_ButtonSize,
                at: s_ButtonPlace,
                pin: Align.BottomLeft
            );
}
