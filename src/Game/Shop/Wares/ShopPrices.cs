using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>While the store names no price, its button is grey and spins.</summary>
public static class ShopPrices
{
    /// <summary>For a price within a sentence.</summary>
    public static string OrWaiting(string price) => price.Length > 0 ? price : "...";

    public static void ShowPrice(this Button button, Func<string> price)
    {
        string text = price();
        button.Interactable = text.Length > 0;
        PriceSpinner.ShowPrice(button, text, askAgain: () => button.ShowPrice(price));
    }
}
