namespace Tumbrix.Battle;

/// <summary>Planks between kerbs, and banners beside them that tell whose end it is.</summary>
public sealed class Road : Component
{
    private const float Piece = 6,
        FirstBanner = 5,
        BannerEvery = 12,
        BannerAside = 1.6f;

    /// <summary>Metres that the kerbs hold beyond the road's end: a large wave is squeezed back past its towers, and must not get around them.</summary>
    private const float Overrun = 10;

    /// <summary>Surfaces of the model.</summary>
    private const int Planks = 0,
        Kerbs = 1;

    public string Model = "road";

    /// <summary>Metres behind the origin and ahead of it, in whole pieces of 6.</summary>
    public float Behind,
        Ahead;

    protected override void Build(Builder b)
    {
        var pieces = new List<Visual>();
        for (float z = -Behind; z < Ahead; z += Piece)
        {
            // The shadows of what hangs on its kerbs would lie on it like stains.
            b.Model(out var piece, Model, road => (road.LocalPosition, road.ThrowsShadow) = (new(0, 0, z), false));
            pieces.Add(piece);
        }
        b.With<ZoningElement_MaterialChange>(planks =>
        {
            planks.ZoningType = ZoningType.GROUND;
            planks.RenderersToChange = pieces;
            planks.Slot = Planks;
        });
        b.With<ZoningElement_MaterialChange>(kerbs =>
        {
            kerbs.ZoningType = ZoningType.SEPARATOR;
            kerbs.RenderersToChange = pieces;
            kerbs.Slot = Kerbs;
        });
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            b.Use<PlatformEdge>(edge =>
            {
                edge.Length = Behind + Ahead + Overrun;
                edge.LocalPosition = new(side * Arena.HalfWidth, 0, (Ahead + Overrun - Behind) / 2);
                edge.LocalRotation = Maths.Euler.Yaw(side < 0 ? 180 : 0);
            });
        // Blue on the player's half of the road, red on the enemy's.
        for (float z = FirstBanner; z < Ahead; z += BannerEvery)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                b.Use(out Scenery banner, x =>
                    (x.File, x.LocalPosition) = (
                        z < Ahead / 2 ? "banner-post-blue" : "banner-post-red",
                        new(side * (Arena.HalfWidth + BannerAside), 0, z)
                    )
                );
                banner.Model.ThrowsShadow = false;
            }
    }
}
