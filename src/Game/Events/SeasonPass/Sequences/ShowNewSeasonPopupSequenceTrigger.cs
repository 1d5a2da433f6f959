/*
 * Opens the season info screen without its continue button once the seasons manager asks for it
 * and the player has reached level 10, then yields one frame, without waiting for the screen to
 * close.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Announces a season that the player has not seen yet.</summary>
public sealed class ShowNewSeasonPopupSequenceTrigger(UIFrame frame, ISeasonsManager seasons, ProgressionManager progression) : ISequenceTrigger
{
    private const int MinPlayerLevelToShow = 10;

    public SequenceOrder Order => SequenceOrder.NewSeason;
    public bool ShouldTriggerSequence => seasons.ShouldShowInfoPopup && progression.Level >= MinPlayerLevelToShow;

    public IEnumerator<Wait> TriggerSequence()
    {
        frame.Open<SeasonInfoScreen>(new SeasonInfoScreenProperties(withContinueButton: false));
        yield return Wait.Frame;
    }
}
