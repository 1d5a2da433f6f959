using Tumbrix.UI;

namespace Tumbrix.Shell;

/// <summary>Tells the messaging service of the moments at which a campaign may start.</summary>
public sealed class InAppMessagesManager
{
    private readonly IRemoteMessagingFacade m_RemoteMessagingFacade;

    public InAppMessagesManager(IRemoteMessagingFacade facade, MainMenuSequenceManager sequences, Lifetime lifetime)
    {
        m_RemoteMessagingFacade = facade;
        sequences.Arrived.Listen(lifetime, () => SetAppState("EndLevelSequenceEnd"));
    }

    /// <summary>A pulse: the state is taken back at once.</summary>
    public void SetAppState(string state)
    {
        m_RemoteMessagingFacade.SetAppState(state);
        SetDefaultAppState();
    }

    public void SetDefaultAppState() => m_RemoteMessagingFacade.SetDefaultAppState();

    public void SetTriggerData(string trigger, string data) => m_RemoteMessagingFacade.SetTriggerData(trigger, data);
}
