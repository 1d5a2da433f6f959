namespace Tumbrix.UI;

/// <summary>A feature that may have something new for the profile: achievements, avatars.</summary>
public interface IProfileNews
{
    bool HasNews { get; }

    Signal Arrived { get; }

    /// <summary>The player has looked. The mark goes even if another feature still has news, until the home page comes again.</summary>
    Signal Seen { get; }
}

/// <summary>The mark on the profile button.</summary>
public sealed class NotificationsListener : Component
{
    [Inject]
    private IReadOnlyList<IProfileNews> m_Sources = null!;

    private NotificationBadge m_NotificationBadge = null!;

    protected override void Build(Builder b) => b.Badge(out m_NotificationBadge);

    protected override void OnCreate()
    {
        foreach (var source in m_Sources)
        {
            source.Arrived.Listen(this, ShowNotification);
            source.Seen.Listen(this, ClearNotification);
        }
    }

    protected override void OnEnable() => CheckNotification();

    public void CheckNotification() => m_NotificationBadge.Show(m_Sources.Any(source => source.HasNews));

    public void ClearNotification() => m_NotificationBadge.HideNotification();

    private void ShowNotification() => m_NotificationBadge.Show(true);
}
