/*
 * Draws one benefit as a strip with an icon and a text, ending in a tick or in the name of the
 * Elite tier. Show sets every part that depends on inclusion, so a row can be switched between
 * tiers without being built again.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>One benefit, with a tick or with the name of the tier that has it.</summary>
public sealed class VipBenefitRow : Component
{
    private Panel m_Well = null!;
    private Image m_Icon = null!,
        m_Check = null!;
    private Text m_Text = null!;
    private Chip m_EliteOnly = null!;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, 76)
            .Panel(out m_Well, "well")
            .Image(out m_Icon, size: new(68), at: new(18, 0), pin: Align.Left)
            .Label(out m_Text, "strong", "", Align.Left, size: new(710, 72), at: new(104, 0), pin: Align.Left)
            .Image(out m_Check, "icons/check", size: new(56), at: new(-24, 0), pin: Align.Right)
            .Use(
                out m_EliteOnly,
                new Template<Chip>(chip =>
                {
                    chip.Height = 46;
                    chip.TextStyle = "caption";
                }),
                chip => chip.Rect.Place(null, new(-20, 0), Align.Right)
            );

    /// <summary>
    /// Included is the default, so only benefits that a tier may lack need to pass the flag.
    /// </summary>
    public void Show(SpriteRef icon, string text, bool isIncluded = true)
    {
        icon.ShowIn(m_Icon);
        // Grey icon, soft ink and bare well go together for a benefit that is missing.
        m_Icon.Grey = !isIncluded;
        m_Text.Value = text;
        m_Text.Color = Palette.Of(isIncluded ? "ink" : "inkSoft");
        m_Well.Style = isIncluded ? "well" : "bare";
        m_Check.Active = isIncluded;
        m_EliteOnly.Face = "tinDark";
        // Emptied for an included benefit, as the tick stands at the same right edge.
        m_EliteOnly.Text = isIncluded ? "" : Localization.GetTranslation("Subscription_Elite");
    }
}
