/*
 * Draws a decorative ground: a panel with faint rays, a lattice of crossed seams, and sparkles on
 * top. Build places everything and keeps the sparkles in m_Sparkles in the order of s_Sparkles.
 * OnUpdate then touches nothing but their scale, which it works out from the time and the index.
 */
namespace Tumbrix.Shop;

/// <summary>Quilted velvet, with light behind the throne and sparkles around it.</summary>
public sealed class VipGround : Component
{
    private const int SeamsEachWay = 16;
    private const float SeamGap = 130;

    /// <summary>Place and size of each.</summary>
    private static readonly Vector3[] s_Sparkles =
    [
        new(-430, 750, 62),
        new(-320, 700, 40),
        new(-400, 560, 30),
        new(-270, 810, 24),
        new(270, 740, 34),
        new(390, 690, 58),
        new(320, 590, 28),
        new(450, 530, 38),
    ];

    private readonly List<Image> m_Sparkles = [];

    protected override void Build(Builder b)
    {
        b.Fill(new Edges(-40, -300)).Panel("vip-ground").Image("pictures/rays", i => i.Alpha = 0.16f, size: new(1300), at: new(0, 600));
        // Centres run from -16 * 130 = -2080 to 2080, which makes 33 places with two seams each.
        for (int i = -SeamsEachWay; i <= SeamsEachWay; i++)
            foreach (int angle in new[] { 45, -45 })
                b.Child("Seam", c => c.Size(4, 4000).At(i * SeamGap, 0).Turn(new Vector3(0, 0, angle)).Panel("vip-seam"));
        foreach (var place in s_Sparkles)
        {
            b.Image(out var sparkle, "pictures/race/sparkle", size: new(place.Z), at: new(place.X, place.Y));
            // The count is read before the sparkle joins the list, so it equals its index: 1, 4
            // and 7 take the sun colour.
            sparkle.Color = m_Sparkles.Count % 3 == 1 ? Palette.Of("sun") : Rgba.White;
            m_Sparkles.Add(sparkle);
        }
    }

    protected override void OnUpdate()
    {
        // The scale swings between 0.40 and 1.10, and the shift of 2.4 radians per index keeps
        // neighbours from pulsing together.
        for (int i = 0; i < m_Sparkles.Count; i++)
            m_Sparkles[i].Scale = new(0.75f + 0.35f * (float)Math.Sin(Time.RealNow * 2.2 + i * 2.4));
    }
}
