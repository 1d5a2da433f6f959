namespace Tumbrix.Shop;

/// <summary>Quilted velvet, with light behind the throne.</summary>
public sealed class VipGround : Component
{
    private const int SeamsEachWay = 16;
    private const float SeamGap = 130;

    protected override void Build(Builder b)
    {
        b.Fill(new Edges(-40, -300)).Panel("vip-ground").Image("pictures/rays", i => i.Alpha = 0.16f, size: new(1300), at: new(0, 600));
        for (int i = -SeamsEachWay; i <= SeamsEachWay; i++)
            foreach (int angle in new[] { 45, -45 })
                b.Child("Seam", c => c.Size(4, 4000).At(i * SeamGap, 0).Turn(new Vector3(0, 0, angle)).Panel("vip-seam"));
    }
}
