/*
 * Draws one prize of the wheel from its reward definitions. Build lays out a picture and a number,
 * and Init fills, shifts and scales them to suit coins alone, another reward alone, or both.
 * IsWide is read in both, so it must be set before Build: a later change would move the picture
 * but not the number.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>One prize of the wheel: its coins as a number, anything else as a picture.</summary>
public sealed class RouletteSlot : Component
{
    /// <summary>The number stands beside the picture, not above it.</summary>
    public bool IsWide;

    private Image m_Icon = null!;
    private Text m_Amount = null!;

    public Vector3 AmountPosition => m_Amount.Rect.Center;

    protected override void Build(Builder b) =>
        b.Size(190, 180)
            .Image(out m_Icon, size: new(124, 124))
            .Text(out m_Amount, "number", t => t.Wrap = false, size: new(190, 54), at: IsWide ? new(62, -4) : new(0, 62));

    public void Init(RouletteSlotRewards slot)
    {
        // With several rewards of a kind the last one in the list is shown.
        var coins = slot.RewardDefinitions.FindLast(reward => reward.RewardTypeDef!.RewardType == ERewardConfigType.Coins);
        var other = slot.RewardDefinitions.FindLast(reward => reward.RewardTypeDef!.RewardType != ERewardConfigType.Coins);
        m_Icon.Sprite = (other ?? coins)?.RewardTypeDef!.Icon;
        m_Icon.Rect.Anchored =
            coins is null ? new(0, 0)
            : IsWide ? new(-90, 0)
            : new(0, -24);
        m_Icon.Scale = new(
            other is null ? 0.8f
            : coins is null && !IsWide ? 1.3f
            : 1
        );
        // Beside another reward's picture the number needs an inline sprite before it; coins alone
        // already have their picture.
        m_Amount.Value = coins is null ? "" : (other is null ? "" : "<sprite index=0>") + NumberAbbreviation.SimpleFormat(coins.Amount);
    }
}
