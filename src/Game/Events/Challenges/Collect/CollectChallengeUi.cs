/*
 * Ties the collect challenge's widget to the home screen's sequences. The trigger asks the widget
 * whether there is anything to count, goes to the diorama home screen and lets the widget play the
 * count, with touch blocked if a reward is due.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class CollectChallengeUi(UIFrame frame, Instantiator instantiator, HomeScreenSequenceRunner sequenceRunner)
    : ChallengeUi<CollectChallengeWidget>(frame, instantiator, sequenceRunner)
{
    /// <summary>
    /// The base class holds this parameter privately, so the subclass keeps its own reference.
    /// </summary>
    private readonly HomeScreenSequenceRunner m_SequenceRunner = sequenceRunner;

    public void TriggerProgressSequence() => m_SequenceRunner.RunSequenceRunnerIfPossible();

    protected override ISequenceTrigger CreateSequence(MainMenuScreen menu, CollectChallengeWidget widget) =>
        new CollectChallengeSequenceTrigger(menu, widget);
}

/// <summary>Counts what levels have brought. Nothing takes the finger until the rewards of that are shown.</summary>
public sealed class CollectChallengeSequenceTrigger(MainMenuScreen menu, CollectChallengeWidget widget) : ISequenceTrigger
{
    private readonly UIFrame m_Frame = menu.Above<UIFrame>()!;
    private bool m_IsBlocking;

    public SequenceOrder Order => SequenceOrder.CollectChallengeWidget;
    public bool ShouldTriggerSequence => widget.ShouldTriggerSequence;

    public IEnumerator<Wait> TriggerSequence()
    {
        // Read before the count, which uses up the resources that the answer depends on.
        m_IsBlocking = widget.ExistPendingRewards;
        if (m_IsBlocking)
            m_Frame.RequestUIInteractionBlock();
        try
        {
            yield return Wait.For(menu.HomeScreen.ShowDioramaHomeScreen());
            yield return Wait.For(widget.Run(widget.ShowChallengesCollection(Unblock)));
        }
        finally
        {
            // Also reached when the count ends early or the routine is disposed midway, when the
            // widget may not have called Unblock.
            Unblock();
        }
    }

    /// <summary>
    /// May be called twice, by the widget and by the finally block: the flag lets one request be
    /// answered by one release.
    /// </summary>
    private void Unblock()
    {
        if (m_IsBlocking)
            m_Frame.RequestUIInteractionUnblock();
        m_IsBlocking = false;
    }
}
