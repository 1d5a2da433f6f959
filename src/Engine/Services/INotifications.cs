namespace Tumbrix.Engine;

/// <summary>Reminders that the system shows while the game is away.</summary>
public interface INotifications
{
    /// <summary>Null where the player allows none.</summary>
    Notification? Create(string id, string title, string text);

    /// <summary>A moment that has passed is dropped.</summary>
    void Schedule(Notification notification, DateTime utc);

    void Cancel(string id);
}

public sealed record Notification(string Id, string Title, string Text);
