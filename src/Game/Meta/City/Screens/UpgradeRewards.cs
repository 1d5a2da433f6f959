/*
 * Shows one figure of a building in a row: icon, name, present value and, where the next level
 * changes it, an arrow and the coming value. Build lays out the row once, and Show then only fills
 * it, so a row can be shown again with other numbers.
 */
using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>One number of a building, and what the next level makes of it.</summary>
public sealed class UpgradeRewards : Component
{
    public const float Height = 104;

    /// <summary>
    /// Build reads it, so it must be set before the row is built.
    /// </summary>
    public string Style = "plate";

    private Image m_Icon = null!,
        m_Arrow = null!;
    private Text m_Name = null!,
        m_Value = null!,
        m_NextValue = null!;

    protected override void Build(Builder b) =>
        b.Strip(Align.Top, Height)
            .Panel(Style)
            .Row(
                r =>
                    r.Image(out m_Icon, size: new(84))
                        .Text(out m_Name, "name", t => t.Rect.Flexible = new(1, 0))
                        .Text(out m_Value, "amount", t => (t.Size, t.Wrap) = (42, false))
                        .Child("Way", c => c.Size(48, 48).Image(out m_Arrow, "icons/up", i => i.LocalEuler = new(0, 0, -90), size: new(52)))
                        .Text(out m_NextValue, "amount", t =>
                        {
                            t.Size = 42;
                            t.Wrap = false;
                            t.Color = Palette.Of("leafDark");
                        }),
                gap: 16,
                pad: new Edges(18, 8, 32, 0)
            );

    public void Show(SpriteRef icon, string name, int value, int? nextValue)
    {
        icon.ShowIn(m_Icon);
        m_Name.Value = name;
        m_Value.Value = NumberAbbreviation.SimpleFormat(value);
        // Switches the box around the arrow, not just the image. With 100 and 120 both parts are
        // seen; with 100 and 100, or with null, both are hidden.
        m_Arrow.Parent!.Active = m_NextValue.Active = nextValue is not null && nextValue != value;
        m_NextValue.Value = NumberAbbreviation.SimpleFormat(nextValue ?? value);
    }
}
