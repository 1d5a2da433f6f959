/*
 * Puts a push service behind the game's messaging interface. The constructor tells the service of
 * the consent, starts it, passes its message clicks on, and tells the consent again when the
 * publisher is ready. App states have no call of their own: they travel as values of one trigger.
 */
namespace Tumbrix.Shell;

/// <summary>What the game needs of a push service's kit. No build carries one yet.</summary>
public interface IPushService
{
    event Action<InAppMessageAction>? InAppMessageClicked;

    void SetConsent(bool isRequired, bool isGiven);

    void Initialize(string applicationId, string externalUserId);

    void SetTrigger(string trigger, string data);
}

public sealed class PushServiceFacade : IRemoteMessagingFacade
{
    private const string AppStateTrigger = "AppState",
        DefaultAppState = "DefaultAppState";

    private readonly IPushService m_Service;

    public PushServiceFacade(IPushService service, string applicationId, string userId, IRemoteConfig remote, IPublisher publisher, Lifetime lifetime)
    {
        m_Service = service;
        // Consent goes before Initialize, so the service knows it when it starts.
        TellConsent();
        service.Initialize(applicationId, userId);
        service.InAppMessageClicked += action => OnInAppMessageAction?.Invoke(action);
        // The player may be asked for his consent while the publisher's kit starts.
        publisher.WhenReady(lifetime, TellConsent);

        // Reads config and consent afresh at each call, so the second call sends what has changed
        // since the first.
        void TellConsent() => service.SetConsent(remote.Get<RemoteMessagingConfig>().RequiresAnalyticsConsent, publisher.HasConsent);
    }

    public event Action<InAppMessageAction>? OnInAppMessageAction;

    public void SetTriggerData(string trigger, string data) => m_Service.SetTrigger(trigger, data);

    public void SetAppState(string state) => SetTriggerData(AppStateTrigger, state);

    public void SetDefaultAppState() => SetAppState(DefaultAppState);
}
