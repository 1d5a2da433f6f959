/*
 * Plans reminders around a race's start and end, and cancels them by the same fixed names. Each
 * name is a stem: with IdKey it identifies the notification, with TitleKey and BodyKey it finds
 * the texts, so renaming one touches all three.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Reminders of the start, the half time, the last day and the end.</summary>
public sealed class PiggyRaceNotifications(INotifications notifications, IDateTimeProvider clock)
{
    private const string Starts = "PiggyRaceNotificationStarts",
        MidPot = "PiggyRaceNotificationMidPotUpdate",
        LastDay = "PiggyRaceNotification24HoursLeft",
        Ends = "PiggyRaceNotificationEnds";

    public void ScheduleEventStart(DateTime start) => Schedule(Starts, start);

    public void ScheduleInsideEvent(DateTime start, DateTime end, int midEventPot)
    {
        // A race from 10:00 to 20:00 gives 15:00; the shortened pot goes into the title only.
        Schedule(MidPot, start + (end - start) / 2, NumberAbbreviation.Abbreviate(midEventPot, 0, 10));
        Schedule(LastDay, end.Plus(TimeSpan.FromDays(-1)));
        Schedule(Ends, end);
    }

    public void CancelAllNotifications()
    {
        foreach (string name in (string[])[Starts, MidPot, LastDay, Ends])
            notifications.Cancel(name + "IdKey");
    }

    private void Schedule(string name, DateTime time, string amount = "")
    {
        // Past times are dropped: a 20-hour race starting now had its last-day moment four hours
        // ago.
        if (time <= clock.Now || time == DateTime.MaxValue)
            return;
        string title = Localization.GetFormattedTranslation(name + "TitleKey", amount);
        if (notifications.Create(name + "IdKey", title, Localization.GetTranslation(name + "BodyKey")) is { } notification)
            notifications.Schedule(notification, time.ToUniversalTime());
    }
}
