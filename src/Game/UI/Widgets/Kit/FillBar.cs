/*
 * Shows progress as a fill with a text over it. Both Show overloads set the text at once, then
 * move the fill through Fraction, directly or by a tween, so the colour is chosen anew on each
 * step. Build must come first, as it makes the panel and text they write to.
 */
namespace Tumbrix.UI;

/// <summary>How far something has come, with the numbers on it. Full, it turns green.</summary>
public sealed class FillBar : Component
{
    public const float Height = 40;

    /// <summary>Colours of the palette.</summary>
    public string Color = "blueLight",
        FullColor = "leaf";

    private Panel m_Fill = null!;
    private Text m_Label = null!;
    private Tween? m_Glide;

    public Text Label => m_Label;

    public float Fraction
    {
        get => m_Fill.Fill;
        set
        {
            // NaN, as from 0f / 0, empties the bar; it also fails the test below, so Color stays.
            m_Fill.Fill = float.IsNaN(value) ? 0 : value;
            m_Fill.Face = Palette.Of(value >= 1 ? FullColor : Color);
        }
    }

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, Height)
            .Panel("bar", p => p.Radius = Height)
            .Child("Fill", c => c.Fill(6).Panel(out m_Fill, "bar-fill", p => p.Radius = Height))
            .Text(out m_Label, "card-copies", t => t.Wrap = false);
        Fraction = 0;
    }

    /// <summary>As "3/5"; with seconds the fill glides there.</summary>
    public void Show(int have, int need, float seconds = 0) =>
        Show(need > 0 ? (float)have / need : 1, $"{IconAmount.Format(Math.Min(have, need))}/{IconAmount.Format(need)}", seconds);

    public void Show(float fraction, string text, float seconds = 0)
    {
        m_Label.Value = text;
        // An earlier glide would go on writing Fraction over the new value.
        m_Glide?.Kill();
        if (seconds > 0)
            m_Glide = Tween.Value(Fraction, Num.Clamp01(fraction), seconds, part => Fraction = part, owner: this).Ease(Ease.OutCubic);
        else
            Fraction = fraction;
    }
}
