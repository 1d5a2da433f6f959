namespace Tumbrix.UI;

/// <summary>A feature that may have something new in the settings: invitations.</summary>
public interface ISettingsNews
{
    Signal OnNews { get; }

    bool NeedsToShowNotification { get; }
}

/// <summary>The way into the settings.</summary>
public sealed class SettingsMenuControl : Component
{
    [Inject]
    private UIFrame m_UIFrame = null!;

    [Inject]
    private IReadOnlyList<ISettingsNews> m_News = null!;

    private Button m_SettingsButton = null!;
    private NotificationBadge m_Notification = null!;

    protected override void Build(Builder b) => b.Size(104, 104).Button(out m_SettingsButton, "square", icon: "icons/gear").Badge(out m_Notification);

    protected override void OnCreate()
    {
        m_SettingsButton.OnClick(() => m_UIFrame.Open<SettingsPopup>());
        m_Notification.Show(false);
        foreach (var news in m_News)
            news.OnNews.Listen(this, Refresh, now: true);
    }

    private void Refresh() => m_Notification.Show(m_News.Any(news => news.NeedsToShowNotification));
}
