/*
 * Shows one multiplier in the colour that the shared config gives it, and can be given another
 * number later, so the strip reuses its slots.
 */
namespace Tumbrix.Battle;

/// <summary>One place on the strip of the slot machine.</summary>
public sealed class MultiplierSlot : Component
{
    /// <summary>
    /// Also the step of the strip, which places its slots and moves by multiples of this.
    /// </summary>
    public const float Height = 150;

    private Text m_Amount = null!;

    protected override void Build(Builder b) => b.Size(260, Height).Text(out m_Amount, "hero", size: new(260, Height));

    public void SetMultiplier(int multiplier)
    {
        m_Amount.Value = $"x{multiplier}";
        m_Amount.Color = Content.Get<MultiplierVisualConfig>("ui/multipliers")!.GetVisualData(multiplier).Color;
    }
}
