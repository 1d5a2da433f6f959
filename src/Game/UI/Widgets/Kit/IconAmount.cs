/*
 * Sets a picture and a text side by side in a row. Icon, TextStyle and TextSize are read in Build,
 * so later changes to them do nothing; SetIcon, Value and Show change the finished piece and need
 * Build to have run. FillBar writes its numbers with Format too.
 */
namespace Tumbrix.UI;

/// <summary>A picture with a number behind it.</summary>
public sealed class IconAmount : Component
{
    private const int ShortFrom = 100_000;

    public string Icon = "",
        TextStyle = "amount";
    public float TextSize = 40;

    private Image m_Icon = null!;
    private Text m_Label = null!;

    /// <summary>Where flying rewards start or land.</summary>
    public Image Picture => m_Icon;

    public Text Label => m_Label;

    public int Value
    {
        set => m_Label.Value = Format(value);
    }

    /// <summary>How the kit writes amounts: 24,600 in full, 246.5K from six digits on.</summary>
    public static string Format(int amount) => NumberAbbreviation.AbbreviateFromAmount(amount, 1, ShortFrom);

    protected override void Build(Builder b)
    {
        b.Fit()
            .With<Row>(r =>
            {
                r.Gap = 6;
                r.Align = Align.Left;
            })
            .Image(out m_Icon, size: new(TextSize * 1.45f))
            .Text(out m_Label, TextStyle, t =>
            {
                t.Size = TextSize;
                t.Wrap = false;
            });
        // Has to follow the chain above, which creates m_Icon.
        SetIcon(Icon);
    }

    public void SetIcon(SpriteRef icon) => icon.ShowIn(m_Icon);

    public void Show(SpriteRef icon, int amount) => Show(icon, Format(amount));

    /// <summary>
    /// The text is shown as given, without Format; the overload for an int formats first and then
    /// ends here.
    /// </summary>
    public void Show(SpriteRef icon, string text)
    {
        SetIcon(icon);
        m_Label.Value = text;
    }
}
