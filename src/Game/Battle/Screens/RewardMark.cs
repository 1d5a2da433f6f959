/*
 * Puts a coin and its amount on a bar, as far along as the reward's progress says. Reward and
 * BarWidth have to be set before OnStart, which reads them once.
 */
using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>A reward at its place on the bar of the end sequence.</summary>
public sealed class RewardMark : Component
{
    public CollectableReward Reward = null!;
    public float BarWidth;

    private Text m_Amount = null!;

    protected override void Build(Builder b) => b.Size(84, 84).Pin(Align.Left).Panel("mark", p => p.Radius = 42)
        .Image("icons/coin", size: new(60, 60)).Text(out m_Amount, "tag", size: new(130, 40), at: new(0, -52));

    protected override void OnStart()
    {
        // 42 is half the mark's width, so its centre lands on the progress: at 0.5 on a bar of
        // 800, the left edge is at 358 and the centre at 400.
        Rect.Anchored = new(BarWidth * Reward.CollectionProgress - 42, 0);
        m_Amount.Number = Reward.RewardDefinition.Amount;
    }
}
