/*
 * Shows a badge such as x2 in the colour that the config holds for that size, and lets it pop up
 * from nothing at each call of Show above 1.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Says what multiplied a reward, in the colour of its size.</summary>
public sealed class MultiplierLabel : Component
{
    private MultiplierVisualConfig m_MultiplierVisualConfig = null!;
    private Panel m_Back = null!;
    private Text m_Text = null!;

    protected override void Build(Builder b)
    {
        m_MultiplierVisualConfig = Content.Get<MultiplierVisualConfig>("ui/multipliers")!;
        b.Size(92, 60).Panel(out m_Back, "badge").Text(out m_Text, "number", t => t.Size = 38, size: new(86, 54)).Inactive();
    }

    /// <summary>Nothing is said of 1.</summary>
    public void Show(float multiplier)
    {
        // A label that is already up stays as it was; hiding it is left to the owner, as
        // RewardElement does in ResetValue.
        if (multiplier <= 1)
            return;
        m_Back.Face = m_MultiplierVisualConfig.GetVisualData(multiplier).Color;
        m_Text.Value = "x" + multiplier.ToString(Localization.Culture);
        Active = true;
        Scale = default;
        this.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }
}
