/*
 * Draws one reward in a slot, as part of a row that Fill rebuilds. A reward leaves the row in one
 * of two ways: SetClaim marks it claimed and sends out particles, and SkipRewardAnimation flies
 * the slot to a target and then calls back. Both are sequences that the box's slot waits for in
 * turn.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>One reward of a box or of the storage. The player has it before it is shown to go anywhere.</summary>
public sealed class PresentHuntRewardElement : Component
{
    private const float FlyingDuration = 0.25f,
        ClaimDuration = 0.3f;

    [Inject]
    private RewardsEmitter m_RewardEmitter = null!;

    private RewardSlot m_Slot = null!;
    /// <summary>
    /// Set by Fill right after creation; SetClaim depends on it.
    /// </summary>
    private RewardDefinition m_Reward = null!;

    protected override void Build(Builder b) => b.Size(150, 150).RewardSlot(out m_Slot, 150);

    /// <summary>Replaces the elements of a row.</summary>
    public static void Fill(Component row, List<PresentHuntRewardElement> elements, IEnumerable<RewardDefinition> rewards)
    {
        foreach (var element in elements)
            element.Destroy();
        // The caller keeps one list for the row's whole life, so it must not hold on to destroyed
        // elements.
        elements.Clear();
        foreach (var reward in rewards)
        {
            var element = row.Instantiator.Create<PresentHuntRewardElement>(row);
            element.m_Reward = reward;
            element.m_Slot.Show(reward.RewardTypeDef!.Icon, reward.Amount);
            elements.Add(element);
        }
    }

    /// <summary>Packs are opened on the spot, and waited for.</summary>
    public IEnumerator<Wait> SetClaim(bool skipBoosters)
    {
        m_Slot.Claim();
        yield return m_Slot.PunchScale(new(0.2f), ClaimDuration, 1);
        bool isPack = m_Reward.RewardTypeDef!.RewardType == ERewardConfigType.CardsPack,
            hasArrived = false;
        // Such a pack ends here and sends out no particles.
        if (isPack && skipBoosters)
            yield break;
        m_RewardEmitter.EmitParticles(m_Reward, m_Slot.Rect.Center, onAllParticlesEnd: () => hasArrived = true);
        // For anything but a pack the condition holds at once, so the next reward starts while
        // these particles still fly.
        yield return Wait.Until(() => hasArrived || !isPack);
    }

    public IEnumerator<Wait> SkipRewardAnimation(Vector3 targetPosition, Action onAnimationFinished)
    {
        // The two axes move with opposite easing, which bends the path into a curve. All three
        // tweens last equally long, so waiting for the shrinking covers the flight too.
        m_Slot.MoveTo(targetPosition.X, FlyingDuration, Axis.X).Ease(Ease.InSine);
        m_Slot.MoveTo(targetPosition.Y, FlyingDuration, Axis.Y).Ease(Ease.OutSine);
        yield return m_Slot.ScaleTo(0, FlyingDuration).Ease(Ease.InBack);
        onAnimationFinished();
    }
}
