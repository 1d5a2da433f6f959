/*
 * Lays out a picture, a left-aligned sentence and an amount, with a spacer between the last two
 * that pushes the amount to the far end. The texts stay empty until Show fills them.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>One thing that a purchase brings: a picture, a sentence, and perhaps a number.</summary>
public sealed class ShopLine : Component
{
    /// <summary>
    /// Read only in Build, so a later change resizes nothing; the picture is 12 smaller, 100 at
    /// this default.
    /// </summary>
    public float Height = 112;

    private Image m_Icon = null!;
    private Text m_Description = null!,
        m_Amount = null!;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, Height)
            .Panel("well")
            .Row(
                r =>
                    r.Image(out m_Icon, size: new(Height - 12))
                        .Label(out m_Description, "strong", "", Align.Left)
                        .Spacer()
                        .Label(out m_Amount, "amount", ""),
                gap: 18,
                pad: new Edges(18, 0, 30, 0)
            );

    public void Show(SpriteRef icon, string description, string amount = "")
    {
        icon.ShowIn(m_Icon);
        m_Description.Value = description;
        m_Amount.Value = amount;
    }
}
