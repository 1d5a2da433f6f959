/*
 * A tile for one term of membership, which its owner puts into one of two states: ShowPrice for a
 * term with a price, ShowOwned for one the player has. Both end in Show, which sets the style, the
 * texts and the spinner. A press on a term for sale leaves through Clicked.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A term of membership over its price, or over the word that the player has it.</summary>
public sealed class VipTerm : Component
{
    private Button m_Button = null!;
    private Text m_Term = null!,
        m_Price = null!;
    private PriceSpinner m_Spinner = null!;

    public event Action? Clicked;

    protected override void Build(Builder b) =>
        b.Size(486, 160)
            .With(out m_Button, x =>
                x.Contents = c =>
                    c.Label(out m_Term, "price", "", size: new(450, 48), at: new(0, 44))
                        .Label(out m_Price, "shop-title", "", size: new(450, 76), at: new(0, -14))
                        .Piece(out m_Spinner, at: new(0, -14))
            );

    public void ShowPrice(string term, string price, bool isForSale = true)
    {
        // An empty price overrules the caller: the tile turns to tin and refuses the press until
        // ShowPrice comes with a real one.
        isForSale &= price.Length > 0;
        Show(isForSale ? "confirm" : "tin", term, price);
        // ShowOwned may have disabled the button before. A term not for sale stays enabled too, so
        // that a press is answered by Deny.
        m_Button.Enabled = true;
        m_Button.OnClick(isForSale ? () => Clicked?.Invoke() : m_Button.Deny);
    }

    public void ShowOwned(string term, string wordKey)
    {
        Show("vip-gold", term, Localization.GetTranslation(wordKey));
        m_Button.Enabled = false;
    }

    private void Show(string style, string term, string price)
    {
        m_Button.Style = style;
        m_Term.Value = term;
        m_Price.Value = price;
        // The spinner shares its place with the price, so it shows only while that text is empty.
        m_Spinner.Active = price.Length == 0;
    }
}
