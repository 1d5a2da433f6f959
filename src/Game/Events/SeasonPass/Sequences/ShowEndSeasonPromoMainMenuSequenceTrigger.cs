/*
 * Opens the end-of-season promo from the main menu, at most once in twelve hours by a time kept in
 * Prefs.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Shortly before the end, shows what the pass would still bring.</summary>
public sealed class ShowEndSeasonPromoMainMenuSequenceTrigger(UIFrame frame, ISeasonsManager seasons, IDateTimeProvider clock) : ISequenceTrigger
{
    private const string NextShowTimePreferencesKey = "nextShownTime";
    private static readonly TimeSpan s_ShowDelay = TimeSpan.FromHours(12);

    public SequenceOrder Order => SequenceOrder.EndSeasonPromo;
    /// <summary>
    /// A stored time more than 12 hours ahead can only mean that the clock was set back. The promo
    /// then shows at once and doesn't wait for that time.
    /// </summary>
    public bool ShouldTriggerSequence => seasons.NeedsToShowEndPromo && (clock.Now > NextShownTime || NextShownTime > clock.Now + s_ShowDelay);

    private static DateTime NextShownTime => Prefs.Date(NextShowTimePreferencesKey) ?? DateTime.MinValue;

    public IEnumerator<Wait> TriggerSequence()
    {
        frame.Open<EndSeasonPromoPopup>();
        Prefs.Set(NextShowTimePreferencesKey, clock.Now + s_ShowDelay);
        yield return Wait.Frame;
    }
}
