/*
 * Draws one row of the space race's list. Build lays the row out once, and Init fills in
 * everything that differs between tiers, so that a row can be used again for another tier.
 */
namespace Tumbrix.Events;

/// <summary>The end of a tier: a planet, its distance, and a line across the sky.</summary>
public sealed class SpaceRaceMainScreenTier : Component
{
    private const float PlanetX = -370;

    /// <summary>Above the planet, where no rocket flies; from the middle of the tier.</summary>
    public static readonly Vector2 PlaceOfAdded = new(PlanetX, 178);

    /// <summary>
    /// Has no size of its own; it carries all but the line, so that one switch hides the lot.
    /// </summary>
    private Node m_Content = null!;
    private Image m_Planet = null!;
    private Text m_Distance = null!;
    private Particles m_Sparks = null!;

    protected override void Build(Builder b) =>
        b.Size(1080, 460)
            .Child("Line", c => c.Size(1008, 6).Dashes(0, 1008, new(20, 6), 20, 0.2f))
            .Child(out m_Content, c =>
                c.Size(0, 0)
                    .At(PlanetX, 0)
                    .Image("pictures/race/glow", i => i.Color = Palette.Of("blueLight").WithAlpha(0.45f), size: new(400))
                    .Image(out m_Planet)
                    .Child("Far", d => d.Size(220, 58).At(0, -128).Panel("race-distance").Text(out m_Distance, "chip", size: new(200, 50)))
                    .Particles(out m_Sparks, "fx/race-sparks")
            );

    public void Init(SpaceRaceVisualsForTier visuals)
    {
        // A negative index means a row without a planet: planet, distance and sparks are hidden,
        // and only the line stays.
        m_Content.Active = visuals.TierIndex >= 0;
        m_Planet.Sprite = visuals.TierIcon;
        m_Planet.Rect.Size = new(visuals.IsMilestone ? 330 : 216);
        m_Distance.Value = visuals.DistanceWithUnit;
    }

    public void AnimateTierCompletion()
    {
        m_Planet.Bounce(0.12f);
        m_Sparks.Emit(8);
    }
}
