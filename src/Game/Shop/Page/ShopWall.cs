namespace Tumbrix.Shop;

/// <summary>The planks behind the wares.</summary>
public sealed class ShopWall : Component
{
    private const int Planks = 8;

    protected override void Build(Builder b) =>
        b.Fill(new Edges(0, -300))
            .Panel("shop-wall")
            .Row(r =>
            {
                for (int i = 0; i < Planks; i++)
                    r.Child("Plank", p => p.Size(0, 0).Flex(1, 1).Child("Joint", j => j.Strip(Align.Left, 5).Panel("shop-joint")));
            });
}
