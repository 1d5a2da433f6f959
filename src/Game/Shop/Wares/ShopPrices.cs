using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>While the store names no price, its button is grey and spins.</summary>
public static class ShopPrices
{
    /// <summary>For a price within a sentence.</summary>
    public static string OrWaiting(string price) => price.Length > 0 ? price : "...";

    public static void ShowPrice(this Button button, string price)
    {
        button.Interactable = price.Length > 0;
        PriceSpinner.ShowPrice(button, price);
    }
}
