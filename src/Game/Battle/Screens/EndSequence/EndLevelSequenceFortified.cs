/*
 * Pops a translated line with a number in and out; Show sets text and colours before it plays the
 * clip, and OnEnable keeps the label at zero size until then.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

/// <summary>Says how many bars are full.</summary>
public sealed class EndLevelSequenceFortified : Component
{
    private static readonly string[] s_Gradients = ["gold", "ice", "fire", "silver"];

    private Text m_FortifiedLabel = null!;

    protected override void Build(Builder b) =>
        b.Text(out m_FortifiedLabel, "title", size: new(900, 120))
            .Clip("Fortified", 1.4f, k =>
                k.ScaleTo("FortifiedLabel", 1, Ease.OutBack, from: 0, seconds: 0.3f)
                    .ScaleTo("FortifiedLabel", 0, Ease.InSine, from: 1, at: 1.2f, seconds: 0.2f)
            );

    protected override void OnEnable() => m_FortifiedLabel.Scale = default;

    public void Show(int fortifiedNumber)
    {
        m_FortifiedLabel.Value = Localization.GetFormattedTranslation("EGS_Fortified", fortifiedNumber);
        // Numbers start at 1: 1 is gold, and 5 gives (5 - 1) % 4 = 0, gold again. A 0 would give
        // index -1 and throw.
        m_FortifiedLabel.Gradient = s_Gradients[(fortifiedNumber - 1) % s_Gradients.Length];
        Anim.Play("Fortified");
    }
}
