/*
 * Builds a fixed panel with a check and a caption, and leaves it to its owner when to show it.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Stands where the price stood.</summary>
public sealed class PurchasedMark : Component
{
    protected override void Build(Builder b) =>
        b.Panel("shop-bought")
            .Row(r => r.Image("icons/check", size: new(60)).Label("shop-bought", "Shop_DailyOffers_Purchased"), gap: 8, pad: new Edges(8, 0));
}
