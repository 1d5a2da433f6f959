/*
 * Holds scheduled notifications in memory by id and shows those that are due from Tick. What still
 * waits when the process ends is lost.
 */
namespace Tumbrix.Engine;

/// <summary>A timer in the process: a desktop game has nobody to remind once it is closed.</summary>
internal sealed class LocalNotifications(ServiceSettings settings, IStandInScreens? screens = null) : INotifications, ITick
{
    private readonly Dictionary<string, (Notification What, DateTime At)> m_Waiting = [];

    public Notification? Create(string id, string title, string text) => settings.Get("notifications.allowed", true) ? new(id, title, text) : null;

    public void Schedule(Notification notification, DateTime utc)
    {
        // A moment that is not ahead is ignored. A second schedule under the same id replaces the
        // first.
        if (utc > Time.Utc)
            m_Waiting[notification.Id] = (notification, utc);
    }

    public void Cancel(string id) => m_Waiting.Remove(id);

    public void Tick()
    {
        foreach (var (id, (what, at)) in m_Waiting)
        {
            if (at > Time.Utc)
                continue;
            // The due notification stays in the list and is tried again at the next tick.
            if (screens is { CanNotify: false })
                return;
            m_Waiting.Remove(id);
            Log.Info($"Notification: {what.Title} - {what.Text}");
            screens?.Notify(what.Title, what.Text, settings.Get("notifications.seconds", 4f));
            // One for each tick, so that CanNotify is asked anew before the next one covers this
            // line.
            return;
        }
    }
}
