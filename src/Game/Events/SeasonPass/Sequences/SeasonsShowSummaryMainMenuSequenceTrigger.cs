using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The season is over: the player sees how far he came, and gets what he has not claimed.</summary>
public sealed class SeasonsShowSummaryMainMenuSequenceTrigger(UIFrame frame, ISeasonsManager seasons) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.SeasonSummary;
    public bool ShouldTriggerSequence => seasons.ExistNonClaimedReward;

    public IEnumerator<Wait> TriggerSequence()
    {
        frame.Open<PostSeasonsScreen>(new ScreenPropertiesBase(BackgroundVisibility.Hide));
        yield return frame.UntilClosed<PostSeasonsScreen>();
    }
}
