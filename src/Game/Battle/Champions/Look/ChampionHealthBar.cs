/*
 * Draws life as two bars, one over the other. SetFactor moves the coloured one in front at once
 * and gives the white one behind a new target. OnUpdate lets the white one wait out the delay and
 * then follow smoothly, so the gap between them shows the loss. Init puts both at the same place.
 */
namespace Tumbrix.Battle;

/// <summary>His life. What a blow took stays to be seen for a moment, then runs out.</summary>
public sealed class ChampionHealthBar : Component
{
    /// <summary>Seconds. Further hits don't prolong it.</summary>
    public float BackgroundBarShrinkingDelay = 0.35f;
    public Rgba LowHealthColor = new(1, 0, 0),
        MiddleHealthColor = new(1, 0.92156863f, 0.015686275f),
        FullHealthColor = new(0, 1, 0);

    private const float SmoothTime = 0.2f;

    private Panel m_BackgroundBar = null!,
        m_ColorBar = null!;
    private float m_BackgroundShrinkingElapsedDelay,
        m_BackgroundTargetFactor = 1,
        m_BackgroundCurrentFactor = 1,
        m_BackgroundFactorVelocity;

    protected override void Build(Builder b) =>
        b.Size(170, 30)
            .Panel("bar")
            .Child("In", c => c.Fill(5).Panel(out m_BackgroundBar, "bar-fill", p => p.Face = Rgba.White))
            .Child("Top", c => c.Fill(5).Panel(out m_ColorBar, "bar-fill"));

    /// <summary>One colour however much life is left; none for the usual way from green to red.</summary>
    public Rgba? SideColor { get; set; }

    public void Init(float factor)
    {
        SetFactor(factor);
        // Without this the white bar would run from wherever it last stood.
        m_BackgroundCurrentFactor = factor;
        m_BackgroundFactorVelocity = 0;
        m_BackgroundBar.Fill = factor;
    }

    public void SetFactor(float factor)
    {
        m_ColorBar.Fill = factor;
        m_ColorBar.Face = SideColor ?? ColorOf(factor);
        m_BackgroundTargetFactor = factor;
        // Starts the delay just when none is running: a hit 0.2 seconds after the first moves the
        // target, but the wait still ends at 0.35.
        if (m_BackgroundShrinkingElapsedDelay <= 0)
            m_BackgroundShrinkingElapsedDelay = BackgroundBarShrinkingDelay;
    }

    /// <summary>
    /// Two blends that meet at a half: 0.25 lies midway between low and middle, 0.75 midway between
    /// middle and full.
    /// </summary>
    public Rgba ColorOf(float factor) =>
        factor < 0.5f
            ? Rgba.Lerp(LowHealthColor, MiddleHealthColor, Num.Clamp01(2 * factor))
            : Rgba.Lerp(MiddleHealthColor, FullHealthColor, Num.Clamp01((factor - 0.5f) * 2));

    protected override void OnUpdate()
    {
        m_BackgroundShrinkingElapsedDelay -= Time.Delta;
        if (m_BackgroundShrinkingElapsedDelay > 0)
            return;
        m_BackgroundCurrentFactor = Spring.Follow(
            m_BackgroundCurrentFactor,
            m_BackgroundTargetFactor,
            ref m_BackgroundFactorVelocity,
            SmoothTime,
            Time.Delta
        );
        m_BackgroundBar.Fill = m_BackgroundCurrentFactor;
        m_BackgroundShrinkingElapsedDelay = 0;
    }
}
