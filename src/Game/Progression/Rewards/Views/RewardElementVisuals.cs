using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>A reward in little room: its icon, and how much across the icon's foot.</summary>
public sealed class RewardElementVisuals : Component
{
    public float Side = 120;
    public string TextStyle = "tag";

    /// <summary>How far the amount reaches below the icon.</summary>
    public float Drop = 12;

    private Image m_RewardIcon = null!;
    private Text m_RewardAmountText = null!;

    protected override void Build(Builder b) =>
        b.Size(Side, Side)
            .Image(out m_RewardIcon, size: new(Side, Side))
            .Text(out m_RewardAmountText, TextStyle, t => t.Wrap = false, size: new(Side * 1.2f, 40), at: new(0, -Drop), pin: Align.Bottom);

    /// <param name="amount">Of coins, which grow with the player; everything else shows the reward's own.</param>
    public void Init(RewardDefinition rewardDefinition, int amount)
    {
        m_RewardIcon.Sprite = rewardDefinition.RewardTypeDef!.Icon;
        m_RewardAmountText.Value =
            rewardDefinition.RewardTypeDef is CoinsRewardDefinition ? NumberAbbreviation.Abbreviate(amount, 1, 3) : $"x {rewardDefinition.Amount}";
    }
}
