/*
 * Marks one reward on the bar and ticks it off when progress reaches it. Init gives it its
 * threshold, picture and optional callback; UpdateVisibility compares each progress with the
 * threshold and fires once. Nothing here resets m_Achieved, so the bar makes new marks for each
 * set of rewards.
 */
namespace Tumbrix.Battle;

/// <summary>A reward at its place on the bar.</summary>
public sealed class ProgressBarReward : Component
{
    private float m_CollectProgress;
    private bool m_Achieved;
    private Action? m_OnRewardCollected;
    private Node m_Mark = null!,
        m_Check = null!;
    private Image m_Reward = null!;
    private Text m_Amount = null!;

    /// <summary>Where its coins fly from.</summary>
    public Vector3 RewardPosition => m_Mark.Position;

    protected override void Build(Builder b) =>
        b.Size(84, 84)
            .Child(out m_Mark, m => m.Size(84, 84).Panel("mark", p => p.Radius = 42).Image(out m_Reward, size: new(62, 62)))
            .Child(out m_Check, c => c.Size(46, 46).At(28, -26).Image("icons/check", size: new(46, 46)).Inactive())
            .Text(out m_Amount, "tag", size: new(150, 44), at: new(0, -62));

    public void Init(CollectableReward reward, bool isLastReward, Action? onRewardCollected)
    {
        m_CollectProgress = reward.CollectionProgress;
        m_OnRewardCollected = onRewardCollected;
        var type = reward.RewardDefinition.RewardTypeDef;
        m_Reward.Sprite = type?.Icon;
        // A reward without a type gets no icon and an empty text.
        m_Amount.Value = type?.RewardAmountText(reward.RewardDefinition.Amount) ?? "";
        // Only the mark grows; the check and the amount are its siblings and keep their size.
        if (isLastReward)
            m_Mark.Scale = new(1.35f);
    }

    public void UpdateVisibility(float progress)
    {
        // Progress is reported again and again, and m_Achieved keeps the callback from adding the
        // coins twice. Reaching the threshold exactly is enough.
        if (m_Achieved || progress < m_CollectProgress)
            return;
        m_Achieved = true;
        m_Check.Active = true;
        m_Check.Scale = default;
        m_Check.ScaleTo(1, 0.25f).Ease(Ease.OutBack);
        m_Mark.PunchScale(new(0.25f), 0.3f, 1);
        m_OnRewardCollected?.Invoke();
    }
}
