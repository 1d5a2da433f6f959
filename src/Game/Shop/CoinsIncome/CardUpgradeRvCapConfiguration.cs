namespace Tumbrix.Shop;

/// <summary>How many coins of a card's next level one watched video pays, by the player's highest card tier.</summary>
public sealed class CardUpgradeRvCapConfiguration
{
    public int[] CoinsGivenByRvForTieredCards = [50000, 60000, 90000, 180000];
}
