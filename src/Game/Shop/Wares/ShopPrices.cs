namespace Tumbrix.Shop;

/// <summary>While the store names no price, dots stand in its place and the button is grey.</summary>
public static class ShopPrices
{
    public static string OrWaiting(string price) => price.Length > 0 ? price : "...";

    public static void ShowPrice(this Button button, string price)
    {
        button.Interactable = price.Length > 0;
        button.Caption = OrWaiting(price);
    }
}
