/*
 * Draws one reward as a plate with its icon and its formatted amount; ChestOpeningSequencePopup
 * creates one for each reward and fills it through Show.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One thing that came out of a chest.</summary>
public sealed class ChestRewardUi : Component
{
    private Image m_Icon = null!;
    private Text m_Count = null!;

    protected override void Build(Builder b) =>
        b.Size(224, 270)
            .Panel("plate")
            .Image(out m_Icon, size: new(172, 172), at: new(0, -14), pin: Align.Top)
            .Text(out m_Count, "paper-title", size: new(200, 64), at: new(0, 20), pin: Align.Bottom);

    /// <summary>
    /// The reward must have a RewardTypeDef; Chests.Give leaves out those without one.
    /// </summary>
    public void Show(RewardDefinition reward)
    {
        m_Icon.Sprite = reward.RewardTypeDef!.Icon;
        m_Count.Value = IconAmount.Format(reward.Amount);
    }
}
