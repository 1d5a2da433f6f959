/*
 * Draws a starry background whose depth comes from one random nearness per star. Build creates the
 * images and stores place and nearness in m_Stars; OnLateUpdate then derives position and
 * brightness afresh from Travel and the clock, so no movement accumulates.
 */
namespace Tumbrix.Events;

/// <summary>Night, two clouds of colour, and stars that twinkle and drift by more slowly than the planets.</summary>
public sealed class SpaceRaceSky : Component
{
    private const int StarCount = 270;
    private static readonly Vector2 s_Field = new(4500, 2500);

    private readonly List<(Image Image, Vector2 Place, float Nearness)> m_Stars = [];

    /// <summary>How far the window has travelled.</summary>
    public float Travel { get; set; }

    protected override void Build(Builder b)
    {
        b.Fill(-300)
            .Panel("race-night")
            .Image("pictures/race/glow", i => i.Color = Palette.Of("violet").WithAlpha(0.45f), size: new(1700), at: new(560, 100))
            .Image("pictures/race/glow", i => i.Color = Palette.Of("sea").WithAlpha(0.35f), size: new(1600), at: new(-560, -400));
        // The fixed seed gives the same sky at each build; another draw in between would shift all
        // later stars.
        var dice = new Rng(seed: 7);
        for (int i = 0; i < StarCount; i++)
        {
            float nearness = dice.NextFloat();
            b.Image(out var star, "pictures/race/sparkle", size: new(12 + 26 * nearness * nearness));
            star.Color = i % 5 == 0 ? Palette.Of("sun") : Rgba.White;
            m_Stars.Add((star, s_Field * new Vector2(dice.NextFloat(), dice.NextFloat()), nearness));
        }
    }

    protected override void OnLateUpdate()
    {
        float time = (float)(Time.Now % 3600);
        foreach (var (image, place, nearness) in m_Stars)
        {
            // With nearness 0.5 a Travel of 1000 lowers Y by 300. Repeat wraps it into the field's
            // height, and half the field is taken off to centre it.
            image.Rect.Anchored = new Vector2(place.X, Num.Repeat(place.Y - Travel * (0.1f + 0.4f * nearness), s_Field.Y)) - s_Field / 2;
            image.Alpha = 0.65f + 0.3f * MathF.Sin(time * (1 + nearness) + place.X);
        }
    }
}
