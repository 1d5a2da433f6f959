/*
 * Drives a navigation button found above it from the state of the prelude manager. The mission
 * signals and a selection of the button only recount the badge. Presentation and finish go through
 * Refresh, which sets lock and visibility and then recounts.
 */
using System.Globalization;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The prelude's button stands in the season's place: locked until the introduction, then with the number of missions to claim.</summary>
public sealed class PreludeSeasonNavBarButton : Component
{
    private const int CompletedMissionNotificationPriority = 0;

    [Inject]
    private IPreludeSeasonManager m_PreludeSeasonManager = null!;

    private NavBarButton m_NavBarButton = null!;

    protected override void OnCreate()
    {
        m_NavBarButton = Above<NavBarButton>()!;
        m_NavBarButton.OnSelected += _ => UpdateNotification();
        m_PreludeSeasonManager.OnMissionCompleted.Listen(this, UpdateNotification);
        m_PreludeSeasonManager.OnMissionClaimed.Listen(this, UpdateNotification);
        m_PreludeSeasonManager.OnPreludeSeasonPresented.Listen(this, Refresh);
        m_PreludeSeasonManager.OnPreludeSeasonFinished.Listen(this, Refresh, now: true);
    }

    private void Refresh()
    {
        m_NavBarButton.ButtonEnabled = m_PreludeSeasonManager.HasFeatureBeenPresented;
        m_NavBarButton.SetVisibility(m_PreludeSeasonManager.IsFeatureEnabled);
        // Comes after ButtonEnabled is set, because the badge depends on the lock.
        UpdateNotification();
    }

    private void UpdateNotification()
    {
        int waiting = m_PreludeSeasonManager.VisibleMissions.Count(mission => mission.IsComplete);
        // Two complete missions that wait to be claimed give "2". With none, or while the button
        // is selected or locked, the badge is cleared instead.
        if (waiting == 0 || m_NavBarButton.IsSelected || !m_NavBarButton.ButtonEnabled)
            m_NavBarButton.ClearNotification(CompletedMissionNotificationPriority);
        else
            m_NavBarButton.SetNotification(waiting.ToString(CultureInfo.InvariantCulture), CompletedMissionNotificationPriority, withAnimation: true);
    }
}
