/*
 * Draws progress as a bar that changes colour once it is full.
 */
namespace Tumbrix.Battle;

/// <summary>How soon he strikes again.</summary>
public sealed class ChampionCooldownBar : Component
{
    public Rgba FillingColor = Rgba.White,
        FilledColor = Palette.Of("sun");

    private Panel m_Bar = null!;

    protected override void Build(Builder b) => b.Size(120, 12).At(0, -24).Panel("bar").Child("In", c => c.Fill(3).Panel(out m_Bar, "bar-fill"));

    public void SetFactor(float factor)
    {
        // Clamped before the comparison: 1.3 fills the bar and gives FilledColor, 0.99 still gives
        // FillingColor.
        factor = Num.Clamp01(factor);
        m_Bar.Fill = factor;
        m_Bar.Face = factor < 1 ? FillingColor : FilledColor;
    }
}
