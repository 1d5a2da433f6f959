using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>One number of a card, small enough for four in a row, and how much more it is than with the card that is equipped now.</summary>
public sealed class CardStatTile : Component
{
    public const float Height = 104;

    private Image m_Icon = null!;
    private Text m_Value = null!;

    protected override void Build(Builder b) =>
        b.Size(209, Height)
            .Panel("well")
            .Image(out m_Icon, size: new(60, 60), at: new(16, 0), pin: Align.Left)
            .Text(out m_Value, "strong", t => (t.Shrink, t.Wrap) = (0.6f, false), new(116, 92), new(-10, 0), Align.Right);

    public void Show(ArmoryCardStatData stat, float compared)
    {
        var style = stat.Definition.NumberStyle;
        string change = style.FormatChange(compared);
        m_Icon.Sprite = stat.Definition.StatIcon;
        m_Value.Value = style.Format(stat.Value);
        if (change != style.FormatChange(0))
            m_Value.Value += $"\n<color={(compared > 0 ? "#1F9A58" : "#BF2440")}>{change}</color>";
    }
}
