/*
 * Translates events of the season, daily bonus and prelude managers into the icon, visibility and
 * notification of the NavBarButton that this component sits under. OnCreate subscribes, OnEnable
 * sets the icon, and OnStart catches up on a chest that is already waiting. The Show methods for
 * new, claim and bonus all go through Notify, which stays quiet while the button is selected.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The season's button is there once the prelude is over. It tells of new missions, finished ones, and the day's chest.</summary>
public sealed class SeasonsNavBarButton : Component
{
    private const string NotificationNewKey = "Notification_New";
    private const int NewNotificationPriority = 0,
        ClaimNotificationPriority = 1,
        DailyBonusNotificationPriority = 2;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private IDailyBonusManager m_DailyBonusManager = null!;

    [Inject]
    private IPreludeSeasonManager m_PreludeSeasonManager = null!;

    private NavBarButton m_NavBarButton = null!;

    protected override void OnCreate()
    {
        // Comes first because the visibility call below and the handlers use the button.
        m_NavBarButton = Above<NavBarButton>()!;
        m_SeasonsManager.OnManagerInitialized.Listen(this, ShowIcon);
        m_SeasonsManager.OnPlayerJoinedEvent.Listen(this, ShowNew);
        m_SeasonsManager.OnMissionsRotated.Listen(this, ShowNew);
        m_SeasonsManager.OnMissionCompleted.Listen(this, ShowClaim);
        m_DailyBonusManager.OnClaimableDayAvailable.Listen(this, ShowBonus);
        m_PreludeSeasonManager.OnPreludeSeasonFinished.Listen(this, Appear);
        // Until the prelude ends the button stays hidden even if the season is enabled; Appear
        // later asks for the season alone.
        m_NavBarButton.SetVisibility(m_SeasonsManager.IsFeatureEnabled && !m_PreludeSeasonManager.IsFeatureEnabled);
    }

    protected override void OnEnable() => ShowIcon();

    protected override void OnStart()
    {
        // The chest may have become available before OnCreate listened, so the state is asked once
        // as well.
        if (m_DailyBonusManager.IsClaimAvailable)
            ShowBonus();
    }

    private void Appear() => m_NavBarButton.SetVisibility(m_SeasonsManager.IsFeatureEnabled);

    private void ShowIcon()
    {
        // The skin is read only after initialization; OnManagerInitialized calls this again for a
        // button enabled earlier.
        if (m_SeasonsManager.IsInitialized)
            m_NavBarButton.Icon.Sprite = m_SeasonsManager.SeasonVisualConfig.Icon;
    }

    private void ShowNew() => Notify(Localization.GetTranslation(NotificationNewKey), NewNotificationPriority);

    private void ShowClaim() => Notify("!", ClaimNotificationPriority);

    private void ShowBonus()
    {
        // A chest that came up while the button was selected is not marked, because nothing was
        // shown for it.
        if (Notify("!", DailyBonusNotificationPriority))
            m_DailyBonusManager.MarkAsNotified();
    }

    /// <summary>
    /// Returns whether the notification was handed to the button: false means that it is selected
    /// and was left as it was.
    /// </summary>
    private bool Notify(string text, int priority)
    {
        if (!m_NavBarButton.IsSelected)
            m_NavBarButton.SetNotification(text, priority, withAnimation: true);
        return !m_NavBarButton.IsSelected;
    }
}
