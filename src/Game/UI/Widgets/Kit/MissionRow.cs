namespace Tumbrix.UI;

/// <summary>A mission: what to do, how far it has come, and what it pays.</summary>
public class MissionRow : Component
{
    public const float Height = 128;

    private Panel m_Plate = null!;
    private Image m_Icon = null!,
        m_Check = null!;
    private Text m_Description = null!;
    private FillBar m_Bar = null!;
    private IconAmount m_Reward = null!;

    public FillBar Bar => m_Bar;

    public IconAmount Reward => m_Reward;

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, Height).Panel(out m_Plate, "plate").Row(BuildLine, gap: 18, pad: new Edges(16, 8, 22, 0));
        m_Reward.Rect.Min = new(140, -1);
        m_Description.Align = Align.Left;
    }

    public void Show(SpriteRef icon, string description, int have, int need, bool claimed = false)
    {
        icon.ShowIn(m_Icon);
        m_Description.Value = description;
        m_Bar.Show(have, need);
        m_Check.Active = claimed || have >= need;
        m_Plate.Style = m_Check.Active ? "plate-own" : "plate";
    }

    /// <summary>What a kind of mission shows in the place of the bar.</summary>
    protected virtual void BuildBelowText(Builder b) { }

    /// <summary>Buttons of its own, at the row's end.</summary>
    protected virtual void BuildMore(Builder b) { }

    private void BuildLine(Builder b) =>
        BuildMore(
            b.Image(out m_Icon, size: new(92, 92))
                .Column(c => BuildBelowText(c.Flex().Text(out m_Description, "strong", t => t.Rect.Flexible = new(1, 0)).FillBar(out m_Bar)), gap: 4)
                .IconAmount(out m_Reward, textSize: 36)
                .Image(out m_Check, "icons/check", size: new(72, 72))
        );
}
