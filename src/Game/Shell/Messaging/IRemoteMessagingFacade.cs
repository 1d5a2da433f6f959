namespace Tumbrix.Shell;

/// <summary>What the player pressed in an in-app message.</summary>
public sealed record InAppMessageAction(string Name, string Url);

/// <summary>The door to a service that shows its own campaigns when the game sets a matching trigger.</summary>
public interface IRemoteMessagingFacade
{
    event Action<InAppMessageAction>? OnInAppMessageAction;

    void SetTriggerData(string trigger, string data);

    void SetAppState(string state);

    void SetDefaultAppState();
}

public sealed class NullRemoteMessagingFacade : IRemoteMessagingFacade
{
    public event Action<InAppMessageAction>? OnInAppMessageAction
    {
        add { }
        remove { }
    }

    public void SetTriggerData(string trigger, string data) { }

    public void SetAppState(string state) { }

    public void SetDefaultAppState() { }
}
