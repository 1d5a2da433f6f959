using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>A button that says what it costs: green, or tin when it is too dear.</summary>
public sealed class PriceButton : Component
{
    private Button m_Button = null!;
    private bool m_IsAffordable = true;

    public event Action? Clicked;

    public Button Button => m_Button;

    protected override void Build(Builder b)
    {
        b.With(out m_Button, x => x.Style = "small-confirm");
        m_Button.Clicked += OnPressed;
    }

    public void ShowCoins(int price, bool affordable = true) => Show("icons/coin", price, affordable);

    public void Show(SpriteRef currency, int price, bool affordable = true) =>
        Dress(affordable ? "small-confirm" : "small-tin", currency, IconAmount.Format(price), affordable);

    /// <summary>As the store writes it; empty while the store doesn't know it yet.</summary>
    public void ShowMoney(string price) => Dress(price.Length > 0 ? "small-confirm" : "small-tin", "", price, price.Length > 0);

    public void ShowFree(string text) => Dress("small-confirm", "", text, true);

    private void Dress(string style, SpriteRef icon, string text, bool affordable)
    {
        m_Button.Style = style;
        m_Button.SetIcon(icon.Sprite);
        PriceSpinner.ShowPrice(m_Button, text);
        m_Button.Label!.Wrap = false;
        m_IsAffordable = affordable;
    }

    private void OnPressed()
    {
        if (m_IsAffordable)
            Clicked?.Invoke();
        else
            m_Button.Deny();
    }
}
