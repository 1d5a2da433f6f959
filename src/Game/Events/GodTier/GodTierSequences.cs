/*
 * Puts the season's two screens into the game's queue: the invitation while it is unanswered, the
 * results while they are not acknowledged. Each trigger asks IGodTierManager whether it is due,
 * opens its screen and ends only when that has closed. The results also bring a signal, as they
 * can arrive at any time.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class GodTierJoinSequenceTrigger(IGodTierManager godTier, UIFrame frame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.GodTierJoin;
    public bool ShouldTriggerSequence => godTier.IsUserInvitedToJoin;

    public IEnumerator<Wait> TriggerSequence()
    {
        frame.Open<GodTierJoinScreen>(new ScreenPropertiesBase(BackgroundVisibility.Hide));
        yield return frame.UntilClosed<GodTierJoinScreen>();
    }
}

public sealed class GodTierResultSequenceTrigger(IGodTierManager godTier, UIFrame frame) : ISequenceTrigger, IReadyToTriggerSequence
{
    public Signal OnSequenceReadyToTrigger => godTier.OnResultsAvailable;

    public SequenceOrder Order => SequenceOrder.GodTierResult;
    public bool ShouldTriggerSequence => godTier.AreResultsAvailable;

    public IEnumerator<Wait> TriggerSequence()
    {
        // The server's answer comes whenever it likes, and the player may be in the middle of something.
        yield return Wait.Until(() => frame.IsClear);
        // Asked again because the results may have been acknowledged during the wait.
        if (!ShouldTriggerSequence)
            yield break;
        frame.Open<GodTierResultScreen>(new ScreenPropertiesBase(BackgroundVisibility.Hide));
        yield return frame.UntilClosed<GodTierResultScreen>();
    }
}
