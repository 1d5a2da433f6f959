using System.Globalization;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Shortly before the end, shows what the pass would still bring.</summary>
public sealed class ShowEndSeasonPromoMainMenuSequenceTrigger(UIFrame frame, ISeasonsManager seasons, IDateTimeProvider clock) : ISequenceTrigger
{
    private const string NextShowTimePreferencesKey = "nextShownTime";
    private const int ShowDelayHours = 12;

    public SequenceOrder Order => SequenceOrder.EndSeasonPromo;
    public bool ShouldTriggerSequence => seasons.NeedsToShowEndPromo && clock.Now > NextShownTime;
    public bool ShouldBreakSequenceAfterComplete => false;

    private static DateTime NextShownTime =>
        long.TryParse(Prefs.Text(NextShowTimePreferencesKey), CultureInfo.InvariantCulture, out long binary)
            ? DateTime.FromBinary(binary)
            : DateTime.MinValue;

    public IEnumerator<Wait> TriggerSequence()
    {
        frame.Open<EndSeasonPromoPopup>();
        Prefs.Set(NextShowTimePreferencesKey, clock.Now.AddHours(ShowDelayHours).ToBinary().ToString(CultureInfo.InvariantCulture));
        yield return Wait.Frame;
    }
}
