/*
 * Supplies the common background of wide shop entries. Build lays out the plate, rays, hero and
 * title without content, and Show then fills them from a title key and a named FeatureLook.
 * VipShopCard.Banner calls Show right after adding the banner and before its buttons follow.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The ground of whatever takes the page's width: a title on the left, a hero on rays on the right.</summary>
public sealed class ShopBanner : Component
{
    /// <summary>
    /// VipScrollingShopElement sizes itself and its window from this, so a change here moves its
    /// layout too.
    /// </summary>
    public const float Height = 388;
    private const float Lip = 10;

    private Panel m_Plate = null!;
    private Image m_Rays = null!,
        m_Hero = null!;
    private Text m_Title = null!;

    /// <summary>
    /// The rays, 700 high, outgrow the banner's 388, so the mask cuts them to the Light node.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Size(ShopScreen.Width, Height)
            .Panel(out m_Plate, "shop-banner")
            .Child("Light", c =>
                c.Fill(new Edges(14, Lip, 14, 0))
                    .With<Mask>()
                    .Image(out m_Rays, "pictures/rays-wide", i => i.Covers = true, size: new(1500, 700), at: new(250, -20))
            )
            .Image(out m_Hero, size: new(500, Height - 24), at: new(-6, 8), pin: Align.Right)
            .Label(out m_Title, "shop-title", "", Align.Left, size: new(540, 80), at: new(34, -18), pin: Align.TopLeft);

    public void Show(string titleKey, string lookName)
    {
        var look = FeatureLook.Named(lookName);
        m_Title.Value = Localization.GetTranslation(titleKey);
        m_Plate.Face = look.Light;
        m_Plate.Lower = look.Tint;
        m_Plate.Edge = look.Deep;
        m_Rays.Alpha = look.Rays;
        new SpriteRef(look.Hero).ShowIn(m_Hero);
    }
}
