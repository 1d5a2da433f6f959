using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Stands on the home page until the player is in the event.</summary>
public abstract class EventHomeScreenWidget<TEventManager> : HomeScreenWidget
    where TEventManager : class, IEventManager
{
    [Inject]
    protected TEventManager m_EventManager = null!;

    public override bool IsVisible => m_EventManager.IsAnticipationPeriod || m_EventManager.ExistNonJoinedEvent || m_EventManager.IsPendingPeriod;
}
