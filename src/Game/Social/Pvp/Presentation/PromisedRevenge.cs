using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>An answer that the player has chosen while the attacks were shown. A level starts from the home page, so it waits for that.</summary>
public sealed class PromisedRevenge(PaidAttacks attacks) : ISequenceTrigger
{
    private ReceivedAttackData? m_Attack;

    public SequenceOrder Order => SequenceOrder.PromisedRevenge;

    public bool ShouldTriggerSequence => m_Attack is not null;

    public bool ShouldBreakSequenceAfterComplete => true;

    public void Make(ReceivedAttackData attack) => m_Attack = attack;

    public IEnumerator<Wait> TriggerSequence()
    {
        var attack = m_Attack!.Value;
        m_Attack = null;
        yield return Wait.Frame;
        attacks.Answer(attack);
    }
}
