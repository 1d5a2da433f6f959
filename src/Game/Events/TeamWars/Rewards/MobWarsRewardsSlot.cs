/*
 * Draws one row with its mark, condition and reward icons, and keeps in IsUnlock whether the
 * player has reached it. SetRewards fills the row once after Build; MobWarsRewardScreen later
 * reads IsUnlock to choose the rows that get ShowX2Effect.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A row of the reward table: what it takes and what it gives.</summary>
public sealed class MobWarsRewardsSlot : Component
{
    private Panel m_Plate = null!;
    private Image m_Mark = null!,
        m_Arrow = null!;
    private Text m_Condition = null!,
        m_X2 = null!;
    private Row m_Rewards = null!;

    public bool IsUnlock { get; private set; }

    protected override void Build(Builder b)
    {
        b.Strip(Align.Top, 160)
            .Panel(out m_Plate, "plate")
            .Row(
                out m_Rewards,
                r => r.Image(out m_Mark, size: new(76)).Label(out m_Condition, "paper-heading", "", Align.Left),
                gap: 22,
                pad: new Edges(26, 10, 30, 0)
            )
            .Image(out m_Arrow, "icons/up", size: new(50), at: new(39, -34), pin: Align.BottomLeft)
            .Sticker(out m_X2, "MobWars_Reward_Twice");
        m_Condition.Rect.Flexible = new(1, 0);
        // The icon points up, so it is mirrored to point down to the next row.
        m_Arrow.Scale = new(1, -1, 1);
        m_Arrow.Rect.Anchored = new(39, 26);
        // The label sits two levels inside its sticker, so the grandparent is what hides and shows
        // the whole.
        m_X2.Parent!.Parent!.Active = false;
    }

    /// <summary>
    /// Reward icons are added to those already in the row, so a second call would show both sets.
    /// </summary>
    public void SetRewards(string condition, List<RewardDefinition> rewards, bool unlock, bool arrow)
    {
        IsUnlock = unlock;
        m_Condition.Value = condition;
        m_Arrow.Active = arrow;
        m_Plate.Style = unlock ? "plate-own" : "plate";
        m_Mark.Sprite = Content.Sprite(unlock ? "icons/check" : "icons/lock");
        foreach (var reward in rewards)
            Create(new Template<RewardSlot>(x => x.Size = 118), m_Rewards).Show(new SpriteRef(reward.RewardTypeDef!.Icon), reward.Amount);
    }

    public void ShowX2Effect()
    {
        var sticker = m_X2.Parent!.Parent!;
        sticker.Active = true;
        // Starts at three times its size and lands at 1.5 within 0.2 seconds, as long as the
        // screen waits before the next row.
        sticker.Scale = new(3);
        sticker.ScaleTo(1.5f, 0.2f).Ease(Ease.OutBack);
        Sound.Post("star", this);
    }
}
