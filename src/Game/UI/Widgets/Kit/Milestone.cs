/*
 * Build lays out a brick that grows with its number, and Show, which needs the built parts, sets
 * number and style.
 */
namespace Tumbrix.UI;

/// <summary>A number on a small brick: tin until it is reached, then yellow.</summary>
public sealed class Milestone : Component
{
    public float Height = 56;

    private Panel m_Brick = null!;
    private Text m_Number = null!;

    protected override void Build(Builder b)
    {
        b.Size(0, Height)
            .Fit(Axes.Horizontal)
            .Panel(out m_Brick, "step")
            .Row(r => r.Text(out m_Number, "tag", t => t.Size = Height / 2), pad: new Edges(10, 6, 10, 0));
        m_Number.Wrap = false;
        // The width starts from 0 and fits the text, so this minimum keeps a single digit on a
        // square.
        Rect.Min = new(Height, Height);
    }

    public void Show(int number, bool reached)
    {
        m_Number.Value = NumberAbbreviation.AbbreviateFromAmount(number, 1, 10_000);
        m_Brick.Style = reached ? "step-reached" : "step";
    }
}
