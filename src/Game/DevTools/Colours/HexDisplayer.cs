/*
 * Shows the picker's colour as text and sends typed text back once it can be parsed. While the
 * field has the focus its text is left alone, and on leaving it is rewritten from the picker.
 */
namespace Tumbrix.DevTools;

/// <summary>The colour as text. It takes the forms of a web page: #F80, #FF8800, orange.</summary>
public sealed class HexDisplayer : ColorWhitness
{
    private TextInput m_Hex = null!;

    protected override void Build(Builder b) => b.Size(320, 76).TextInput(out m_Hex, size: new(320, 76));

    protected override void OnCreate()
    {
        m_Hex.Changed += OnTyped;
        m_Hex.Unfocused += () => UpdateHSVA(Picker.Color);
    }

    protected override void UpdateHSVA(HSVA colour)
    {
        if (!m_Hex.IsFocused)
            m_Hex.Value = colour.HSVAToColor().ToString();
    }

    private static Rgba? Parse(string text)
    {
        // Short forms are doubled digit by digit, with or without a fourth digit: #F80 becomes
        // #FF8800.
        if (text is ['#', _, _, _] or ['#', _, _, _, _])
            text = "#" + string.Concat(text[1..].Select(digit => $"{digit}{digit}"));
        if (text.StartsWith('#'))
            return Rgba.TryParse(text, out var colour) ? colour : null;
        // FromName returns a colour for unknown names too, so IsKnownColor decides.
        return System.Drawing.Color.FromName(text) is { IsKnownColor: true } named ? new(named.R / 255f, named.G / 255f, named.B / 255f) : null;
    }

    private void OnTyped(string text)
    {
        // Text for the same colour is not sent, since the way through Rgba would set a grey's hue
        // to 0.
        if (m_Hex.IsFocused && Parse(text) is { } colour && colour != Picker.Color.HSVAToColor())
            Picker.ChangeColor(new(colour));
    }
}
