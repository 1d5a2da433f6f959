/*
 * Builds the wall with its mask, the joints between the planks, and then the wings and shelves.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The planks behind the wares.</summary>
public sealed class ShopWall : Component
{
    /// <summary>Enough for the widest window.</summary>
    private const int Joints = 37;
    private const float PlankWidth = 135;

    protected override void Build(Builder b)
    {
        b.Fill(new Edges(0, -300)).Panel("shop-wall").With<Mask>();
        // The joints lie evenly around the centre: i - 18 runs from -18 to 18, so they reach from
        // -2430 to 2430.
        for (int i = 0; i < Joints; i++)
            b.Child("Joint", j => j.Strip(Align.Center, 5).At((i - Joints / 2) * PlankWidth, 0).Panel("shop-joint"));
        b.Use<PageWings>(wings => wings.HasPaper = false).Use<ShopShelves>();
    }
}
